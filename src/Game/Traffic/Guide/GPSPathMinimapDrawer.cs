using Kerbline.Engine.Drawing;

namespace VirovovIror.Traffic;

/// <summary>Turns the player's way into a ribbon for maps: a flat mesh in world places, from above.</summary>
public class GPSPathMinimapDrawer : Behaviour
{
    /// <summary>At sharp corners the ribbon grows no wider than this many times.</summary>
    private const float widestCorner = 3;

    /// <summary>Shortest piece, in half widths: shorter ones would fold over in bends.</summary>
    private const float shortestPiece = 1.5f;

    private readonly List<Vector3> corners = [];
    private Mesh? ribbon;

    public static GPSPathMinimapDrawer? Instance => World.Single<GPSPathMinimapDrawer>();

    /// <summary>Corners of the way that are drawn at most, counted from the player.</summary>
    public int chunkCount = 100;

    /// <summary>Half of it, in metres.</summary>
    public float width = 3;

    /// <summary>Metres above the ground's zero; cameras of maps stand higher.</summary>
    public float mapHeigth = 200;

    /// <summary>Of the ribbon; a material may tint it.</summary>
    public Color color = Color.White;

    /// <summary>The same mesh all the time; without a way it is empty.</summary>
    public Mesh Ribbon => ribbon ??= Mesh.CreateLive("GPS path", 2 * chunkCount, 6 * (chunkCount - 1));

    /// <summary>Draws what is left of the way.</summary>
    public void GetPathPointsPositions(GuideLine line, float progress)
    {
        corners.Clear();
        if (!line.IsEmpty)
            Collect(line, progress);

        CalculateVerices();
    }

    public void Clear()
    {
        corners.Clear();
        CalculateVerices();
    }

    private void Collect(GuideLine line, float progress)
    {
        float shortest = width * shortestPiece, last = progress;
        corners.Add(line.At(progress));
        for (int i = 0; i < line.Ways.Count && corners.Count < chunkCount - 1; i++)
        {
            if (line.Ways[i] < last + shortest || line.Ways[i] > line.Length - shortest)
                continue;

            last = line.Ways[i];
            corners.Add(line.Places[i]);
        }

        if (corners.Count < chunkCount - 1 && line.Length > last)
            corners.Add(line.At(line.Length));
    }

    private void CalculateVerices()
    {
        int pieces = Math.Max(0, corners.Count - 1);
        var vertices = Ribbon.EditVertices();
        var indices = Ribbon.EditIndices();
        for (int i = 0; i < corners.Count && pieces > 0; i++)
        {
            Vector3 before = Piece(Math.Max(i, 1)), after = Piece(Math.Min(i + 1, pieces));
            var middle = Maths.Normalized(before + after);
            float share = Math.Max(Vector3.Dot(middle, after), 1 / widestCorner);
            var side = Vector3.Cross(Vector3.UnitY, middle) * (width / share);
            for (int end = 0; end < 2; end++)
                vertices[2 * i + end] = new Vertex((corners[i] + (end == 0 ? -side : side)) with { Y = mapHeigth }, Vector3.UnitY, new Finish(color));
        }

        for (int i = 0; i < pieces; i++)
        {
            int first = 2 * i;
            ReadOnlySpan<int> piece = [first, first + 2, first + 1, first + 1, first + 2, first + 3];
            piece.CopyTo(indices[(6 * i)..]);
        }

        Ribbon.Changed(pieces > 0 ? 2 * corners.Count : 0, 6 * pieces);
    }

    /// <summary>Direction of a piece, by the corner at its end.</summary>
    private Vector3 Piece(int end) => Maths.Normalized((corners[end] - corners[end - 1]) with { Y = 0 });
}
