using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Utilities;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// Stands over a bay for lorries and lowers a container while one is below it. Two more wait beside it, where the level wants them.
/// </summary>
internal static class YardCrane
{
    public const int Waiting = 2;

    private const float Side = 5.2f, Length = 7, Girder = 15.4f, High = 11, Low = 4.5f;

    /// <summary>Of a container, metres.</summary>
    private static readonly Vector3 box = new(2.44f, 2.6f, 6.1f);

    private static readonly PerRun<Mesh> frame = new(MakeFrame), rope = new(MakeRope), mark = new(MakeMark);
    private static readonly PerRun<Mesh[]> loads = new(() => [.. Enumerable.Range(0, Waiting + 1).Select(kind => StreetThings.Container(kind).Near)]);

    public static void Build(SceneObject root)
    {
        Show(root, frame.Value);
        foreach (float x in (ReadOnlySpan<float>)[-Side, Side])
        {
            foreach (float z in (ReadOnlySpan<float>)[-Length / 2, Length / 2])
                root.Add<BoxShape>(leg => (leg.Size, leg.Centre) = (new Vector3(0.7f, 4, 0.7f), new Vector3(x, 2, z)));
            root.Add<BoxShape>(beam => (beam.Size, beam.Centre) = (new Vector3(0.6f, 0.8f, Length + 1.6f), new Vector3(x, 0.4f, 0)));
        }

        var crane = AddPart("DzwigAnim"); // what the zone below looks for
        var hook = AddPart("Hook", crane);
        hook.Transform.LocalPosition = new Vector3(0, High, 0);
        var line = Show(AddPart("Rope", crane), rope.Value);
        line.Transform.LocalPosition = new Vector3(0, Girder, 0);
        crane.Add<MotionPlayer>(player =>
        {
            player.PlayAtStart = "idle";
            player.Motions.AddRange([Swing(), Move("down", High, Low, 3.5f), Move("up", Low, High, 2.6f)]);
        });

        // The load hangs on the hook, its mark on the ground only turns with it.
        Show(AddPart("Load"), loads.Value[0]).Add<UpdateObjectPosition>(load => load.t = hook.Transform);
        Show(AddPart("Mark"), mark.Value, Signs.Material).Add<FolowObjectRotation>(ground => (ground.anchor, ground.axisY) = (hook.Transform, true));
        for (int i = 1; i <= Waiting; i++)
        {
            var container = Show(AddPart("Container"), loads.Value[i]);
            container.Add<BoxShape>(solid => (solid.Size, solid.Centre) = (box, new Vector3(0, box.Y / 2, 0)));
            container.Add<SerializableTransformElement>();
        }

        var zone = AddPart("Zone");
        zone.Transform.LocalScale = new Vector3(5, 1, 5);
        Zones.AddVolume(zone);
        zone.Add<BridgeTrigger>();
        root.Add<LevelElementWithChildsTransform>();

        SceneObject AddPart(string name, SceneObject? parent = null) => new(name, (parent ?? root).Transform);
    }

    private static SceneObject Show(SceneObject part, Mesh mesh, Material? material = null)
    {
        part.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh, material ?? Plastic.Material, material == null));
        return part;
    }

    /// <summary>Wind moves the load a little.</summary>
    private static Motion Swing()
    {
        const float length = 8, turn = 5, tilt = 1.2f;
        return new Motion
        {
            Name = "idle",
            Length = length,
            Loop = true,
            Tracks =
            [
                new Track("Hook", TrackKind.PositionY, new Curve(new CurveKey(0, High))), Taut(new Curve(new CurveKey(0, RopeAt(High)))),
                new Track("Hook", TrackKind.Yaw, Wave(turn, 0)), new Track("Hook", TrackKind.Roll, Wave(tilt, 0.25f))
            ]
        };

        static Curve Wave(float height, float phase)
        {
            const int points = 8;
            var keys = new Vector2[points + 1];
            for (int i = 0; i <= points; i++)
                keys[i] = new Vector2(length * i / points, height * MathF.Sin(MathF.Tau * ((float)i / points + phase)));

            return Curve.Straight(keys);
        }
    }

    private static Motion Move(string name, float from, float to, float length) => new()
    {
        Name = name,
        Length = length,
        Tracks =
        [
            new Track("Hook", TrackKind.PositionY, new Curve(new CurveKey(0, from), new CurveKey(length, to))),
            Taut(new Curve(new CurveKey(0, RopeAt(from)), new CurveKey(length, RopeAt(to)))),
            new Track("Hook", TrackKind.Yaw, new Curve(new CurveKey(0, 0))), new Track("Hook", TrackKind.Roll, new Curve(new CurveKey(0, 0)))
        ]
    };

    private static Track Taut(Curve length) => new("Rope", TrackKind.ScaleY, length);

    /// <summary>Metres from the girder down to a load whose floor hangs at that height.</summary>
    private static float RopeAt(float height) => Girder - height - box.Y - 0.05f;

    private static Mesh MakeFrame()
    {
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xE9A92C)) { Gloss = 0.35f } };
        foreach (float x in (ReadOnlySpan<float>)[-Side, Side])
        {
            foreach (float z in (ReadOnlySpan<float>)[-Length / 2, Length / 2])
                mesh.Box(new Vector3(x, Girder / 2 + 0.3f, z), new Vector3(0.5f, Girder - 0.6f, 0.5f), 0.04f);

            mesh.Box(new Vector3(x, 0.55f, 0), new Vector3(0.6f, 0.5f, Length + 1.6f), 0.05f);
            mesh.Box(new Vector3(x, Girder - 0.1f, 0), new Vector3(0.5f, 0.6f, Length), 0.04f);
        }

        foreach (float z in (ReadOnlySpan<float>)[-1, 1])
            mesh.Box(new Vector3(0, Girder + 0.45f, z), new Vector3(2 * Side + 1.6f, 0.7f, 0.45f), 0.04f);

        mesh.Finish = Colors.Make(0x23262B);
        mesh.Box(new Vector3(0, Girder + 0.1f, 0), new Vector3(2, 0.45f, 2.6f), 0.05f);
        foreach (float x in (ReadOnlySpan<float>)[-Side, Side])
        {
            foreach (float z in (ReadOnlySpan<float>)[-Length / 2 - 0.4f, Length / 2 + 0.4f])
                mesh.Rod(new Vector3(x - 0.14f, 0.3f, z), new Vector3(x + 0.14f, 0.3f, z), 0.3f, 0.3f, 14);
        }

        mesh.Finish = new Finish(Color.Hex(0x9FD0D6)) { Gloss = 1 };
        mesh.Box(new Vector3(Side - 1.1f, Girder - 1, 0), new Vector3(1.3f, 1.5f, 1.4f), 0.08f);
        return mesh.Build("Yard crane");
    }

    /// <summary>One metre down from its place.</summary>
    private static Mesh MakeRope()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0x2A2D33) };
        mesh.Box(new Vector3(0, -1, 0), new Vector3(2.2f, 0.03f, 2.4f));
        foreach (float x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.9f, 0.9f])
                mesh.Rod(new Vector3(x, 0, z), new Vector3(x, -1, z), 0.03f, 0.03f, 5);
        }

        return mesh.Build("Rope");
    }

    /// <summary>Nobody should stand below.</summary>
    private static Mesh MakeMark()
    {
        const float width = 0.22f;
        var mesh = new LightMesh { Color = Color.Hex(0xF2C230) };
        Vector2 half = new(box.X / 2, box.Z / 2);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Strip((side * half.X - width / 2, side * half.X + width / 2), (-half.Y, half.Y), 0.04f, 0.55f);
            mesh.Strip((-half.X, half.X), (side * half.Y - width / 2, side * half.Y + width / 2), 0.04f, 0.55f);
        }

        return mesh.Build("Mark");
    }
}
