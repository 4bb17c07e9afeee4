using ImGuiNET;
using Kerbline.Engine.Hosting;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Developer;

/// <summary>Leads the library of the panels: hands it the player's input, and lets each open panel write its content.</summary>
internal sealed unsafe class PanelLayer
{
    private readonly nint context = ImGui.CreateContext();
    private readonly DrawnTools tools = new();

    /// <summary>Where the bar and the panels lie: in a slow frame a click comes before the library knows where the mouse is.</summary>
    private readonly List<Rect> covered = [];
    private PanelRenderer? renderer;

    /// <summary>Units of the panels, whose letters are as large as the desktop's, for one unit of the window.</summary>
    private float share = 1;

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
        float scale = window.IsVisible ? Math.Max(0.1f, SDL_GetWindowDisplayScale(window.Handle)) : 1;
        share = window.IsVisible ? SDL_GetWindowPixelDensity(window.Handle) / scale : 1;
        var io = ImGui.GetIO();
        io.DisplaySize = new Vector2(window.PixelWidth, window.PixelHeight) / scale;
        io.DisplayFramebufferScale = new Vector2(scale);
        io.DeltaTime = Math.Max(Clock.RealDelta, 1e-5f);

        covered.Clear();
        ImGui.NewFrame();
        DrawMenu(panels);
        for (int index = 0; index < panels.Count; index++)
        {
            if (panels[index] is { IsOpen: true, IsAside: false })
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
                io.AddMousePosEvent(what.motion.x * share, what.motion.y * share);
                return io.WantCaptureMouse || Covers(what.motion.x, what.motion.y);
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (PanelKeys.Of(what.button.Button) is { } button)
                    io.AddMouseButtonEvent(button, what.button.down);

                // A button that went down in the game must come up there, too.
                return what.button.down && (io.WantCaptureMouse || Covers(what.button.x, what.button.y));
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                io.AddMouseWheelEvent(what.wheel.x, what.wheel.y);
                return io.WantCaptureMouse;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                io.AddInputCharactersUTF8(what.text.GetText());
                return io.WantTextInput;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when what.key.key == SDL_Keycode.SDLK_ESCAPE && !io.WantTextInput:
                DeveloperPanels.Visible = false;
                return true;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                io.AddKeyEvent(ImGuiKey.ImGuiMod_Ctrl, (what.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0);
                io.AddKeyEvent(ImGuiKey.ImGuiMod_Shift, (what.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                io.AddKeyEvent(PanelKeys.Of(what.key.key), what.key.down);
                return io.WantCaptureKeyboard && what.key.down;
            default:
                return false;
        }
    }

    private bool Covers(float x, float y) => covered.Exists(place => place.Contains(new Vector2(x, y) * share));

    /// <summary>What has no room in the bar hangs below its last word.</summary>
    private void DrawMenu(List<DeveloperPanel> panels)
    {
        const string rest = "More";
        if (!ImGui.BeginMainMenuBar())
            return;

        CoverWindow();
        float gap = 2 * ImGui.GetStyle().ItemSpacing.X, end = ImGui.GetWindowWidth() - ImGui.CalcTextSize(rest).X - 2 * gap;
        bool isInRest = false;
        for (int index = 0; index < panels.Count; index++)
        {
            if (!isInRest && ImGui.GetCursorPosX() + ImGui.CalcTextSize(panels[index].Title).X + gap > end)
            {
                isInRest = ImGui.BeginMenu(rest);
                if (!isInRest)
                    break;
            }

            if (ImGui.MenuItem(panels[index].Title, "", panels[index].IsOpen))
                panels[index].IsOpen = !panels[index].IsOpen;
        }

        if (isInRest)
            ImGui.EndMenu();

        ImGui.EndMainMenuBar();
    }

    private void CoverWindow()
    {
        var (place, size) = (ImGui.GetWindowPos(), ImGui.GetWindowSize());
        covered.Add(new Rect(place.X, place.Y, size.X, size.Y));
    }

    private void Draw(DeveloperPanel panel)
    {
        bool isOpen = true;
        ImGui.SetNextWindowSize(new Vector2(360, 420), ImGuiCond.FirstUseEver);
        bool isUnfolded = ImGui.Begin(panel.Title, ref isOpen);
        CoverWindow();
        if (isUnfolded)
        {
            Guard.Run(() => panel.Draw(tools));
            tools.EndAll();
        }

        ImGui.End();
        panel.IsOpen &= isOpen;
    }
}
