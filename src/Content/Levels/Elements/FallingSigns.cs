using GameStateRecording;
using Kerbline.Content.Missions;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A board with arrows on a post, beside a tight corner. Whoever takes the corner too short knocks it over.</summary>
internal static class FallingSigns
{
    private const string Post = "Post";
    private const float Height = 1.5f;

    private static readonly PerRun<Mesh> mesh = new(Make);

    public static void Build(SceneObject root)
    {
        root.Tag = TagNames.Movable;
        new SceneObject(Post, root.Transform).Add<Model>(model => (model.Mesh, model.Material) = (mesh.Value, Plastic.Material));
        root.Add<BoxShape>(box => (box.Size, box.Centre, box.Surface) = (new Vector3(0.7f, Height, 0.1f), new Vector3(0, Height / 2, 0), Plastic.Smooth));

        // It gives way, but only the motion turns it.
        root.Add<Body>(body => (body.Mass, body.HasGravity, body.Drag, body.Inertia) = (6, false, 6, new Vector3(1e5f)));
        root.Add<RigidbodyStateRecorder>();
        root.Add<MotionPlayer>(player => player.Motions.AddRange([Fall("fallForward", 88), Fall("fallBackward", -88)]));
        root.Add<AnimatedObstacle>();
        root.Add<ObstacleStateRecorder>();
        root.Add<Knock>();
    }

    /// <summary>Fast at the end, with one small jump on the ground.</summary>
    private static Motion Fall(string name, float angle) => new()
    {
        Name = name,
        Length = 0.9f,
        Tracks = [new Track(Post, TrackKind.Pitch, Curve.Straight(new(0, 0), new(0.25f, angle * 0.25f), new(0.5f, angle), new(0.62f, angle * 0.93f), new(0.74f, angle)))]
    };

    private static Mesh Make()
    {
        var builder = new MeshBuilder { Finish = new Finish(Color.Hex(0x8C959A)) { Gloss = 0.5f } };
        builder.Rod(Vector3.Zero, new Vector3(0, Height, 0), 0.035f, 0.035f, sides: 8);
        builder.Finish = new Finish(Color.Hex(0x23252B));
        builder.Box(new Vector3(0, 0.03f, 0), new Vector3(0.5f, 0.06f, 0.3f), bevel: 0.015f);
        builder.Finish = new Finish(Color.Hex(0xD8342A)) { Gloss = 0.4f };
        builder.Box(new Vector3(0, Height - 0.28f, 0), new Vector3(0.78f, 0.56f, 0.05f), bevel: 0.01f);
        builder.Finish = new Finish(Color.Hex(0xF4F2EC)) { Gloss = 0.3f };
        var home = builder.Place;
        foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0.06f])
        {
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                builder.Place = Matrix4x4.CreateRotationZ(side * MathF.PI / 4) * Matrix4x4.CreateTranslation(x + 0.06f, Height - 0.28f + side * 0.1f, 0) * home;
                builder.Box(Vector3.Zero, new Vector3(0.3f, 0.09f, 0.065f));
            }
        }

        builder.Place = home;
        return builder.Build("Sign with arrows");
    }
}
