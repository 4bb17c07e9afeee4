using Kerbline.Content.Sceneries.Blocks;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>What years of work have left on a yard: joints, repairs, and where one learns to drive the worn yellow line of a practice loop.</summary>
internal sealed class YardMarks(GroundMesh ground)
{
    private const float Joint = 8.5f, JointWidth = 0.05f, LoopInwards = 14, LoopRadius = 7, LoopWidth = 0.12f;

    public void Add(Block block, float height, Chance chance)
    {
        var land = block.Land(1.5f);
        Vector2 min = new(land.Min(corner => corner.X), land.Min(corner => corner.Y));
        Vector2 max = new(land.Max(corner => corner.X), land.Max(corner => corner.Y));
        for (float x = min.X + Joint; x < max.X - 1; x += Joint)
            Strip(new(x, min.Y), new(x, max.Y), JointWidth, Cover.Repair, height + 0.004f);
        for (float y = min.Y + Joint; y < max.Y - 1; y += Joint)
            Strip(new(min.X, y), new(max.X, y), JointWidth, Cover.Repair, height + 0.004f);
        for (int i = 0; i < 16; i++)
        {
            var at = new Vector2(chance.Range(min.X + 6, max.X - 6), chance.Range(min.Y + 6, max.Y - 6));
            var end = at + new Vector2(chance.Range(2f, 7f), 0);
            Strip(at, end, chance.Range(1f, 3f), chance.Happens(0.6f) ? Cover.Repair : Cover.OldRepair, height + 0.006f);
        }

        if (block.Zone == Plans.Zone.Yard)
            AddLoop(min + new Vector2(LoopInwards), max - new Vector2(LoopInwards), height + 0.012f);
    }

    /// <summary>Dashes along a rectangle with round corners.</summary>
    private void AddLoop(Vector2 min, Vector2 max, float height)
    {
        const int bend = 6;
        var line = new List<Vector2>();
        ReadOnlySpan<Vector2> corners = [max, new(min.X, max.Y), min, new(max.X, min.Y)];
        for (int quarter = 0; quarter < 4; quarter++)
        {
            var middle = Vector2.Clamp(corners[quarter], min + new Vector2(LoopRadius), max - new Vector2(LoopRadius));
            for (int i = 0; i <= bend; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau / 4 * (quarter + (float)i / bend));
                line.Add(middle + new Vector2(cos, sin) * LoopRadius);
            }
        }

        for (int i = 0; i < line.Count; i++)
        {
            Vector2 from = line[i], way = line[(i + 1) % line.Count] - from;
            float length = way.Length();
            int dashes = Math.Max(1, (int)(length / 4));
            for (int dash = 0; dash < dashes; dash++)
                Strip(from + way * dash / dashes, from + way * (dash + 0.55f) / dashes, LoopWidth, Cover.OldPaint, height);
        }
    }

    private void Strip(Vector2 from, Vector2 to, float width, Cover cover, float height)
    {
        const float longest = 20;
        var way = to - from;
        var side = Vector2.Normalize(new Vector2(way.Y, -way.X)) * width / 2;
        int pieces = (int)MathF.Ceiling(way.Length() / longest);
        for (int i = 0; i < pieces; i++)
        {
            Vector2 start = from + way * i / pieces, end = from + way * (i + 1) / pieces;
            ground.Show(cover, At(start - side), At(start + side), At(end + side), At(end - side), Vector4.One);
        }

        Vector3 At(Vector2 place) => new(place.X, height, place.Y);
    }
}
