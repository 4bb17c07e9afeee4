using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels;

/// <summary>Things that stand in the way.</summary>
internal static class Obstacles
{
    private static readonly Finish orange = new(Color.Hex(0xFF5A1F)) { Gloss = 0.45f };
    private static readonly Finish white = new(Color.Hex(0xF4F2EC)) { Gloss = 0.3f };
    private static readonly Finish rubber = new(Color.Hex(0x23252B));

    private static readonly PerRun<Material> plastic = new(() => new Material(Shading.Solid));
    private static readonly PerRun<Mesh> cone = new(MakeCone);

    /// <summary>0.75 m high; it tips over and rolls away.</summary>
    public static void Cone(SceneObject root)
    {
        root.Add<Model>(model => (model.Mesh, model.Material) = (cone.Value, plastic.Value));
        root.Add<HullShape>(shape => shape.Mesh = cone.Value);
        root.Add<Body>(body => (body.Mass, body.AngularDrag, body.CentreOfMass) = (3, 0.6f, new Vector3(0, 0.14f, 0)));
        root.Add<Obstacle>();
    }

    private static Mesh MakeCone()
    {
        const float foot = 0.04f, top = 0.75f;
        var builder = new MeshBuilder { Finish = rubber };
        builder.Box(new Vector3(0, foot / 2, 0), new Vector3(0.42f, foot, 0.42f), bevel: 0.015f);
        AddBand(orange, foot, 0.28f);
        AddBand(white, 0.28f, 0.42f);
        AddBand(orange, 0.42f, 0.52f);
        AddBand(white, 0.52f, 0.62f);
        AddBand(orange, 0.62f, top);
        return builder.Build("Cone");

        void AddBand(Finish finish, float from, float to)
        {
            builder.Finish = finish;
            builder.Rod(new Vector3(0, from, 0), new Vector3(0, to, 0), RadiusAt(from), RadiusAt(to), sides: 16);
        }

        static float RadiusAt(float height) => 0.15f - 0.12f * height / top;
    }
}
