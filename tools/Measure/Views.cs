using System.Diagnostics;
using Kerbline.Content.Measures;
using Kerbline.Content.Sceneries;
using Kerbline.Engine;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;

namespace Kerbline.Measure;

/// <summary>Short drives all over a scenery: what a frame costs there, and whether a picture lacks anything that could be seen.</summary>
internal static class Views
{
    private const int Places = 30, Frames = 12;

    /// <summary>Metres from frame to frame, as at 50 km/h; heights of a driver's eyes and of the camera behind his car.</summary>
    private const float Step = 0.45f, Cabin = 1.25f, Behind = 3.2f;

    [Example("Tavoren", "cost of a frame at 30 places of a scenery, and what it gains by leaving out what houses hide")]
    public static IEnumerable<Figure> Measure(string name)
    {
        using var game = Stage.Open(SceneryCatalogue.ScenePrefix + name, pictures: true);
        var camera = Camera.Main!;
        var lanes = SceneryCatalogue.City(name)!.Streets.Lanes;
        var towns = World.FindAll<OpaqueWalls>();
        var (usual, whole) = (new Sum(), new Sum());
        int different = 0;
        for (int place = 0; place < Places; place++)
        {
            var (at, yaw) = lanes.Along((int)((place + 0.5f) * lanes.Lanes.Length / Places), 0.3f);
            camera.Transform.LocalAngles = new Vector3(place % 2 * 8, yaw, 0);
            var start = at + new Vector3(0, place % 2 == 0 ? Cabin : Behind, 0);
            Drive(game, camera, start, usual);
            byte[] seen = Shoot(game);
            HideBehind(towns, false);
            if (!seen.AsSpan().SequenceEqual(Shoot(game)))
                different++;

            Drive(game, camera, start, whole);
            HideBehind(towns, true);
        }

        yield return new Figure("processors", usual.Milliseconds / Places / Frames, "ms/frame");
        yield return new Figure("triangles", usual.Triangles / Places / Frames, "triangles/frame");
        yield return new Figure("processors.all", whole.Milliseconds / Places / Frames, "ms/frame, with what is hidden");
        yield return new Figure("triangles.all", whole.Triangles / Places / Frames, "triangles/frame, with what is hidden");
        yield return new Figure("different", different, "places where something is missing");
    }

    private static void HideBehind(OpaqueWalls[] towns, bool isOn)
    {
        foreach (var town in towns)
            town.Enabled = isOn;
    }

    private static void Drive(HeadlessHost game, Camera camera, Vector3 start, Sum sum)
    {
        Clock.Scale = 1;
        camera.Transform.LocalPosition = start;
        var ahead = Vector3.Normalize(camera.Transform.Forward with { Y = 0 });
        game.Step(3);
        var program = Process.GetCurrentProcess();
        var used = program.TotalProcessorTime;
        for (int frame = 0; frame < Frames; frame++)
        {
            camera.Transform.LocalPosition += Step * ahead;
            game.Step();
            sum.Triangles += game.LastFrame.Triangles;
        }

        program.Refresh();
        sum.Milliseconds += (program.TotalProcessorTime - used).TotalMilliseconds;
    }

    /// <summary>Water and leaves stand still, all detail levels have changed.</summary>
    private static byte[] Shoot(HeadlessHost game)
    {
        Clock.Scale = 0;
        game.Step(4, frameTime: 0.1f);
        var picture = Screenshots.Take();
        game.Step();
        return picture.Result!.ToPng();
    }

    private sealed class Sum
    {
        public double Milliseconds { get; set; }

        public double Triangles { get; set; }
    }
}
