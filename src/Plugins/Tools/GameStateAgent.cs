using Velmorin.Plugins;
using Velmorin.States;
using Velmorin.UI;

namespace PluginAgents;

/// <summary>Tells the outside layer whether the player drives, looks round in menus, or stands in a shop.</summary>
public static class GameStateAgent
{
    private const string gameplayStateName = "gameplay", menuStateName = "menu", initStateName = "init";
    private const string endGameWindowName = "EndScreenWindow";
    private static readonly IReadOnlyList<string> shops = Array.AsReadOnly(["CoinsStore", "Store", "CoinPacks"]);

    /// <summary>Once, when the framework has started.</summary>
    public static void Init()
    {
        Core.States.ActiveStateWillChange += Follow;
        Core.States.ActiveStateChanged += Follow;
        Core.UI.WindowShown += OnWindowShown;
        Core.UI.WindowWillHide += OnWindowWillHide;
        SetGameStateAccordingToScene(Core.States.Active?.Key);
    }

    private static void Follow(IState? from, IState? to)
    {
        if (from is not ISubState && to is not ISubState)
            SetGameStateAccordingToScene(to?.Key);
    }

    private static void SetGameStateAccordingToScene(string? state)
    {
        if (state == gameplayStateName)
            Core.Plugins.SetGameState(GameState.Gameplay);
        else if (state is menuStateName or initStateName)
            Core.Plugins.SetGameState(GameState.MainMenu);
    }

    private static void OnWindowShown(IWindow window)
    {
        if (shops.Contains(window.Key))
            Core.Plugins.SetGameState(GameState.Store);
        else if (window.Key == endGameWindowName)
            Core.Plugins.SetGameState(GameState.MainMenu);
    }

    /// <summary>Another screen lies on top: nobody drives. While a window hides it may still be the top one itself.</summary>
    private static bool IsCovered(IWindow window) =>
        Core.UI.GetTopHistoryWindow() is { } top && top != window && top != Core.UI.DefinedWindows.LoadingWindow;

    private static void OnWindowWillHide(IWindow window)
    {
        if (shops.Contains(window.Key))
            SetGameStateAccordingToScene(Core.UI.GetWindow(endGameWindowName) is { IsVisible: true } ? menuStateName : Core.States.Active?.Key);
        else if (window.Key == endGameWindowName && !IsCovered(window))
            SetGameStateAccordingToScene(Core.States.Active?.Key);
    }
}
