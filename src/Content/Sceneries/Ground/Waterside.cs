using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Water in outlines that the plan gives: its surface, and the quay walls round it.</summary>
internal static class Waterside
{
    public const float Level = -2.1f, IceLevel = -0.05f;

    private const float Coping = 0.7f, CopingHeight = 0.32f, Bottom = -5, Piece = 6, Farthest = 700;

    /// <summary>Walls below, a kerb of stone on top. They end where nobody can see them.</summary>
    public static void AddWalls(City city, GroundMesh ground)
    {
        foreach (var (from, to) in Edges(city))
        {
            // Water lies on the left of an outline.
            var along = Vector2.Normalize(to - from);
            var land = new Vector2(along.Y, -along.X);
            float a = ground.Terrain.HeightAt(from + land), b = ground.Terrain.HeightAt(to + land);
            Vector3 At(Vector2 place, float height, float inwards) => new(place.X + land.X * inwards, height, place.Y + land.Y * inwards);
            float top = Streets.Kerb.Height + CopingHeight;
            ground.Show(Cover.QuayWall, At(from, Bottom, 0), At(from, a + top, 0), At(to, b + top, 0), At(to, Bottom, 0), new(0.55f, 1, 1, 0.55f));
            ground.Show(Cover.Kerb, At(to, b + top, 0), At(from, a + top, 0), At(from, a + top, Coping), At(to, b + top, Coping), Vector4.One);
            ground.Show(Cover.Kerb, At(to, b + top, Coping), At(from, a + top, Coping), At(from, a - 0.3f, Coping), At(to, b - 0.3f, Coping), new(0.9f));
        }
    }

    public static IEnumerable<(Vector2 From, Vector2 To)> Edges(City city)
    {
        if (city.Plan.Waters.Count == 0)
            yield break;

        var middle = city.Streets.Nodes.Aggregate(Vector2.Zero, (sum, node) => sum + node.At) / city.Streets.Nodes.Count;
        var roads = samples(city);
        bool IsRoad(Vector2 at) => Array.Exists(roads, road => Vector2.DistanceSquared(road, at) < 64);
        foreach (var outline in Region.Of(city.Plan.Waters).Outlines)
        {
            for (int i = 0; i < outline.Length; i++)
            {
                Vector2 start = outline[i], way = outline[(i + 1) % outline.Length] - start;
                int pieces = Math.Max(1, (int)(way.Length() / Piece));
                for (int k = 0; k < pieces; k++)
                {
                    Vector2 from = start + way * k / pieces, to = start + way * (k + 1) / pieces;
                    // Bridges and ferries begin at a gap.
                    if (Vector2.Distance(from, middle) < Farthest && !IsRoad((from + to) / 2)
                        && !city.Lots.Any(lot => Blocks.Polygon.Contains(lot.Corners, (from + to) / 2)))
                        yield return (from, to);
                }
            }
        }
    }

    private static readonly Func<City, Vector2[]> samples = city => [.. city.Streets.Roads
        .SelectMany(road => Enumerable.Range(0, (int)(road.Line.Length / 4)).Select(i => road.Line.At(i * 4)))];

    /// <summary>Null without water.</summary>
    public static Mesh? Surface(City city)
    {
        if (city.Plan.Waters.Count == 0)
            return null;

        var mesh = new MeshBuilder();
        var finish = new Finish(Color.Hex(0x2C5F6B));
        // Haze is worked out at the corners.
        const float near = 24, far = 192;
        var places = city.Streets.Nodes.Select(node => node.At).ToArray();
        Vector2 least = Vector2.Round((places.Aggregate(Vector2.Min) - new Vector2(250)) / far) * far;
        Vector2 most = Vector2.Round((places.Aggregate(Vector2.Max) + new Vector2(250)) / far) * far;
        var water = Region.Of(city.Plan.Waters);
        var bay = Region.Of([least, new(most.X, least.Y), most, new(least.X, most.Y)]);
        foreach (var piece in (water & bay).Pieces(near).Concat((water - bay).Pieces(far)))
        {
            foreach (var (a, b, c) in Triangles.Of(piece))
                mesh.Triangle(Corner(piece[a]), Corner(piece[c]), Corner(piece[b]));
        }

        mesh.Tidy();
        return mesh.Build("Harbour");

        int Corner(Vector2 at) => mesh.Vertex(new Vertex(new Vector3(at.X, Level, at.Y), Vector3.UnitY, finish));
    }
}
