using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Broad-leaved trees, firs and bushes, one metre high: copies are scaled.</summary>
internal static class Trees
{
    private static readonly int[] leaves = [0x5F8240, 0x52783E, 0x6D8A42, 0x48703C, 0x7A8F3E];

    /// <summary>One for each kind: round, wide, slim, and two of them in other colours.</summary>
    private static readonly Crown[] crowns =
        [new(0.67f, 0.30f, 0.30f), new(0.69f, 0.35f, 0.255f), new(0.655f, 0.205f, 0.32f), new(0.67f, 0.30f, 0.30f), new(0.69f, 0.35f, 0.255f)];

    public static int Kinds => leaves.Length;

    public static Prop Broad(int kind)
    {
        var far = MakeFar(kind);
        return new(Make(kind), far, 42, Prop.Post(0.03f, 0.5f)) { Last = new DetailLevel(130, MakeSpot(kind)), Shadow = far };
    }

    public static Prop Fir(int kind, bool isWinter) => new(MakeFir(kind, isWinter, sides: 12, rings: 7), MakeFir(kind, isWinter, sides: 6, rings: 3), 55,
        Prop.Post(0.03f, 0.5f))
    { Last = new DetailLevel(130, MakeFir(kind, isWinter, sides: 4, rings: 1)) };

    public static Prop Bush(int kind)
    {
        var near = new MeshBuilder();
        near.NextPart();
        var chance = new Chance(100 + kind);
        var lumps = new Lump[3];
        for (int i = 0; i < lumps.Length; i++)
            lumps[i] = new(new Vector3(chance.Range(-0.4f, 0.4f), 0.42f, chance.Range(-0.4f, 0.4f)), new Vector3(0.5f, 0.46f, 0.5f), leaves[kind]);
        AddLeaves(near, lumps, chance, 1, new(0, 0.4f, 0), 0.9f);
        var far = new MeshBuilder();
        far.NextPart();
        AddLeaves(far, [new(new Vector3(0, 0.4f, 0), new Vector3(0.75f, 0.5f, 0.75f), leaves[kind])], chance, 0, new(0, 0.4f, 0), 0.9f);
        return new Prop(near.Build("Bush"), far.Build("Bush"), 45) { GoneFrom = 220 };
    }

    /// <summary>About 26 metres wide; copies keep its true size.</summary>
    public static Prop Wood(int kind, bool isWinter)
    {
        if (isWinter)
            return new(MakeFirWood(kind, 16), MakeFirWood(kind, 7), 260)
            {
                Middle = new DetailLevel(110, MakeFirWood(kind, 12)),
                Last = new DetailLevel(420, MakeFirWood(kind, 7, isFar: true))
            };

        // The wide crowns of the far one would throw hard shadows onto those that are seen.
        var middle = MakeWood(kind, 15, 9, detail: 0);
        return new(MakeWood(kind, 15, 9, detail: 1), MakeFarWood(kind, 3, 8), 260)
        {
            Middle = new DetailLevel(110, middle),
            Shadow = middle,
            Last = new DetailLevel(480, MakeFarWood(kind, 1, 3))
        };
    }

    /// <summary>Firs with white tops, each a cone of few sides; from afar each is either white or green.</summary>
    private static Mesh MakeFirWood(int kind, int count, bool isFar = false)
    {
        var mesh = new MeshBuilder();
        mesh.NextPart();
        var chance = new Chance(300 + kind);
        int sides = count > 8 ? 5 : 3;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float reach = count == 1 ? 0 : 13 * MathF.Sqrt((i + 0.5f) / count), height = chance.Range(10f, 16f) * (count < 4 ? 1.15f : 1),
                radius = height * 0.24f * (count < 8 ? 1.5f : 1);
            var foot = new Vector3(cos * reach, -1, sin * reach);
            var green = new Finish(Color.Hex((i + kind) % 2 == 0 ? 0x43594F : 0x4C6558));
            var white = new Finish(Color.Hex(0xDFE8F1));
            AddCone(mesh, foot, radius, height, sides, kind, isFar && i % 2 == 0 ? white : green, isFar && i % 2 == 0 ? 0.9f : 0.72f);
            if (!isFar)
                AddCone(mesh, foot + new Vector3(0, height * 0.42f, 0), radius * 0.62f, height * 0.6f, sides, kind, white, 1);
        }

        return mesh.Build("Fir wood");
    }

    /// <summary>Many small crowns that close to the ground, and the tips of firs between them.</summary>
    private static Mesh MakeWood(int kind, int crowns, int firs, int detail)
    {
        var mesh = new MeshBuilder();
        mesh.NextPart();
        var chance = new Chance(300 + kind);
        var lumps = new Lump[crowns];
        for (int i = 0; i < crowns; i++)
        {
            var at = Seed(i, crowns);
            float height = chance.Range(5.2f, 8.6f), radius = chance.Range(2.7f, 3.8f);
            lumps[i] = new(new Vector3(at.X, height * 0.6f, at.Y), new Vector3(radius, height * 0.5f, radius), leaves[(kind + i * 3 % 4) % leaves.Length]);
        }

        AddLeaves(mesh, lumps, chance, detail, new(0, 3.5f, 0), 14, isClosed: true);
        for (int i = 0; i < firs; i++)
        {
            var at = Seed(i + 0.45f, firs + 0.5f);
            float height = chance.Range(8.5f, 12.5f), radius = chance.Range(1.7f, 2.3f);
            AddCone(mesh, new(at.X, 0, at.Y), radius, height, detail > 0 ? 7 : 4, kind + i, FirOf(i), 0.5f);
        }

        return mesh.Build("Wood");
    }

    /// <summary>The outline counts: wide low crowns, and slender tips above them.</summary>
    private static Mesh MakeFarWood(int kind, int crowns, int firs)
    {
        const int sides = 4;
        var mesh = new MeshBuilder();
        mesh.NextPart();
        var chance = new Chance(300 + kind);
        float radius = 12.5f / MathF.Sqrt(crowns);
        for (int i = 0; i < crowns; i++)
        {
            var at = Seed(i, crowns) * (crowns > 1 ? 0.8f : 0);
            float height = chance.Range(6.5f, 8.5f);
            var finish = new Finish(Color.Hex(leaves[(kind + i) % leaves.Length])) { Paint = 1 };
            int top = mesh.Vertex(new Vertex(new Vector3(at.X, height, at.Y), Vector3.UnitY, finish));
            for (int side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides + kind + i);
                Vector3 out_ = new(cos, 0, sin), foot = new Vector3(at.X, -0.5f, at.Y) + out_ * radius;
                int corner = mesh.Vertex(new Vertex(foot, Vector3.Normalize(out_ + new Vector3(0, 0.2f, 0)), finish) { Daylight = 0.5f });
                Vector3 upper = foot - out_ * (radius * 0.2f) + new Vector3(0, height * 0.8f, 0);
                mesh.Vertex(new Vertex(upper, Vector3.Normalize(out_ + Vector3.UnitY), finish) { Daylight = 0.9f });
                if (side == 0)
                    continue;

                mesh.Triangle(corner - 2, corner - 1, corner + 1);
                mesh.Triangle(corner - 2, corner + 1, corner);
                mesh.Triangle(corner - 1, top, corner + 1);
            }
        }

        for (int i = 0; i < firs; i++)
        {
            var at = Seed(i + 0.45f, firs + 0.5f);
            AddCone(mesh, new(at.X, 0, at.Y), firs > 4 ? 2.4f : 3.4f, chance.Range(10f, 13f), 3, kind + i, FirOf(i), 0.5f);
        }

        return mesh.Build("Far wood");
    }

    private static Finish FirOf(int number) => new(Color.Hex(number % 2 == 0 ? 0x3C5E3A : 0x466638));

    /// <summary>Sunflower seeds lie like this: evenly, in no rows.</summary>
    private static Vector2 Seed(float number, float count)
    {
        var (sin, cos) = MathF.SinCos(number * 2.4f);
        return new Vector2(cos, sin) * (12.5f * MathF.Sqrt((number + 0.5f) / count));
    }

    private static void AddCone(MeshBuilder mesh, Vector3 foot, float radius, float height, int sides, float turn, Finish finish, float light)
    {
        int tip = mesh.Vertex(new Vertex(foot + new Vector3(0, height, 0), Vector3.UnitY, finish) { Daylight = 1 });
        for (int side = 0; side <= sides; side++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides + turn);
            Vector3 edge = foot + new Vector3(cos * radius, 0, sin * radius), facing = Vector3.Normalize(new Vector3(cos, 0.5f, sin));
            int corner = mesh.Vertex(new Vertex(edge, facing, finish) { Daylight = light });
            if (side > 0)
                mesh.Triangle(corner - 1, tip, corner);
        }
    }

    private static Mesh Make(int kind)
    {
        var crown = crowns[kind];
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        var fork = new Vector3(0.012f, crown.Middle - crown.Rise * 0.75f, 0.008f);
        mesh.Rod(Vector3.Zero, fork, 0.026f, 0.018f, 7);
        for (int i = 0; i < 4; i++)
            mesh.Rod(fork, crown.At(1 + kind + MathF.Tau * i / 4, 0.5f, -0.25f), 0.013f, 0.005f, 3);

        // Boughs below, smaller ones above, and a dark heart that closes the gaps.
        const int below = 5, above = 4;
        var chance = new Chance(7 * kind + 1);
        float turn = chance.Range(0, 6f);
        var lumps = new Lump[below + above + 2];
        for (int i = 0; i < below; i++)
            lumps[i] = Bough(turn + MathF.Tau * (i + chance.Range(-0.12f, 0.12f)) / below, 0.54f, chance.Range(-0.46f, -0.14f), chance.Range(0.46f, 0.58f), 0.9f);
        for (int i = 0; i < above; i++)
            lumps[below + i] = Bough(turn + 0.6f + MathF.Tau * (i + chance.Range(-0.12f, 0.12f)) / above, 0.42f,
                chance.Range(0.20f, 0.42f), chance.Range(0.42f, 0.54f), 1);
        lumps[^2] = Bough(turn, 0.08f, 0.62f, 0.44f, 1.04f);
        lumps[^1] = Bough(0, 0, 0, 0.68f, 0.74f);
        mesh.NextPart();
        AddLeaves(mesh, lumps, chance, 1, new(0, crown.Middle, 0), MathF.Max(crown.Radius, crown.Rise) * 1.1f);
        return mesh.Build("Tree");

        Lump Bough(float angle, float out_, float height, float size, float light) =>
            new(crown.At(angle, out_, height), new Vector3(crown.Radius, (crown.Radius + crown.Rise) * 0.46f, crown.Radius) * size, leaves[kind]) { Light = light };
    }

    /// <summary>A few rough lumps: one ball would be a lollipop, and throw a plain disc on the road.</summary>
    private static Mesh MakeFar(int kind)
    {
        var crown = crowns[kind];
        var chance = new Chance(60 + kind);
        var lumps = new Lump[4];
        for (int i = 0; i < lumps.Length; i++)
        {
            bool isTop = i == lumps.Length - 1;
            var size = new Vector3(crown.Radius, crown.Rise, crown.Radius) * chance.Range(0.62f, 0.74f);
            lumps[i] = new(isTop ? crown.At(0, 0, 0.46f) : crown.At(kind + MathF.Tau * i / 3, 0.46f, i % 2 == 0 ? -0.30f : 0), size, leaves[kind])
            {
                Light = isTop ? 1.02f : 0.92f
            };
        }

        return MakeFar(crown, lumps, chance);
    }

    private static Mesh MakeSpot(int kind)
    {
        var crown = crowns[kind];
        return MakeFar(crown, [new(new(0, crown.Middle, 0), new Vector3(crown.Radius, crown.Rise, crown.Radius) * 1.04f, leaves[kind])], new Chance(kind));
    }

    private static Mesh MakeFar(Crown crown, ReadOnlySpan<Lump> lumps, Chance chance)
    {
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        mesh.Rod(Vector3.Zero, new Vector3(0, 0.5f, 0), 0.028f, 0.02f, 3);
        mesh.NextPart();
        AddLeaves(mesh, lumps, chance, 0, new(0, crown.Middle, 0), MathF.Max(crown.Radius, crown.Rise) * 1.1f);
        return mesh.Build("Far tree");
    }

    private static Mesh MakeFir(int kind, bool isWinter, int sides, int rings)
    {
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        bool hasTrunk = rings > 1; // from afar the branches reach the ground
        if (hasTrunk)
            mesh.Rod(Vector3.Zero, new Vector3(0, 0.2f, 0), 0.02f, 0.017f, Math.Max(3, sides / 2));
        mesh.NextPart();
        var chance = new Chance(kind + 50);
        var green = new Finish(Color.Hex(isWinter ? kind % 2 == 0 ? 0x3A5348 : 0x42604C : kind % 2 == 0 ? 0x3C5E3A : 0x476A3C)) { Paint = 1 };
        Span<Vector3> tips = stackalloc Vector3[sides + 1];
        for (int ring = 0; ring < rings; ring++)
        {
            float share = (float)ring / rings, bottom = (hasTrunk ? 0.1f : 0) + 0.85f * share, top = MathF.Min(1, bottom + 1.5f / rings),
                radius = 0.2f * (1 - share) + 0.02f;
            for (int side = 0; side < sides; side++)
            {
                // Long branches hang lower. Each ring is turned a little, so that none covers the gap of the next.
                bool isLong = side % 2 == 0;
                var (sin, cos) = MathF.SinCos(MathF.Tau * (side + ring * 0.5f) / sides);
                float reach = radius * (isLong ? 1 : 0.78f) * chance.Range(0.9f, 1.08f);
                tips[side] = new(cos * reach, bottom - (isLong ? 0.012f : 0), sin * reach);
            }

            tips[sides] = tips[0];
            AddBranches(mesh, tips, top, green, 0.62f);
            if (isWinter)
                AddSnow(mesh, tips, top, chance, hasTrunk ? 0.006f : 0.024f);
        }

        return mesh.Build("Fir");
    }

    /// <summary>Lies along the branches as an uneven band; their ends look out.</summary>
    /// <param name="thick">From afar less would flicker.</param>
    private static void AddSnow(MeshBuilder mesh, ReadOnlySpan<Vector3> tips, float top, Chance chance, float thick)
    {
        float wide = 1 + 3.4f * thick;
        Span<Vector3> ends = stackalloc Vector3[tips.Length];
        for (int side = 0; side + 1 < tips.Length; side++)
            ends[side] = Vector3.Lerp(tips[side], new(0, top, 0), chance.Range(0.08f, 0.34f)) * new Vector3(wide, 1, wide) + new Vector3(0, thick, 0);
        ends[^1] = ends[0];
        AddBranches(mesh, ends, top + 2 * thick, new Finish(Color.Hex(0xEDF2F8)) { Paint = 1 }, 0.95f);
    }

    private static void AddBranches(MeshBuilder mesh, ReadOnlySpan<Vector3> tips, float top, Finish finish, float light)
    {
        int peak = mesh.Vertex(new Vertex(new Vector3(0, top, 0), Vector3.UnitY, finish));
        for (int side = 0; side < tips.Length; side++)
        {
            var normal = Vector3.Normalize(Vector3.Normalize(tips[side] with { Y = 0 }) + new Vector3(0, 0.5f, 0));
            int corner = mesh.Vertex(new Vertex(tips[side], normal, finish) { Daylight = light });
            if (side > 0)
                mesh.Triangle(corner - 1, peak, corner);
        }
    }

    /// <summary>Lumps of leaves, without what lies hidden in others. Their light follows from their place in the whole crown.</summary>
    /// <param name="isClosed">Down to the ground, like the edge of a wood.</param>
    private static void AddLeaves(MeshBuilder mesh, ReadOnlySpan<Lump> lumps, Chance chance, int detail, Vector3 crown, float crownRadius,
        bool isClosed = false)
    {
        var ball = new MeshBuilder();
        ball.Ball(Vector3.Zero, 1, detail);
        var places = new Vector3[ball.Vertices.Length];
        var written = new int[places.Length];
        var finish = default(Finish);
        for (int i = 0; i < lumps.Length; i++)
        {
            var lump = lumps[i];
            var color = Color.Hex(lump.Color);
            finish = new Finish(new Color(color.R * lump.Light, color.G * lump.Light, color.B * lump.Light)) { Paint = 1 };
            float shift = chance.Range(0, 10f);
            for (int k = 0; k < places.Length; k++)
            {
                var way = ball.Vertices[k].Position;
                float bumps = MathF.Sin(way.X * 5 + shift) * MathF.Sin(way.Y * 6 + shift * 2) + MathF.Sin(way.Z * 5.5f - shift);
                places[k] = lump.Centre + way * lump.Size * (0.96f + 0.09f * bumps + chance.Range(-0.07f, 0.07f));
                if (isClosed && way.Y < -0.4f)
                    places[k] = Vector3.Lerp(places[k], lump.Centre, 0.12f) with { Y = -0.5f };
            }

            Array.Fill(written, -1);
            for (int k = 0; k < ball.Indices.Length; k += 3)
            {
                var (a, b, c) = (ball.Indices[k], ball.Indices[k + 1], ball.Indices[k + 2]);
                bool isBelow = isClosed && MathF.Max(MathF.Max(places[a].Y, places[b].Y), places[c].Y) < 0;
                if (!isBelow && !IsHidden(lumps, i, places[a], places[b], places[c]))
                    mesh.Triangle(Write(lump, a), Write(lump, b), Write(lump, c));
            }
        }

        int Write(in Lump lump, int corner)
        {
            if (written[corner] >= 0)
                return written[corner];

            var inCrown = (places[corner] - crown) / crownRadius;
            var normal = Vector3.Normalize(ball.Vertices[corner].Position * 0.75f + inCrown * 0.45f + new Vector3(0, 0.2f, 0));
            return written[corner] = mesh.Vertex(new Vertex(places[corner], normal, finish)
            {
                Daylight = Math.Clamp(0.5f + 0.34f * inCrown.Y + 0.3f * inCrown.Length(), 0.3f, 1)
            });
        }
    }

    private static bool IsHidden(ReadOnlySpan<Lump> lumps, int own, Vector3 a, Vector3 b, Vector3 c)
    {
        // Lumps are uneven: only what lies well inside is sure to be hidden.
        const float deep = 0.8f;
        for (int i = 0; i < lumps.Length; i++)
        {
            if (i != own && IsIn(lumps[i], a) && IsIn(lumps[i], b) && IsIn(lumps[i], c))
                return true;
        }

        return false;

        static bool IsIn(in Lump lump, Vector3 place) => ((place - lump.Centre) / lump.Size).LengthSquared() < deep * deep;
    }

    private readonly record struct Lump(Vector3 Centre, Vector3 Size, int Color)
    {
        /// <summary>Less than 1 below, where other leaves lie above it.</summary>
        public float Light { get; init; } = 1;
    }

    /// <param name="Middle">Above the ground.</param>
    /// <param name="Radius">To the sides.</param>
    /// <param name="Rise">Up and down from the middle.</param>
    private readonly record struct Crown(float Middle, float Radius, float Rise)
    {
        /// <summary>Outwards and up in parts of the crown.</summary>
        public Vector3 At(float angle, float out_, float up)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new(cos * out_ * Radius, Middle + up * Rise, sin * out_ * Radius);
        }
    }
}
