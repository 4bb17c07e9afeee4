using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A round field of rolled snow on the ice: it holds a car that drives, and lets one go that wants to slide.</summary>
internal static class SnowField
{
    /// <summary>Metres.</summary>
    private const float Radius = 112;
    private const float Thickness = 0.03f;

    /// <summary>Metres that traces lie above the field, from the first kind to the last.</summary>
    private const float Lift = 0.006f;

    private static readonly PerRun<Mesh> solid = new(() => Make(isSeen: false));
    private static readonly PerRun<Mesh> seen = new(() => Make(isSeen: true));

    public static void Build(SceneObject root)
    {
        root.Add<LevelElement>();
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (seen.Value, Plastic.Material, false));
        root.Add<MeshShape>(shape => (shape.Mesh, shape.Surface) = (solid.Value, RoadSurfaces.Snow));
    }

    /// <summary>Its rim is uneven, as a plough leaves it.</summary>
    /// <param name="isSeen">With the traces of wind and of those who slid here before.</param>
    private static Mesh Make(bool isSeen)
    {
        const int sides = 72;
        var chance = new Chance(3);
        var builder = new MeshBuilder { Finish = new Finish(Color.Hex(0xEEF3F8)) };
        var rim = new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            rim[i] = new Vector3(sin, 0, cos) * (Radius - chance.Range(0, 4f)) + new Vector3(0, Thickness, 0);
        }

        var middle = new Vector3(0, Thickness, 0);
        for (int i = 0; i < sides; i += 2)
            builder.Quad(middle, rim[i], rim[i + 1], rim[(i + 2) % sides]);

        if (isSeen)
        {
            for (int drift = 0; drift < 420; drift++)
                AddDrift(builder, chance, drift % 3 == 0 ? 0xFBFDFF : 0xD2DDE9);
            for (int slide = 0; slide < 46; slide++)
                AddSlide(builder, chance);
        }

        return builder.Build("Snow field");
    }

    /// <summary>Loose snow, blown along by the wind: long, and pointed at both ends.</summary>
    private static void AddDrift(MeshBuilder builder, Chance chance, int color)
    {
        const int steps = 4;
        builder.Finish = new Finish(Color.Hex(color));
        var middle = Anywhere(chance);
        Vector3 along = Way(chance.Range(1.1f, 1.5f)), aside = new(along.Z, 0, -along.X);
        float length = chance.Range(4f, 24f), width = chance.Range(0.15f, 1.3f);
        Vector3 left = middle - along * (length / 2), right = left;
        for (int i = 1; i <= steps; i++)
        {
            float share = 2f * i / steps - 1, half = width / 2 * (1 - share * share) * chance.Range(0.7f, 1.2f);
            Vector3 next = middle + along * (share * length / 2), nextLeft = next - aside * half, nextRight = next + aside * half;
            builder.Quad(left, nextLeft, nextRight, right);
            (left, right) = (nextLeft, nextRight);
        }
    }

    /// <summary>Two wheels went through a bend.</summary>
    private static void AddSlide(MeshBuilder builder, Chance chance)
    {
        const float step = 3, gauge = 0.75f, half = 0.11f;
        builder.Finish = new Finish(Color.Hex(0xB7C6D7));
        var at = Anywhere(chance) + new Vector3(0, Lift, 0);
        float angle = chance.Range(0, MathF.Tau), bend = step / chance.Range(9f, 40f) * (chance.Happens(0.5f) ? 1 : -1);
        for (int left = chance.Range(8, 30); left > 0 && at.X * at.X + at.Z * at.Z < (Radius - 8) * (Radius - 8); left--)
        {
            Vector3 next = at + Way(angle) * step, aside = Way(angle + MathF.PI / 2), nextAside = Way(angle + bend + MathF.PI / 2);
            foreach (float wheel in (ReadOnlySpan<float>)[-gauge, gauge])
                builder.Quad(at + aside * (wheel - half), next + nextAside * (wheel - half), next + nextAside * (wheel + half), at + aside * (wheel + half));

            (at, angle) = (next, angle + bend);
        }
    }

    private static Vector3 Anywhere(Chance chance) =>
        Way(chance.Range(0, MathF.Tau)) * ((Radius - 20) * MathF.Sqrt(chance.Range(0f, 1f))) + new Vector3(0, Thickness + Lift, 0);

    private static Vector3 Way(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(sin, 0, cos);
    }
}
