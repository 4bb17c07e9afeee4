using Kerbline.Engine.Hosting;
using SDL;

namespace Kerbline.Engine.Developer;

/// <summary>All panels, with a menu to open them. They lie over everything and take the input that falls on them.</summary>
public static class DeveloperPanels
{
    /// <summary>False where the library for them is missing; panels then never open.</summary>
    public static bool AreAvailable => layer.Value != null;

    public static bool Visible { get => visible.Value; set => visible.Value = value; }

    public static void Add(DeveloperPanel panel) => panels.Value.Add(panel);

    public static void Remove(DeveloperPanel panel) => panels.Value.Remove(panel);

    public static IReadOnlyList<DeveloperPanel> All => panels.Value;

    /// <summary>Over everything else; nothing while no panel is open.</summary>
    internal static void Draw(GameWindow window)
    {
        DebugLines.Draw(window);
        Open?.Draw(window, panels.Value);
    }

    /// <summary>True when a panel wants this event, so that the game must not see it.</summary>
    internal static bool Takes(in SDL_Event what) => Open is { } open && open.Takes(what);

    /// <summary>The player writes into a field of a panel.</summary>
    internal static bool WantText => Open is { WantsText: true };

    /// <summary>None while something else covers the game, and gets the input.</summary>
    private static PanelLayer? Open => Visible && !Application.Presence.Modals.IsWanted ? layer.Value : null;

    private static readonly PerRun<bool> visible = new();
    private static readonly PerRun<List<DeveloperPanel>> panels = new(() => []);
    private static readonly PerRun<PanelLayer?> layer = new(PanelLayer.Open);
}
