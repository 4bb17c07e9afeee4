using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// Ice that is solid and smooth as glass. The wind has blown snow over it and swept other places clear; cracks fork, and whoever slid here
/// before has left his tracks.
/// </summary>
internal sealed class FrozenLake
{
    /// <summary>Metres.</summary>
    private const float Square = 28, LineLift = 0.008f, SoftEdge = 0.7f, Gauge = 0.76f;

    private readonly City city;
    private readonly GroundMesh ground;
    private readonly Chance chance;
    private readonly Vector2 least, most;

    private FrozenLake(City city, GroundMesh ground)
    {
        (this.city, this.ground, chance) = (city, ground, new Chance(city.Plan.Seed + 3));
        var corners = city.Plan.Ice.SelectMany(outline => outline).ToArray();
        (least, most) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
    }

    public static void Add(City city, GroundMesh ground)
    {
        if (city.Plan.Ice.Count == 0)
            return;

        var lake = new FrozenLake(city, ground);
        lake.AddSurface();
        for (int crack = 0; crack < 380; crack++)
            lake.AddCrack(lake.Anywhere(), lake.chance.Range(0, MathF.Tau), lake.chance.Range(0.05f, 0.13f), lake.chance.Range(8, 26));
        for (int streak = 0; streak < 4500; streak++)
            lake.AddStreak();
        for (int slide = 0; slide < 90; slide++)
            lake.AddTracks();
        foreach (var road in city.Streets.Roads.Where(road => road.Form.Ice))
            lake.AddWay(road);
    }

    private void AddSurface()
    {
        var ice = Region.Of(city.Plan.Ice);
        var drifts = Region.Of(Enumerable.Range(0, 380).Select(_ => Drift(chance.Range(12f, 70f), chance.Range(1.6f, 9f), 9)).ToArray());
        var swept = Region.Of(Enumerable.Range(0, 150).Select(_ => Drift(chance.Range(30f, 110f), chance.Range(6f, 22f), 9)).ToArray());
        var snow = drifts.Widened(SoftEdge);
        Show(ice - snow - swept, Cover.Ice);
        Show((ice & swept) - snow, Cover.ClearIce);
        Show((ice & snow) - drifts, Cover.ThinSnow);
        Show(ice & drifts, Cover.Snow);
        foreach (var piece in ice.Pieces(Square))
        {
            foreach (var (a, b, c) in Triangles.Of(piece))
                ground.Solid(GroundKind.Ice, At(piece[a]), At(piece[b]), At(piece[c]));
        }

        void Show(Region region, Cover cover)
        {
            foreach (var piece in region.Pieces(Square))
            {
                foreach (var (a, b, c) in Triangles.Of(piece))
                    ground.Show(cover, At(piece[a]), At(piece[b]), At(piece[c]), new(0.97f));
            }
        }
    }

    /// <summary>Long, pointed at both ends, along the wind; anticlockwise.</summary>
    private Vector2[] Drift(float length, float width, int steps)
    {
        var (sin, cos) = MathF.SinCos(chance.Range(0.1f, 0.5f));
        Vector2 middle = Anywhere(), way = new(cos, sin), aside = new(-sin, cos);
        float bend = chance.Range(-0.08f, 0.08f) * length;
        var outline = new Vector2[2 * steps];
        for (int i = 0; i < outline.Length; i++)
        {
            bool isBack = i >= steps;
            float along = isBack ? 3 - 2f * i / steps : 2f * i / steps - 1, thick = 1 - along * along;
            float half = width / 2 * thick * chance.Range(0.75f, 1.15f);
            outline[i] = middle + way * (along * length / 2) + aside * (bend * thick + (isBack ? half : -half));
        }

        return outline;
    }

    /// <summary>Snow that the wind is just carrying on.</summary>
    private void AddStreak()
    {
        var outline = Drift(chance.Range(2f, 13f), chance.Range(0.12f, 0.7f), 3);
        if (!outline.All(city.IsIce))
            return;

        foreach (var (a, b, c) in Triangles.Of(outline))
            ground.Show(Cover.Frost, At(outline[a], LineLift), At(outline[b], LineLift), At(outline[c], LineLift), Vector3.One);
    }

    /// <summary>A white line that wanders and forks.</summary>
    private void AddCrack(Vector2 at, float angle, float width, int steps)
    {
        const float step = 2.4f;
        for (int left = steps; left > 0; left--)
        {
            angle += chance.Range(-0.45f, 0.45f);
            if (left > 4 && chance.Happens(0.1f))
                AddCrack(at, angle + chance.Range(0.5f, 1.1f) * (chance.Happens(0.5f) ? 1 : -1), width * 0.7f, left / 2);

            var next = at + Way(angle) * step;
            if (!AddLine(at, next, width * left / steps, width * (left - 1) / steps))
                return;

            at = next;
        }
    }

    /// <summary>Of two wheels that slid through a bend.</summary>
    private void AddTracks()
    {
        const float step = 2;
        var at = Anywhere();
        float angle = chance.Range(0, MathF.Tau), bend = step / chance.Range(11f, 60f) * (chance.Happens(0.5f) ? 1 : -1);
        for (int left = chance.Range(20, 70); left > 0; left--)
        {
            var next = at + Way(angle) * step;
            Vector2 aside = Way(angle + MathF.PI / 2) * Gauge, nextAside = Way(angle + bend + MathF.PI / 2) * Gauge;
            if (!AddLine(at + aside, next + nextAside, 0.09f, 0.09f) || !AddLine(at - aside, next - nextAside, 0.09f, 0.09f))
                return;

            (at, angle) = (next, angle + bend);
        }
    }

    /// <summary>A swept way over the lake: wheels have polished it, snow creeps back from its banks, and cracks run across.</summary>
    private void AddWay(Road road)
    {
        const float each = 3, bank = 0.5f, polishLift = 0.006f, snowLift = 0.01f, crackLift = 0.014f;
        float half = road.HalfWidth - bank, lane = road.HalfWidth / 2;
        for (float at = road.Begin; at < road.End; at += each)
        {
            float track = (chance.Happens(0.5f) ? lane : -lane) + (chance.Happens(0.5f) ? Gauge : -Gauge) + chance.Range(-0.15f, 0.15f);
            AddPatch(Cover.ClearIce, polishLift, at, track, chance.Range(9f, 26f), chance.Range(0.2f, 0.5f));
            AddPatch(Cover.ThinSnow, snowLift, at, chance.Happens(0.5f) ? half : -half, chance.Range(6f, 16f), chance.Range(0.5f, 1.7f));
            for (int streak = 0; streak < 4; streak++)
                AddPatch(Cover.Frost, snowLift, at, chance.Range(-1f, 1f) * half, chance.Range(1.5f, 7f), chance.Range(0.03f, 0.11f));
            if (chance.Happens(0.45f))
                AddCrackAcross(at);
        }

        // Pointed at both ends, along the road but for a little.
        void AddPatch(Cover cover, float lift, float middle, float side, float length, float width)
        {
            int steps = width < 0.15f ? 2 : 5; // corners of thin ones are seen by nobody
            float slant = chance.Range(-0.015f, 0.015f);
            var (left, right) = (new Vector3[steps + 1], new Vector3[steps + 1]);
            for (int i = 0; i <= steps; i++)
            {
                float share = 2f * i / steps - 1, along = middle + share * length / 2, thick = width / 2 * (1 - share * share);
                float aside = side + share * slant * length;
                (left[i], right[i]) = (On(along, aside - thick * chance.Range(0.75f, 1.15f), lift), On(along, aside + thick * chance.Range(0.75f, 1.15f), lift));
                if (!city.IsIce(road.Line.At(along)))
                    return;
            }

            for (int i = 0; i < steps; i++)
                ground.Show(cover, left[i], right[i], right[i + 1], left[i + 1], Vector4.One);
        }

        void AddCrackAcross(float start)
        {
            const float step = 0.7f;
            float at = start, side = -half, width = chance.Range(0.02f, 0.05f), slant = chance.Range(-1.6f, 1.6f);
            while (side < half && city.IsIce(road.Line.At(at)))
            {
                float next = at + slant * step + chance.Range(-0.9f, 0.9f), nextSide = side + step;
                ground.Show(Cover.Frost, On(at - width, side, crackLift), On(next - width, nextSide, crackLift), On(next + width, nextSide, crackLift),
                    On(at + width, side, crackLift), Vector4.One);
                (at, side) = (next, nextSide);
            }
        }

        Vector3 On(float along, float side, float lift) => road.Place(along, Math.Clamp(side, -half, half)) + new Vector3(0, lift, 0);
    }

    /// <returns>False where the ice ends.</returns>
    private bool AddLine(Vector2 from, Vector2 to, float half, float halfAtEnd)
    {
        if (!city.IsIce(from) || !city.IsIce(to))
            return false;

        var along = Vector2.Normalize(to - from);
        var right = new Vector2(along.Y, -along.X);
        ground.Show(Cover.Frost, At(from - right * half, LineLift), At(from + right * half, LineLift), At(to + right * halfAtEnd, LineLift),
            At(to - right * halfAtEnd, LineLift), Vector4.One);
        return true;
    }

    private Vector2 Anywhere() => new(chance.Range(least.X, most.X), chance.Range(least.Y, most.Y));

    private static Vector2 Way(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector2(sin, cos);
    }

    private static Vector3 At(Vector2 place, float lift = 0) => new(place.X, Waterside.IceLevel + lift, place.Y);
}
