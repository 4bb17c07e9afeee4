using System.Globalization;
using GameStateRecording;
using PluginAgents;
using Velmorin;
using Velmorin.States;
using VirovovIror.GameConfiguration;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.Waypoints;
using Values = System.Collections.Generic.Dictionary<string, string>;

namespace VirovovIror.Statistics;

/// <summary>
/// Tells how the game is played, for whoever may be told: levels begun, lost and won, tries and rewinds, purchases, videos and visits of
/// menus. Keeps nothing itself.
/// </summary>
public class StatsTrackingController : CoreModule
{
    private const string crashVideoAdKey = "crash", storeMenuName = WindowKeys.Shop, gameModeMenuName = "GameMode";
    private const string levelIndex = "LevelIndex";

    private Values levelData = [];
    private CurrentLevelData? currentLevelData;
    private GameStateRecorder? recorder;
    private bool isBeginning;

    protected override void Initialize()
    {
        GameManager.InstanceInit += HandleLevelManager;
        Core.States.ActiveStateWillChange += HandleStateWillChange;
        Core.UI.WindowWillShow += HandleWindowWillShow;
        Core.UI.WindowShown += HandleWindowShown;
        Core.UI.ButtonClicked += HandleButton;
        LevelScoreDataManager.Instance.LevelUnlocked += HandleLevelUnlocked;
        Core.Store.ItemPurchasePopupOpened += item => SendInApp(ActivityEvent.STORE_POPUP_OPENED, item);
        Core.Store.ItemPurchaseStart += item => SendInApp(ActivityEvent.PURCHASE_STARTED, item);
        Core.Store.ItemPurchaseSuccess += item => SendInApp(ActivityEvent.PURCHASE_FINISHED, item);
        Core.Adverts.MoreGames.WillShow += HandleMoreGames;
        Core.Adverts.Videos.PlaybackWillStart += HandleVideoStart;
        Core.Adverts.Videos.PlaybackFinished += key => SendInApp(ActivityEvent.VIDEO_AD_SUCCESS, key);
        Core.Adverts.Videos.PlaybackFailed += key => SendInApp(ActivityEvent.VIDEO_AD_FAIL, key);
        Core.Adverts.Videos.PlaybackCancelled += key => SendInApp(ActivityEvent.VIDEO_AD_CANCEL, key);
        SocialAgent.OpeningSharePanel += HandleShare;
        SocialAgent.OpeningRateThisApp += HandleRating;
        Core.Plugins.Social.Rating.RatingPopupOpened += HandleRating;
    }

    /// <summary>The other modules end with it.</summary>
    protected override void Deinitialize()
    {
        GameManager.InstanceInit -= HandleLevelManager;
        LevelScoreDataManager.Instance.LevelUnlocked -= HandleLevelUnlocked;
        SocialAgent.OpeningSharePanel -= HandleShare;
        SocialAgent.OpeningRateThisApp -= HandleRating;
    }

    private static GameManager? Level => GameManager.Instance;

    private static string PackName => GameplaySettings.MissionPack.Value?.PackName ?? "";

    private static string MissionName => GameplaySettings.Mission.Value?.missionName ?? "";

    private static string? TopWindow => Core.UI.GetTopHistoryWindow()?.Key;

    /// <summary>Questions and offers lie on top of it.</summary>
    private static string? PageBelow(IWindow? shown) => Core.UI.GetWindowsHistory().FindLast(page => page != shown && page is not ModalWindow)?.Key;

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);

    private static string ShownLevelIndex => Number((Level?.LevelIndex ?? 0) + 1);

    // Sending

    private static void Send(ActivityEvent activity)
    {
        Log.InfoFormat("Log Event '{0}'", activity);
        Core.Plugins.Tracking.LogEvent($"{activity}");
    }

    private static void Send(ActivityEvent activity, Values values) => Core.Plugins.Tracking.LogEvent($"{activity}", values);

    /// <param name="activity">The first half of the name.</param>
    /// <param name="key">A video or a store item.</param>
    private static void SendInApp(ActivityEvent activity, string key)
    {
        var top = Core.UI.GetTopHistoryWindow();
        string window = top == null ? "NONE" : top is ModalWindow ? "Popup_" + top.Key : top.Key;
        Core.Plugins.Tracking.LogEvent(
            $"{activity}_{key}".ToUpperInvariant(), new Values { ["MenuWindow"] = $"{Core.States.Active?.Key}_{window}" });
    }

    private static void SendFromMenuOrEnd(ActivityEvent inMenu, ActivityEvent atEnd)
    {
        if (Core.States.Active?.Key == StateKeys.Menu)
            Send(inMenu);

        SendFromEnd(atEnd);
    }

    private static void SendFromEnd(ActivityEvent activity)
    {
        if (Level is { GameState: GameState.EndGameScreen })
            Send(activity, new Values { [levelIndex] = ShownLevelIndex });
    }

    // The level

    private void HandleLevelManager()
    {
        if (Level is not { } level)
            return;

        DescribeLevel();
        level.LevelPreload += DescribeLevel; // one manager plays many missions
        level.GameStarted += HandleStart;
        level.GameRestart += HandleRestart;
        level.GameFinished += HandleFinish;
        level.LevelLoaded += HandleLoaded;
    }

    private void DescribeLevel() => levelData = new Values
    {
        ["GameMode"] = PackName,
        ["GameDifficulty"] = GameplaySettings.Difficulty.Value ?? "null",
        ["Vehicle"] = GameplaySettings.VehicleId.Value ?? "",
        ["Level"] = FindNumber(),
        ["GameMode_Level"] = $"{PackName}_{MissionName}"
    };

    /// <summary>Counted through all packs; the mission's name when there is no number in it.</summary>
    private static string FindNumber()
    {
        int before = GameConfigDataManager.Instance.Config.GameModeOrder.TakeWhile(mode => mode != PackName)
            .Sum(mode => LevelDataManager.Instance.GetLevelList(mode).Length);
        return LevelNumbers.Find(MissionName) is { } number ? Number(before + number) : MissionName;
    }

    private void HandleStart()
    {
        if (!isBeginning)
            return; // a match starts twice

        isBeginning = false;
        Send(ActivityEvent.STARTED, levelData);
    }

    private void HandleRestart()
    {
        Send(ActivityEvent.RESTARTED, levelData);
        SendFromEnd(ActivityEvent.END_SCREEN_RETRY_LEVEL);
        if (currentLevelData != null)
            currentLevelData.restartCounter++;
    }

    private void HandleFinish()
    {
        bool isLost = Level?.GameResult == GameResult.Failed;
        Send(isLost ? ActivityEvent.CRASHED : ActivityEvent.FINISHED, levelData);
        if (isLost)
            SendWhereItFailed();

        if (currentLevelData is not { wasFinished: false } attempt || Level?.GameResult != GameResult.Finished)
            return;

        Send(ActivityEvent.TRIES_FINISHED_LEVEL, new Values { [levelIndex] = ShownLevelIndex, ["triesCount"] = Number(attempt.restartCounter) });
        Send(ActivityEvent.REWINDS_USED_LEVEL, new Values { [levelIndex] = ShownLevelIndex, ["rewindCount"] = Number(attempt.rewindCounter) });
        attempt.wasFinished = true;
    }

    private static void SendWhereItFailed()
    {
        if (WaypointManager.Instance is not { Waypoints.Count: > 0 and var count } route)
            return;

        var quarter = ((float)route.ActiveWaypointIndex / count) switch
        {
            <= 0.25f => ActivityEvent.FAILED_IN_FIRST_QUARTER_LEVEL,
            <= 0.5f => ActivityEvent.FAILED_IN_SECOND_QUARTER_LEVEL,
            <= 0.75f => ActivityEvent.FAILED_IN_THIRD_QUARTER_LEVEL,
            _ => ActivityEvent.FAILED_IN_FOURTH_QUARTER_LEVEL
        };
        Send(quarter, new Values { [levelIndex] = ShownLevelIndex });
    }

    private void HandleLoaded()
    {
        isBeginning = true;
        if (GameStateRecorder.Instance is { } found && found != recorder)
        {
            recorder = found;
            found.StateChanged += CountRewind;
        }

        if (currentLevelData is { } known)
        {
            Log.InfoFormat("Curr lvl Data = {0}, {1}", known.levelName, known.gameMode);
            if (known.levelName == MissionName && known.gameMode == PackName)
                return; // begun anew

            Send(ActivityEvent.TRIES_SKIPPED_LEVEL, new Values { [levelIndex] = ShownLevelIndex, ["triesCount"] = Number(known.restartCounter + 1) });
            SendWhereItFailed();
        }

        currentLevelData = new CurrentLevelData
        {
            levelName = MissionName,
            gameMode = PackName,
            wasFinished = Level?.CurrentScoreData is { StarCount: > 0 }
        };
    }

    private void CountRewind(GameStateRecorder.RecorderState state)
    {
        if (state == GameStateRecorder.RecorderState.Rewinding && currentLevelData != null)
            currentLevelData.rewindCounter++;
    }

    private void HandleLevelUnlocked(string levelGroup, string difficulty, string vehicleType, int index)
    {
        ActivityEvent? way = PageBelow(null) switch
        {
            WindowKeys.Levels => ActivityEvent.VIDEO_AD_UNLOCK,
            WindowKeys.EndScreen => ActivityEvent.VIDEO_AD_SKIP_LEVEL,
            _ => null
        };
        if (way != null)
            Send(way.Value, levelData);
    }

    // States, windows, adverts

    /// <summary>A sub-state lies above the level, which goes on.</summary>
    private void HandleStateWillChange(IState? from, IState? to)
    {
        if (from is ISubState || to is ISubState)
            return;

        if (from?.Key == StateKeys.Gameplay && to?.Key == StateKeys.Menu)
        {
            bool isWon = Level is { GameState: GameState.EndGameScreen, GameResult: GameResult.Finished };
            Send(isWon ? ActivityEvent.BACK_TO_MAIN_MENU_SUCCESS_LEVEL : ActivityEvent.BACK_TO_MAIN_MENU_FAIL_LEVEL,
                new Values { ["LevelNumber"] = ShownLevelIndex });
        }

        if (currentLevelData is { wasFinished: false } attempt)
        {
            Send(ActivityEvent.TRIES_SKIPPED_LEVEL, new Values { [levelIndex] = ShownLevelIndex, ["TriesCount"] = Number(attempt.restartCounter) });
            SendWhereItFailed();
        }

        currentLevelData = null;
    }

    private void HandleWindowWillShow(IWindow window)
    {
        if (window.Key == gameModeMenuName && Core.States.Active?.Key == StateKeys.Gameplay)
            Send(ActivityEvent.RESTART_GAME_MODE_OPENED, levelData);
    }

    private static void HandleWindowShown(IWindow window)
    {
        string? page = PageBelow(window);
        if (window.Key == WindowKeys.UnlockLevel && UnlockLevel.Instance is { } offer && page is WindowKeys.Levels or WindowKeys.EndScreen)
        {
            var way = page == WindowKeys.Levels ? ActivityEvent.UNLOCK_FOR_FREE_LEVEL : ActivityEvent.END_SCREEN_NEXT_LEVEL;
            Send(way, new Values { ["LevelID"] = Number(offer.levelID) });
        }

        string? state = Core.States.Active?.Key;
        if (state == StateKeys.Menu && window.Key == WindowKeys.Settings)
            Send(ActivityEvent.MAIN_MENU_OPTIONS);
        else if (state == StateKeys.Menu && window.Key == storeMenuName)
            Send(ActivityEvent.MAIN_MENU_STORE);
        else if (state == StateKeys.Gameplay && window.Key == storeMenuName && page == WindowKeys.EndScreen)
            Send(ActivityEvent.END_SCREEN_STORE_LEVEL, new Values { [levelIndex] = ShownLevelIndex });
    }

    private static void HandleButton(string id) =>
        Core.Plugins.Tracking.LogEvent("BUTTON_CLICKED", new Values { ["Button"] = id, ["MenuWindow"] = $"{Core.States.Active?.Key}_{TopWindow ?? "NONE"}" });

    private static void HandleShare() => SendFromMenuOrEnd(ActivityEvent.MAIN_MENU_SHARE, ActivityEvent.END_SCREEN_SHARE_LEVEL);

    private static void HandleRating() => SendFromMenuOrEnd(ActivityEvent.MAIN_MENU_RATE_ME, ActivityEvent.END_SCREEN_RATE_ME_LEVEL);

    private static void HandleMoreGames()
    {
        Send(ActivityEvent.MORE_GAMES, new Values { ["menu"] = TopWindow ?? "" });
        SendFromEnd(ActivityEvent.END_SCREEN_MORE_GAMES_LEVEL);
    }

    private void HandleVideoStart(string key)
    {
        if (Level is { GameState: GameState.CheckingContinue })
            Send(ActivityEvent.VIDEO_AD_CRASH, levelData);

        SendInApp(ActivityEvent.VIDEO_AD_REQUESTED, key);
        if (key == crashVideoAdKey && Level != null)
            Send(ActivityEvent.VIDEO_AD_CONTINUE, levelData);
    }
}
