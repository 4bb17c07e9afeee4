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
