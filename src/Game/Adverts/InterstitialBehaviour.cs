using Kerbline.Contracts;
using Kerbline.Plugins.Social;
using OBRIN;
using PluginAgents;
using PluginAgents.TarvoAsyncMultiplayer;
using PM;
using TarvoStore;
using Velmorin;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace VirovovIror.Advertisement;

/// <summary>
/// The moments between two things at which an advert could come. Players get one a day, about this very game and on the way back to the menu:
/// nothing ever comes between them and a drive, the garage or others, and nothing covers what they have just won; who has hardly driven is spared.
/// The trial has all, by its configuration. Who has no rank yet is spared in any case.
/// </summary>
[InitializeAfterModules(typeof(IStateModule), typeof(IUIModule), typeof(Velmorin.Advertisements.IAdvertsModule))]
public sealed class InterstitialBehaviour : CoreModule
{
    private const string gameStart = "gameStart", backToMainMenu = "backToMainMenu", pause = "pause", gameOver = "gameOver",
        crosspromo = "crosspromo", eventEnd = "multiplayer_interstitial", initState = "init";

    /// <summary>The menu tells the player how a duel or the league has ended, or what he has won meanwhile, and that is what he wants to see.</summary>
    private bool isNewsDue;

    /// <summary>Keys of all of them.</summary>
    public static IReadOnlyList<string> Places { get; } = Array.AsReadOnly([gameStart, backToMainMenu, pause, gameOver, crosspromo, eventEnd]);

    private static bool AreWanted => PluginManagerUtil.GetRemoteParamBool("ENABLE_INTERESTITIALS", false)
        && Core.Store.GetCurrencyCount(StoreKeys.Rank) != 0 && (AreEverywhere || IOwnThings.Current?.AreWelcome != false);

    protected override void Initialize()
    {
        if (Core.Adverts.DisplayRestrictions.IsLocked)
            return;

        Core.States.ActiveStateChanged += HandleState;
        Core.UI.WindowShown += HandleWindow;
        Core.UI.WindowHidden += HandleHiddenWindow;
        GameManager.InstanceInit += InitGameManager;
        TarvoAsyncMultiplayerManager.ChallengeFinished += ExpectResult;
        TrophyCabinet.Won += ExpectTrophy;
    }

    protected override void Deinitialize()
    {
        Core.States.ActiveStateChanged -= HandleState;
        Core.UI.WindowShown -= HandleWindow;
        Core.UI.WindowHidden -= HandleHiddenWindow;
        GameManager.InstanceInit -= InitGameManager;
        TarvoAsyncMultiplayerManager.ChallengeFinished -= ExpectResult;
        TrophyCabinet.Won -= ExpectTrophy;
    }

    /// <summary>Also over news, before the garage, and for newcomers.</summary>
    private static bool AreEverywhere => PluginManagerUtil.GetRemoteParamBool("ADS_ON_EACH_WAY_BACK", false);

    private static bool IsStartWanted => Prefs.GetText("PM_CP_START_ON", "FALSE") == "TRUE";

    private static void InitGameManager() => GameManager.Instance?.GameFinished += HandleGameFinished;

    private void ExpectResult(Run? run) => isNewsDue = true;

    private void ExpectTrophy(string id) => isNewsDue = true;

    private void HandleState(IState? previous, IState? current)
    {
        if (current?.Key != StateKeys.Menu)
            return;

        if (previous?.Key == initState && IsStartWanted && !PMCrossPromoMechanism.IsFirstWaiting)
            Show(gameStart);
        else if (previous?.Key == StateKeys.Gameplay && (AreEverywhere || !isNewsDue && RewardManager.Rewards.Count == 0
            && !LevelUpManager.IsCollectedLevelUpAvailable() && !MenuState.showGarage && !MenuState.showMultiplayerLobby))
            Show(backToMainMenu);

        isNewsDue = false;
    }

    private static void HandleWindow(IWindow window)
    {
        if (window.Key != WindowKeys.Pause)
            return;

        Show(pause);
        LoadForWayBack();
    }

    /// <summary>After the results of an event, unless the player leaves the match with them.</summary>
    private static void HandleHiddenWindow(IWindow window)
    {
        if (window.Key == WindowKeys.EventEnd && MultiplayerModule.gameStarted && Core.States.Active?.Key == StateKeys.Gameplay
            && PluginManagerUtil.GetRemoteParamBool(RemoteParamName.ENABLE_MULTIPLAYER_INTERSTITIAL, true))
            Show(eventEnd);
    }

    /// <summary>After levels that the configuration names, in ascending order.</summary>
    private static void HandleGameFinished()
    {
        LoadForWayBack();
        int level = (GameManager.Instance?.LevelIndex ?? -1) + 1;
        int[] due = PluginManagerUtil.GetRemoteParamIntArray("SUCCESS_LEVELS_CROSS_PROMO") ?? [];
        if (GameplaySettings.GameplayType.Value != GameplayType.SinglePlayer || !due.TakeWhile(number => number <= level).Contains(level))
            return;

        if (GameManager.Instance!.GameResult == GameResult.Failed)
            Show(gameOver);
        else if (GameplaySettings.MissionPack.Value is { IsTutorial: false })
            Show(crosspromo);
    }

    private static void Show(string place)
    {
        if (!AreWanted)
            return;

        Load(place);
        Core.Adverts.Interstitials.Show(place, onlyLoaded: true);
    }

    private static void LoadForWayBack()
    {
        if (AreEverywhere && AreWanted)
            Load(backToMainMenu);
    }

    private static void Load(string place)
    {
        string variant = place.ToUpperInvariant();
        if (!PluginManager.IsAdCached(variant))
            PluginManager.CacheAdWithVariant(variant);
    }
}
