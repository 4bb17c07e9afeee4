namespace Kerbline.Content.Sceneries.Plans;

/// <summary>
/// Streets in rows and columns. Nodes are called "x,z", counted from the south-west; a block is called like its south-western
/// node.
/// </summary>
internal sealed record PlanGrid(int Columns, int Rows, float Pitch, float Jitter, Vector2 Origin)
{
    public static PlanGrid Read(Statement city)
    {
        if (city.Find("grid") is not { } grid)
            return new PlanGrid(0, 0, 0, 0, default);

        var size = city.Pair(grid, 'x');
        var origin = city.Find("origin") is { } place ? city.Pair(place, ',') : default;
        return new PlanGrid((int)size.X, (int)size.Y, city.Number("pitch", 120), city.Number("jitter", 0), origin);
    }

    /// <summary>The outer ring stays straight.</summary>
    public IEnumerable<PlannedNode> Nodes(Chance chance)
    {
        for (int x = 0; x < Columns; x++)
        {
            for (int z = 0; z < Rows; z++)
            {
                bool isInner = x > 0 && z > 0 && x < Columns - 1 && z < Rows - 1;
                var shift = isInner ? new Vector2(chance.Range(-Jitter, Jitter), chance.Range(-Jitter, Jitter)) : default;
                yield return new PlannedNode($"{x},{z}", Origin + new Vector2(x, z) * Pitch + shift, 0, null);
            }
        }
    }

    /// <summary>Rows from south to north, then columns from west to east.</summary>
    public IEnumerable<(string From, string To, bool IsRow, int Line)> Roads()
    {
        for (int z = 0; z < Rows; z++)
        {
            for (int x = 0; x + 1 < Columns; x++)
                yield return ($"{x},{z}", $"{x + 1},{z}", true, z);
        }

        for (int x = 0; x < Columns; x++)
        {
            for (int z = 0; z + 1 < Rows; z++)
                yield return ($"{x},{z}", $"{x},{z + 1}", false, x);
        }
    }

    public Vector2 Middle(Statement words, string block) => Origin + (words.Pair(block, ',') + new Vector2(0.5f)) * Pitch;

    /// <summary>The road on that side of a block, and the direction that has the block on its right.</summary>
    public (string From, string To, bool Backward) Side(Statement words, string block, string side)
    {
        var corner = words.Pair(block, ',');
        var (x, z) = ((int)corner.X, (int)corner.Y);
        return side switch
        {
            "south" => ($"{x},{z}", $"{x + 1},{z}", true),
            "north" => ($"{x},{z + 1}", $"{x + 1},{z + 1}", false),
            "west" => ($"{x},{z}", $"{x},{z + 1}", false),
            "east" => ($"{x + 1},{z}", $"{x + 1},{z + 1}", true),
            _ => throw words.Wrong("names no side of the block")
        };
    }
}
