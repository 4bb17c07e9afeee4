using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Water in outlines that the plan gives: its surface, the quay walls round it, and frozen lakes.</summary>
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
                    if (Vector2.Distance(from, middle) < Farthest && !IsRoad((from + to) / 2) && !city.Lots.Any(lot => Blocks.Polygon.Contains(lot.Corners, (from + to) / 2)))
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
        Vector2 least = Vector2.Round((places.Aggregate(Vector2.Min) - new Vector2(250)) / far) * far, most = Vector2.Round((places.Aggregate(Vector2.Max) + new Vector2(250)) / far) * far;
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

    /// <summary>Solid, and smooth as glass where the wind has swept it.</summary>
    public static void AddIce(City city, GroundMesh ground)
    {
        if (city.Plan.Ice.Count == 0)
            return;

        var ice = Region.Of(city.Plan.Ice);
        var chance = new Chance(city.Plan.Seed + 3);
        var corners = city.Plan.Ice.SelectMany(outline => outline).ToArray();
        Vector2 least = corners.Aggregate(Vector2.Min), most = corners.Aggregate(Vector2.Max);
        var drifts = Bands(46);
        var swept = Bands(30);
        Fill(ice - drifts - swept, Cover.Ice);
        Fill((ice & swept) - drifts, Cover.ClearIce);
        Fill(ice & drifts, Cover.Snow);
        AddCracks(city, ground, chance, least, most);

        Region Bands(int count)
        {
            var bands = Region.Of();
            for (int i = 0; i < count; i++)
            {
                Vector2 at = new(chance.Range(least.X, most.X), chance.Range(least.Y, most.Y)), way = new(chance.Range(12f, 60f), chance.Range(-9f, 16f));
                bands += Region.Band([at, at + way * 0.5f + new Vector2(0, chance.Range(-6f, 6f)), at + way], chance.Range(5f, 22f));
            }

            return bands;
        }

        void Fill(Region region, Cover cover)
        {
            foreach (var piece in region.Pieces(28))
            {
                foreach (var (a, b, c) in Triangles.Of(piece))
                {
                    ground.Show(cover, At(piece[a]), At(piece[b]), At(piece[c]), new(0.97f));
                    ground.Solid(GroundKind.Ice, At(piece[a]), At(piece[b]), At(piece[c]));
                }
            }
        }

        static Vector3 At(Vector2 place) => new(place.X, IceLevel, place.Y);
    }

    /// <summary>White lines that wander over the ice and fork.</summary>
    private static void AddCracks(City city, GroundMesh ground, Chance chance, Vector2 least, Vector2 most)
    {
        const float step = 7, lift = 0.008f;
        for (int crack = 0; crack < 420; crack++)
        {
            Vector2 at = new(chance.Range(least.X, most.X), chance.Range(least.Y, most.Y));
            float angle = chance.Range(0, MathF.Tau), width = chance.Range(0.07f, 0.22f);
            for (int i = chance.Range(5, 16); i > 0; i--)
            {
                angle += chance.Range(-0.5f, 0.5f);
                var (sin, cos) = MathF.SinCos(angle);
                Vector2 next = at + new Vector2(sin, cos) * step, aside = new Vector2(cos, -sin) * width;
                if (!city.IsIce(at) || !city.IsIce(next))
                    break;

                float thinner = i == 1 ? 0 : 0.8f;
                ground.Show(Cover.Crack, At(at - aside), At(at + aside), At(next + aside * thinner), At(next - aside * thinner), new(1));
                (at, width) = (next, width * 0.95f);
            }
        }

        static Vector3 At(Vector2 place) => new(place.X, IceLevel + lift, place.Y);
    }
}
