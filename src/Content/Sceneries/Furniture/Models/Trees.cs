using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Broad-leaved trees, firs and bushes, one metre high: copies are scaled.</summary>
internal static class Trees
{
    private const float CrownHeight = 0.68f, CrownRadius = 0.29f;

    private static readonly int[] leaves = [0x5F8240, 0x52783E, 0x6D8A42, 0x48703C, 0x7A8F3E];

    public static int Kinds => leaves.Length;

    public static Prop Broad(int kind) => new(Make(kind, detail: 2), MakeFar(kind, 1), 42, Prop.Post(0.03f, 0.5f))
    {
        Middle = new DetailLevel(16, Make(kind, detail: 1)), Last = new DetailLevel(130, MakeFar(kind, 0)),
        Shadow = MakeShadow(kind)
    };

    public static Prop Fir(int kind, bool isWinter) => new(MakeFir(kind, isWinter, sides: 12, rings: 7), MakeFir(kind, isWinter, sides: 6, rings: 3), 55,
        Prop.Post(0.03f, 0.5f)) { Last = new DetailLevel(130, MakeFir(kind, isWinter, sides: 4, rings: 1)) };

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
            return new(MakeFirWood(kind, 16), MakeFirWood(kind, 7), 260) { Middle = new DetailLevel(110, MakeFirWood(kind, 12)), Last = new DetailLevel(420, MakeFirWood(kind, 7, isFar: true)) };

        // The wide crowns of the far one would throw hard shadows onto those that are seen.
        var middle = MakeWood(kind, 15, 9, detail: 0);
        return new(MakeWood(kind, 15, 9, detail: 1), MakeFarWood(kind, 3, 8), 260)
        {
            Middle = new DetailLevel(110, middle), Shadow = middle, Last = new DetailLevel(480, MakeFarWood(kind, 1, 3))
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
                mesh.Vertex(new Vertex(foot - out_ * (radius * 0.2f) + new Vector3(0, height * 0.8f, 0), Vector3.Normalize(out_ + Vector3.UnitY), finish) { Daylight = 0.9f });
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
            int corner = mesh.Vertex(new Vertex(foot + new Vector3(cos * radius, 0, sin * radius), Vector3.Normalize(new Vector3(cos, 0.5f, sin)), finish) { Daylight = light });
            if (side > 0)
                mesh.Triangle(corner - 1, tip, corner);
        }
    }

    private static Mesh Make(int kind, int detail)
    {
        var chance = new Chance(7 * kind + 1);
        var mesh = new MeshBuilder();
        var middle = new Vector3(0, CrownHeight, 0);
        var fork = new Vector3(0.012f, 0.44f, 0.008f);
        mesh.Finish = Colors.Bark;
        mesh.Rod(Vector3.Zero, fork, 0.026f, 0.017f, detail > 1 ? 8 : 5);
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 4 + 1 + kind);
            mesh.Rod(fork, middle + new Vector3(cos, -0.2f, sin) * (CrownRadius * 0.5f), 0.013f, 0.005f, detail > 1 ? 5 : 3);
        }

        mesh.NextPart();
        int count = 6 + kind % 2;
        float turn = chance.Range(0, 6f);
        var lumps = new Lump[count + 1];
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + MathF.Tau * i / count);
            float radius = CrownRadius * chance.Range(0.48f, 0.64f), height = i % 2 == 0 ? -0.30f : 0.18f;
            var at = middle + new Vector3(cos * 0.64f, height, sin * 0.64f) * CrownRadius;
            lumps[i] = new(at, new Vector3(radius, radius * 0.82f, radius), leaves[kind]);
        }

        var top = middle + new Vector3(chance.Range(-0.05f, 0.05f), CrownRadius * 0.6f, chance.Range(-0.05f, 0.05f));
        lumps[count] = new(top, new Vector3(0.62f, 0.54f, 0.62f) * CrownRadius, leaves[kind]);
        AddLeaves(mesh, lumps, chance, detail, middle, CrownRadius * 1.2f);
        return mesh.Build("Tree");
    }

    private static Mesh MakeFar(int kind, int detail)
    {
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        mesh.Rod(Vector3.Zero, new Vector3(0, 0.5f, 0), 0.028f, 0.02f, 3);
        mesh.NextPart();
        var middle = new Vector3(0, CrownHeight + CrownRadius * 0.1f, 0);
        AddLeaves(mesh, [new(middle, new Vector3(1.08f, 0.98f, 1.08f) * CrownRadius, leaves[kind])], new Chance(kind), detail, middle,
            CrownRadius * 1.2f);
        return mesh.Build("Far tree");
    }

    /// <summary>A few rough lumps: one ball would throw a plain disc on the road.</summary>
    private static Mesh MakeShadow(int kind)
    {
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        mesh.Rod(Vector3.Zero, new Vector3(0, 0.5f, 0), 0.028f, 0.02f, 3);
        mesh.NextPart();
        var chance = new Chance(60 + kind);
        var middle = new Vector3(0, CrownHeight, 0);
        var lumps = new Lump[4];
        for (int i = 0; i < lumps.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(kind + MathF.Tau * i / lumps.Length);
            float radius = CrownRadius * chance.Range(0.58f, 0.76f), height = i % 2 == 0 ? -0.22f : 0.35f;
            lumps[i] = new(middle + new Vector3(cos * 0.52f, height, sin * 0.52f) * CrownRadius, new Vector3(radius), leaves[kind]);
        }

        AddLeaves(mesh, lumps, chance, 0, middle, CrownRadius);
        return mesh.Build("Shadow of a tree");
    }

    private static Mesh MakeFir(int kind, bool isWinter, int sides, int rings)
    {
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        bool hasTrunk = rings > 1; // from afar the branches reach the ground
        if (hasTrunk)
            mesh.Rod(Vector3.Zero, new Vector3(0, 0.2f, 0), 0.02f, 0.017f, Math.Max(3, sides / 2));
        mesh.NextPart();
        var chance = new Chance(kind + 50);
        var color = Color.Hex(isWinter ? kind % 2 == 0 ? 0x3A5348 : 0x42604C : kind % 2 == 0 ? 0x3C5E3A : 0x476A3C);
        for (int ring = 0; ring < rings; ring++)
        {
            float share = (float)ring / rings, bottom = (hasTrunk ? 0.1f : 0) + 0.85f * share, top = MathF.Min(1, bottom + 1.5f / rings),
                radius = 0.2f * (1 - share) + 0.02f;
            int tip = mesh.Vertex(new Vertex(new Vector3(0, top, 0), Vector3.UnitY, new Finish(color)));
            float first = 0;
            for (int side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                float reach = side == sides ? first : radius * (side % 2 == 0 ? 1 : 0.78f) * chance.Range(0.92f, 1.06f);
                if (side == 0) first = reach;
                var normal = Vector3.Normalize(new Vector3(cos, 0.5f, sin));
                int corner = mesh.Vertex(new Vertex(new Vector3(cos * reach, bottom - (side % 2) * 0.015f, sin * reach), normal,
                    new Finish(color)) { Daylight = 0.62f });
                if (side > 0)
                    mesh.Triangle(corner - 1, tip, corner);
            }

            if (isWinter)
                AddSnow(mesh, bottom, top, radius, sides, chance);
        }

        return mesh.Build("Fir");
    }

    /// <summary>Lies on each ring of branches; their tips look out.</summary>
    private static void AddSnow(MeshBuilder mesh, float bottom, float top, float radius, int sides, Chance chance)
    {
        var white = new Finish(Color.Hex(0xEDF2F8));
        float low = bottom + (top - bottom) * 0.10f;
        int tip = mesh.Vertex(new Vertex(new Vector3(0, top + 0.012f, 0), Vector3.UnitY, white));
        for (int side = 0; side <= sides; side++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
            float reach = radius * (side % 2 == 0 ? 0.93f : 0.66f) * chance.Range(0.9f, 1.02f);
            int corner = mesh.Vertex(new Vertex(new Vector3(cos * reach, low, sin * reach), Vector3.Normalize(new Vector3(cos, 1.1f, sin)), white) { Daylight = 0.95f });
            if (side > 0)
                mesh.Triangle(corner - 1, tip, corner);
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
        for (int i = 0; i < lumps.Length; i++)
        {
            var lump = lumps[i];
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
            return written[corner] = mesh.Vertex(new Vertex(places[corner], normal, new Finish(Color.Hex(lump.Color)) { Paint = 1 })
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

    private readonly record struct Lump(Vector3 Centre, Vector3 Size, int Color);
}
