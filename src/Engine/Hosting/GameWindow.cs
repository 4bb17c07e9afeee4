using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kerbline.Engine.Hosting;

/// <summary>
/// A window with an OpenGL 3.3 context that the 3D picture and the interface share; also one out of sight, for pictures without
/// a screen.
/// </summary>
internal sealed unsafe class GameWindow : IDisposable
{
    private const string NoOpenGl = "This computer offers no OpenGL 3.3: install its graphics driver";

    private SDL_GLContextState* context;
    private GL? gl;
    private GRContext? skia;

    private GameWindow(bool visible) => IsVisible = visible;

    /// <summary>The window of the present run; null when it draws nothing.</summary>
    public static GameWindow? Current { get => current.Value; private set => current.Value = value; }

    /// <summary>Null when there is no way to show a picture; the problem is one sentence for the player.</summary>
    /// <param name="visible">False: no screen is needed.</param>
    public static GameWindow? Open(HostOptions options, bool visible, out string problem)
    {
        if (Current != null)
            throw new InvalidOperationException("This run has a window already.");

        var window = new GameWindow(visible);
        problem = window.Begin(options);
        if (problem != "")
        {
            window.Dispose();
            return null;
        }

        window.Measure();
        window.TakeGlBack();
        return Current = window;
    }

    public GL Gl => gl ?? throw new ObjectDisposedException(nameof(GameWindow));

    public GRContext Skia => skia ?? throw new ObjectDisposedException(nameof(GameWindow));

    /// <summary>False: it is out of sight, and no player sits before it.</summary>
    public bool IsVisible { get; }

    public bool FillsScreen => (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    /// <summary>The library's own window.</summary>
    public SDL_Window* Handle { get; private set; }

    /// <summary>Of the drawable area. At least 1 each, also while the window is resized to nothing.</summary>
    public int PixelWidth { get; private set; } = 1;

    public int PixelHeight { get; private set; } = 1;

    /// <summary>Asks the system for the present size. The size stays the same between two calls, so a frame has only one.</summary>
    public void Measure()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(Handle, &width, &height))
            return;

        PixelWidth = Math.Max(1, width);
        PixelHeight = Math.Max(1, height);
    }

    /// <summary>In pixels. Visible windows get there some time later, and the system may refuse.</summary>
    public void Resize(int width, int height)
    {
        if (IsVisible)
        {
            float density = Math.Max(0.1f, SDL_GetWindowPixelDensity(Handle));
            SDL_SetWindowSize(Handle, (int)MathF.Round(width / density), (int)MathF.Round(height / density));
            return;
        }

        // A surface out of sight keeps its first size: take a new one and move the context there.
        var former = Handle;
        var next = SDL_CreateWindow("", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (next == null)
            throw new IOException($"No picture of {width} x {height} pixels can be made: {SDL_GetError()}");

        Handle = next;
        SDL_GL_MakeCurrent(next, context);
        SDL_DestroyWindow(former);
        Measure();
    }

    /// <summary>Puts the state of OpenGL back to what the 3D picture expects, after the interface library has drawn.</summary>
    public void TakeGlBack()
    {
        var gl = Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)PixelWidth, (uint)PixelHeight);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.StencilMask(0xff);
        gl.DepthMask(true); // else the next clear of the depth does nothing
        gl.ColorMask(true, true, true, true);
        for (uint unit = 0; unit < 16; unit++)
            gl.BindSampler(unit, 0); // one left behind would overrule the filters of our textures

        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindVertexArray(0);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, 0);
        gl.UseProgram(0);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
    }

    /// <summary>Shows what was drawn.</summary>
    public void Swap() => SDL_GL_SwapWindow(Handle);

    public void Dispose()
    {
        if (Current == this)
            Current = null;

        skia?.AbandonContext(releaseResources: true); // what still holds a picture on the card may go later, without a context
        skia?.Dispose();
        skia = null;
        gl?.Dispose();
        gl = null;
        Close();
    }

    private string Begin(HostOptions options)
    {
        string problem = "";
        foreach (var way in Ways())
        {
            problem = Try(options, way);
            if (problem == "")
                return "";

            Close();
        }

        return problem;
    }

    /// <summary>Settings of the library, in the order of trying. The first that shows a picture is taken.</summary>
    private IEnumerable<(string Driver, string Egl)> Ways()
    {
        if (!IsVisible && OperatingSystem.IsLinux())
            return [("offscreen", "0")];

        // A display may speak only one of the two ways to OpenGL.
        return OperatingSystem.IsLinux() ? [("", "0"), ("", "1")] : [("", "0")];
    }

    private string Try(HostOptions options, (string Driver, string Egl) way)
    {
        if (OperatingSystem.IsLinux())
            KeepDisplayErrorsQuiet();

        SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, way.Egl);
        if (way.Driver != "")
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, way.Driver, SDL_HintPriority.SDL_HINT_OVERRIDE);

        bool started = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        if (way.Driver != "")
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER); // a later window may want a screen again

        if (!started)
            return IsVisible
                ? $"No screen found: start the game inside a desktop session. ({SDL_GetError()})"
                : $"{NoOpenGl}. ({SDL_GetError()})";

        SDL_GL_ResetAttributes();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        float letters = IsVisible ? Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay())) : 1;
        Handle = SDL_CreateWindow(options.Title, (int)(options.Width * letters), (int)(options.Height * letters), Flags(options));
        if (Handle != null && IsVisible && !options.FullScreen)
            KeepOnDesktop();

        context = Handle == null ? null : SDL_GL_CreateContext(Handle);
        if (context == null)
            return $"{NoOpenGl}{(OperatingSystem.IsLinux() ? " (on Debian: libgl1 libegl1 libgl1-mesa-dri)" : "")}. ({SDL_GetError()})";

        SDL_GL_SetSwapInterval(IsVisible ? 1 : 0); // some drivers cannot, and some only say that they do
        gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        // The system names functions for EGL also where there is none; calling them ends the process.
        var functions = GRGlInterface.CreateOpenGl(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        skia = functions == null ? null : GRContext.CreateGl(functions);
        return skia != null ? "" : $"{NoOpenGl}. ({gl.GetStringS(StringName.Version)} cannot draw the interface)";
    }

    private SDL_WindowFlags Flags(HostOptions options)
    {
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL;
        if (!IsVisible)
            return flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

        flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        return options.FullScreen ? flags | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : flags;
    }

    /// <summary>A window with its frame fits beside the desktop's own bars, or its lowest buttons lie under them.</summary>
    private void KeepOnDesktop()
    {
        SDL_Rect free;
        int top, left, bottom, right, width, height;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Handle), &free) || !SDL_GetWindowSize(Handle, &width, &height))
            return;

        SDL_GetWindowBordersSize(Handle, &top, &left, &bottom, &right); // 0 where it has none
        var room = new Vector2(free.w - left - right, free.h - top - bottom);
        float share = MathF.Min(room.X / width, room.Y / height);
        if (share is >= 1 or <= 0)
            return;

        (width, height) = ((int)(width * share), (int)(height * share));
        SDL_SetWindowSize(Handle, width, height);
        SDL_SetWindowPosition(Handle, free.x + left + ((int)room.X - width) / 2, free.y + top + ((int)room.Y - height) / 2);
    }

    private void Close()
    {
        if (context != null)
            SDL_GL_DestroyContext(context);

        if (Handle != null)
            SDL_DestroyWindow(Handle);

        context = null;
        Handle = null;
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Without this, a display that lacks OpenGL ends the process before we can say what is wrong.</summary>
    private static void KeepDisplayErrorsQuiet()
    {
        try
        {
            XSetErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // No X11 here, so no errors of it either.
        }
    }

    [DllImport("libX11.so.6")]
    private static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    private static readonly PerRun<GameWindow?> current = new();
}
