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

    private static readonly PerRun<Mesh> mesh = new(Make);

    public static void Build(SceneObject root)
    {
        root.Add<LevelElement>();
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh.Value, Plastic.Material, false));
        root.Add<MeshShape>(shape => (shape.Mesh, shape.Surface) = (mesh.Value, RoadSurfaces.Snow));
    }

    /// <summary>Its rim is uneven, as a plough leaves it.</summary>
    private static Mesh Make()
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

        return builder.Build("Snow field");
    }
}
