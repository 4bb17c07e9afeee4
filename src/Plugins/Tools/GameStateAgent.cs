using Velmorin.Plugins;
using Velmorin.States;
using Velmorin.UI;

namespace PluginAgents;

/// <summary>Tells the outside layer whether the player drives, looks round in menus, or stands in a shop.</summary>
public static class GameStateAgent
{
    private const string Gameplay = "gameplay", Menu = "menu", Begin = "init";
    private const string EndScreen = "EndScreenWindow";
    private static readonly IReadOnlyList<string> shops = Array.AsReadOnly(["CoinsStore", "Store"]);

    /// <summary>Once, when the framework has started.</summary>
    public static void Init()
    {
        Core.States.ActiveStateWillChange += Follow;
        Core.States.ActiveStateChanged += Follow;
        Core.UI.WindowShown += OnWindowShown;
        Core.UI.WindowWillHide += OnWindowWillHide;
        TellState(Core.States.Active?.Key);
    }

    private static void Follow(IState? from, IState? to)
    {
        if (from is not ISubState && to is not ISubState)
            TellState(to?.Key);
    }

    private static void TellState(string? state)
    {
        if (state == Gameplay)
            Core.Plugins.SetGameState(GameState.Gameplay);
        else if (state is Menu or Begin)
            Core.Plugins.SetGameState(GameState.MainMenu);
    }

    private static void OnWindowShown(IWindow window)
    {
        if (shops.Contains(window.Key))
            Core.Plugins.SetGameState(GameState.Store);
        else if (window.Key == EndScreen)
            Core.Plugins.SetGameState(GameState.MainMenu);
    }

    private static void OnWindowWillHide(IWindow window)
    {
        if (shops.Contains(window.Key) || window.Key == EndScreen)
            TellState(Core.States.Active?.Key);
    }
}
