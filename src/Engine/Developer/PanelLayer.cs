using Kerbline.Engine.Hosting;
using ImGuiNET;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Developer;

/// <summary>Leads the library of the panels: hands it the player's input, and lets each open panel write its content.</summary>
internal sealed unsafe class PanelLayer
{
    private readonly nint context = ImGui.CreateContext();
    private readonly DrawnTools tools = new();
    private PanelRenderer? renderer;

    private PanelLayer()
    {
        var io = ImGui.GetIO();
        io.BackendFlags |= ImGuiBackendFlags.RendererHasVtxOffset;
        io.NativePtr->IniFilename = null; // it would leave a file in the folder where the game was started
        Host.Here.Ended += () => ImGui.DestroyContext(context);
    }

    public bool WantsText => ImGui.GetIO().WantTextInput;

    /// <summary>Null where the library is missing; it does not exist for every system.</summary>
    public static PanelLayer? Open()
    {
        try
        {
            return new PanelLayer();
        }
        catch (Exception error) when (error is DllNotFoundException or BadImageFormatException)
        {
            Journal.Warning($"There are no developer panels here: {error.Message}");
            return null;
        }
    }

    public void Draw(GameWindow window, List<DeveloperPanel> panels)
    {
        renderer ??= new PanelRenderer(window.Gl);
        float density = window.IsVisible ? Math.Max(0.1f, SDL_GetWindowPixelDensity(window.Handle)) : 1;
        var io = ImGui.GetIO();
        io.DisplaySize = new Vector2(window.PixelWidth, window.PixelHeight) / density;
        io.DisplayFramebufferScale = new Vector2(density);
        io.DeltaTime = Math.Max(Clock.RealDelta, 1e-5f);

        ImGui.NewFrame();
        DrawMenu(panels);
        for (int index = 0; index < panels.Count; index++)
        {
            if (panels[index].IsOpen)
                Draw(panels[index]);
        }

        ImGui.Render();
        renderer.Draw(ImGui.GetDrawData(), window);
        window.TakeGlBack();
    }

    public bool Takes(in SDL_Event what)
    {
        var io = ImGui.GetIO();
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                io.AddMousePosEvent(what.motion.x, what.motion.y);
                return io.WantCaptureMouse;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (PanelKeys.Of(what.button.Button) is { } button)
                    io.AddMouseButtonEvent(button, what.button.down);

                // A button that went down in the game must come up there, too.
                return io.WantCaptureMouse && what.button.down;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                io.AddMouseWheelEvent(what.wheel.x, what.wheel.y);
                return io.WantCaptureMouse;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                io.AddInputCharactersUTF8(what.text.GetText());
                return io.WantTextInput;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                io.AddKeyEvent(ImGuiKey.ModCtrl, (what.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0);
                io.AddKeyEvent(ImGuiKey.ModShift, (what.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                io.AddKeyEvent(PanelKeys.Of(what.key.key), what.key.down);
                return io.WantCaptureKeyboard && what.key.down;
            default:
                return false;
        }
    }

    private static void DrawMenu(List<DeveloperPanel> panels)
    {
        if (!ImGui.BeginMainMenuBar())
            return;

        for (int index = 0; index < panels.Count; index++)
        {
            if (ImGui.MenuItem(panels[index].Title, "", panels[index].IsOpen))
                panels[index].IsOpen = !panels[index].IsOpen;
        }

        ImGui.EndMainMenuBar();
    }

    private void Draw(DeveloperPanel panel)
    {
        bool isOpen = true;
        ImGui.SetNextWindowSize(new Vector2(360, 420), ImGuiCond.FirstUseEver);
        if (ImGui.Begin(panel.Title, ref isOpen))
        {
            Guard.Run(() => panel.Draw(tools));
            tools.EndAll();
        }

        ImGui.End();
        panel.IsOpen &= isOpen;
    }
}
