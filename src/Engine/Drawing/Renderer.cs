using System.Runtime.InteropServices;
using Kerbline.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>Draws the pictures of all cameras.</summary>
internal static class Renderer
{
    private static readonly PerRun<Sights> sights = new(() => new());
    private static readonly PerRun<ScenePainter?> painter = new();
    private static readonly PerRun<List<Lamp>> lamps = new(() => []);
    private static readonly PerRun<GroundLevel> ground = new(() => new());
    private static readonly PerRun<Surroundings> plainDay = new(() => new());

    /// <summary>Null in runs that draw nothing.</summary>
    public static GraphicsCard? Card => FindPainter()?.Card;

    /// <summary>Of the last frame.</summary>
    public static int DrawCalls => painter.Value?.DrawCalls ?? 0;

    public static int Triangles => painter.Value?.Triangles ?? 0;

    /// <summary>The cameras by order, into their targets and the window.</summary>
    public static void Draw(GameWindow window)
    {
        var painter = FindPainter()!;
        window.TakeGlBack();
        sights.Value.Refresh(DrawnThings.All);
        var cameras = Cameras.Drawing;
        if (!CoversWindow(cameras))
        {
            window.Gl.ClearColor(0, 0, 0, 1);
            window.Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        }

        var most = FindMost(cameras);
        if (most != null)
            Begin(painter, most);

        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].TakeTurn(Clock.FrameCount))
                Draw(painter, cameras[i], isMain: cameras[i] == most);
        }
    }

    /// <summary>In place of drawing, for runs without pictures: works out what the cameras see.</summary>
    public static void Look()
    {
        sights.Value.Refresh(DrawnThings.All);
        var cameras = Cameras.Drawing;
        for (int i = 0; i < cameras.Count; i++)
            sights.Value.Look(cameras[i].Shot);
    }

    /// <summary>Before the frame hooks: tells drawables whether the last frame showed them.</summary>
    public static void TellSeen() => sights.Value.Tell();

    /// <summary>One camera out of turn.</summary>
    public static void DrawNow(Camera camera)
    {
        if (FindPainter() is not { } painter)
            return;

        GameWindow.Current!.TakeGlBack();
        sights.Value.Refresh(DrawnThings.All);
        Begin(painter, camera);
        Draw(painter, camera, isMain: false);
        GameWindow.Current.TakeGlBack();
    }

    /// <summary>See <see cref="Surroundings.Prepare"/>.</summary>
    public static void Prepare(Surroundings surroundings)
    {
        if (FindPainter() is not { } painter)
            return;

        GameWindow.Current!.TakeGlBack();
        painter.Prepare(surroundings, Quality.Current);
        GameWindow.Current.TakeGlBack();
    }

    /// <summary>Brings meshes and pictures to the graphics card, for so many milliseconds.</summary>
    /// <returns>Place of the next one.</returns>
    public static int HandOver(EngineObject[] things, int first, int milliseconds)
    {
        var card = Card!;
        long end = Environment.TickCount64 + milliseconds;
        GameWindow.Current!.TakeGlBack();
        while (first < things.Length && Environment.TickCount64 < end)
        {
            var thing = things[first++];
            if (thing is Mesh mesh)
                card.Get(mesh.Drawn);
            else
                card.Get((Picture)thing);
        }

        GameWindow.Current.TakeGlBack();
        return first;
    }

    private static void Draw(ScenePainter painter, Camera camera, bool isMain)
    {
        var target = camera.Target;
        if (target is { IsAlive: false })
            return;

        camera.TellBegins();
        painter.Take(camera.Shot with { IsMain = isMain }, Air, target?.GetCanvas(painter.Card));
        camera.TellEnded();
    }

    private static void Begin(ScenePainter painter, Camera camera)
    {
        var shining = lamps.Value;
        shining.Clear();
        if (Air.TownLights > 0)
        {
            var lights = Light.Working;
            for (int i = 0; i < lights.Count; i++)
            {
                if (lights[i].Brightness > 0)
                    shining.Add(lights[i].Lamp);
            }
        }

        var shot = camera.Shot;
        float height = Air.TownLights > 0 || Air.Wetness > 0 ? ground.Value.Below(shot.View.Eye) : 0;
        painter.BeginFrame(shot, Air, Quality.Current, CollectionsMarshal.AsSpan(shining), height, Clock.Now);
    }

    private static Surroundings Air => Scenes.Active.Surroundings ?? plainDay.Value;

    private static ScenePainter? FindPainter()
    {
        if (painter.Value == null && GameWindow.Current is { } window)
            painter.Value = new ScenePainter(window.Gl, sights.Value);

        return painter.Value;
    }

    /// <summary>The camera that fills most pixels: shadows and lamps are made for it, and others take what falls to them.</summary>
    private static Camera? FindMost(IReadOnlyList<Camera> cameras)
    {
        Camera? most = null;
        float area = 0;
        for (int i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            var size = camera.PixelSize;
            float covered = size.X * size.Y * (camera.Clearing == Clearing.Sky ? 1 : 0.5f) * (camera.Flat ? 0.1f : 1);
            if (covered > area)
                (most, area) = (camera, covered);
        }

        return most;
    }

    private static bool CoversWindow(IReadOnlyList<Camera> cameras)
    {
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i] is { Target: null, Clearing: Clearing.Sky or Clearing.Color } camera && camera.Viewport == new Rect(0, 0, 1, 1))
                return true;
        }

        return false;
    }
}
