using Silk.NET.OpenGL;
using SkiaSharp;

namespace Kerbline.Engine.Hosting;

/// <summary>
/// A window with an OpenGL 3.3 context that the 3D picture and the interface share; also one out of sight, for pictures without
/// a screen.
/// </summary>
internal sealed class GameWindow : IDisposable
{
    private GameWindow() { }

    /// <summary>The window of the present run; null when it draws nothing.</summary>
    public static GameWindow? Current { get => current.Value; private set => current.Value = value; }

    /// <summary>Null when there is no way to show a picture; the problem is one sentence for the player.</summary>
    /// <param name="visible">False: no screen is needed.</param>
    public static GameWindow? Open(HostOptions options, bool visible, out string problem) => throw new NotImplementedException();

    public GL Gl => throw new NotImplementedException();

    public GRContext Skia => throw new NotImplementedException();

    /// <summary>Of the drawable area. At least 1 each, also while the window is resized to nothing.</summary>
    public int PixelWidth => throw new NotImplementedException();

    public int PixelHeight => throw new NotImplementedException();

    /// <summary>Puts the state of OpenGL back to what the 3D picture expects, after the interface library has drawn.</summary>
    public void TakeGlBack() => throw new NotImplementedException();

    /// <summary>Shows what was drawn.</summary>
    public void Swap() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();

    private static readonly PerRun<GameWindow?> current = new();
}
