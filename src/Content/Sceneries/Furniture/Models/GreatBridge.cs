using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>
/// What carries roads over open water: a girder, piers, rails and lamps; and at each "Pylon" of the plan a high frame with cables, like
/// a sail when one looks at it from the side.
/// </summary>
internal static class GreatBridge
{
    private const float Step = 8, Girder = 1.5f, PierStep = 48, Bottom = -5, PylonHeight = 74, CableStep = 15, CableReach = 120;

    private static readonly Finish white = new(Color.Hex(0xF1EFE8)) { Gloss = 0.25f }, coral = new(Color.Hex(0xE2573F)) { Gloss = 0.3f },
        concrete = Colors.Make(0xC9C4BA), dark = Colors.Make(0x6E7378);

    /// <summary>Null when no road crosses water.</summary>
    public static Mesh? Make(City city)
    {
        var mesh = new MeshBuilder();
        foreach (var pieces in Pieces(city).GroupBy(piece => piece.Road))
        {
            float pier = 0;
            foreach (var (road, way) in pieces)
            {
                AddPiece(mesh, road, way);
                if ((pier += Step) < PierStep)
                    continue;

                pier = 0;
                var at = road.Place(way, 0);
                mesh.Finish = concrete;
                mesh.Box(new Vector3(at.X, (at.Y - Girder + Bottom) / 2, at.Z), new Vector3(3, at.Y - Girder - Bottom, 3), 0.3f);
            }
        }

        foreach (var pylon in city.Plan.Things.Where(thing => thing.Kind == "Pylon"))
            AddPylon(mesh, city, pylon.At);
        if (mesh.Vertices.IsEmpty)
            return null;

        mesh.Tidy();
        return mesh.Build("Bridge");
    }

    /// <summary>Where rails begin and end, on the level of the road.</summary>
    public static IEnumerable<(Vector3 From, Vector3 To)> Rails(City city)
    {
        foreach (var (road, way) in Pieces(city))
        {
            float half = HalfWidth(road);
            yield return (road.Place(way - Step / 2, half), road.Place(way + Step / 2, half));
            yield return (road.Place(way - Step / 2, -half), road.Place(way + Step / 2, -half));
        }
    }

    private static IEnumerable<(Road Road, float Way)> Pieces(City city)
    {
        foreach (var road in city.Streets.Roads)
        {
            for (float way = Step / 2; way < road.Line.Length; way += Step)
            {
                if (city.IsWater(road.Line.At(way)))
                    yield return (road, way);
            }
        }
    }

    private static float HalfWidth(Road road) => road.HalfWidth + 1.1f;

    private static void AddPiece(MeshBuilder mesh, Road road, float way)
    {
        Vector3 from = road.Place(way - Step / 2, 0), to = road.Place(way + Step / 2, 0);
        float half = HalfWidth(road), length = Vector3.Distance(from, to) + 0.05f;
        mesh.Place = Facing(from, to);
        mesh.Finish = concrete;
        mesh.Box(new Vector3(0, -0.35f - Girder / 2, 0), new Vector3(2 * half - 1.6f, Girder, length));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Finish = white;
            mesh.Box(new Vector3(side * half, -0.1f, 0), new Vector3(0.3f, 1.1f, length));
            mesh.Finish = dark;
            foreach (float height in (ReadOnlySpan<float>)[0.75f, 1.15f])
                mesh.Box(new Vector3(side * half, height, 0), new Vector3(0.09f, 0.07f, length));
            foreach (float z in (ReadOnlySpan<float>)[-Step / 4, Step / 4])
                mesh.Box(new Vector3(side * half, 0.8f, z), new Vector3(0.1f, 0.8f, 0.1f));
        }

        mesh.Place = Matrix4x4.Identity;
    }

    private static Matrix4x4 Facing(Vector3 from, Vector3 to)
    {
        var z = Vector3.Normalize(to - from);
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        var at = (from + to) / 2;
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, at.X, at.Y, at.Z, 1);
    }

    /// <summary>Two legs that meet on top; the road runs between them.</summary>
    private static void AddPylon(MeshBuilder mesh, City city, Vector2 place)
    {
        var road = city.Streets.Roads.MinBy(road => Nearest(road, place).Distance)!;
        float middle = Nearest(road, place).Way;
        var foot = road.Place(middle, 0);
        var ahead = road.Line.Direction(middle);
        var aside = new Vector3(ahead.Y, 0, -ahead.X);
        float half = road.HalfWidth + 2.6f;
        var top = new Vector3(foot.X, PylonHeight, foot.Z);
        mesh.Finish = coral;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 below = foot + aside * (side * (half + 1.5f)), knee = foot + aside * (side * half), high = top + aside * (side * 1.1f);
            mesh.Rod(below with { Y = Bottom }, knee with { Y = foot.Y + 6 }, 2.4f, 1.9f, 8);
            mesh.Rod(knee with { Y = foot.Y + 6 }, high with { Y = PylonHeight * 0.72f }, 1.9f, 1.5f, 8);
            mesh.Rod(high with { Y = PylonHeight * 0.72f }, high with { Y = PylonHeight }, 1.5f, 1, 8);
        }

        mesh.Rod(foot + aside * half + new Vector3(0, 9, 0), foot - aside * half + new Vector3(0, 9, 0), 1, 1, 8);
        mesh.Finish = new Finish(Color.Hex(0xFF5A40)) { Glow = 1.6f, Channel = GlowChannel.AtNight };
        mesh.Ball(top + new Vector3(0, 1.2f, 0), 0.9f);

        mesh.Finish = white;
        for (float way = CableStep; way <= CableReach; way += CableStep)
        {
            float height = PylonHeight * (0.50f + 0.46f * way / CableReach);
            foreach (float direction in (ReadOnlySpan<float>)[-1, 1])
            {
                // The bridge may go on as the next road.
                var (at, width) = Deck(city, new Vector2(foot.X, foot.Z) + ahead * (direction * way));
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Rod(at + aside * (side * width), new Vector3(foot.X, height, foot.Z) + aside * (side * 1.2f), 0.2f, 0.2f, 4);
            }
        }
    }

    private static (Vector3 At, float Half) Deck(City city, Vector2 place)
    {
        var road = city.Streets.Roads.MinBy(road => Nearest(road, place).Distance)!;
        return (road.Place(Nearest(road, place).Way, 0) + new Vector3(0, 0.4f, 0), HalfWidth(road));
    }

    private static (float Way, float Distance) Nearest(Road road, Vector2 place)
    {
        (float Way, float Distance) best = (0, float.MaxValue);
        for (float way = 0; way <= road.Line.Length; way += 4)
        {
            float distance = Vector2.Distance(road.Line.At(way), place);
            if (distance < best.Distance)
                best = (way, distance);
        }

        return best;
    }
}
