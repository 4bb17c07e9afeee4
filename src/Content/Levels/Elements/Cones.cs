using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Traffic cones, 0.75 m high: light, so that they fall over and roll away.</summary>
internal static class Cones
{
    private const float Foot = 0.04f;
    private const float Top = 0.75f;

    private static readonly Finish orange = new(Color.Hex(0xFF5A1F)) { Gloss = 0.45f };
    private static readonly Finish white = new(Color.Hex(0xF4F2EC)) { Gloss = 0.3f };
    private static readonly Finish rubber = new(Color.Hex(0x23252B));

    private static readonly Vector3 foot = new(0.42f, Foot, 0.42f);

    private static readonly PerRun<Mesh> mesh = new(Make);
    private static readonly PerRun<Mesh> body = new(MakeBody);

    /// <summary>Touching it counts as a small crash.</summary>
    public static void Counted(SceneObject root)
    {
        root.Add<Model>(model => (model.Mesh, model.Material) = (mesh.Value, Plastic.Material));
        root.Add<HullShape>(shape => (shape.Mesh, shape.Surface) = (body.Value, Plastic.Smooth));
        root.Add<BoxShape>(box => (box.Size, box.Centre, box.Surface) = (foot, new Vector3(0, Foot / 2, 0), Plastic.Feet));
        root.Add<Body>(body => (body.Mass, body.AngularDrag, body.CentreOfMass) = (3, 0.6f, new Vector3(0, 0.14f, 0)));
        root.Add<RigidbodyStateRecorder>();
        root.Add<Obstacle>();
        root.Add<GivesWay>(thing => thing.outline =
            [foot / 2, foot / 2 * new Vector3(-1, 1, 1), foot / 2 * new Vector3(1, 1, -1), foot / 2 * new Vector3(-1, 1, -1), new(0, Top, 0)]);
        root.Add<Knock>();
    }

    /// <summary>Touching it costs next to nothing.</summary>
    public static void Loose(SceneObject root)
    {
        Counted(root);
        root.Tag = TagNames.Movable;
    }

    private static Mesh Make()
    {
        var builder = new MeshBuilder { Finish = rubber };
        builder.Box(new Vector3(0, Foot / 2, 0), foot, bevel: 0.015f);
        AddBand(orange, Foot, 0.28f);
        AddBand(white, 0.28f, 0.42f);
        AddBand(orange, 0.42f, 0.52f);
        AddBand(white, 0.52f, 0.62f);
        AddBand(orange, 0.62f, Top);
        return builder.Build("Cone");

        void AddBand(Finish finish, float from, float to)
        {
            builder.Finish = finish;
            builder.Rod(new Vector3(0, from, 0), new Vector3(0, to, 0), RadiusAt(from), RadiusAt(to), sides: 16);
        }
    }

    /// <summary>Without its foot, which grips the ground.</summary>
    private static Mesh MakeBody()
    {
        var builder = new MeshBuilder();
        builder.Rod(new Vector3(0, Foot, 0), new Vector3(0, Top, 0), RadiusAt(Foot), RadiusAt(Top), sides: 10);
        return builder.Build("Body of a cone");
    }

    private static float RadiusAt(float height) => 0.15f - 0.12f * height / Top;
}
