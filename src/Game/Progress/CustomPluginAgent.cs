using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace PluginAgents;

/// <summary>
/// What the makers steer from outside: counts visits, can lead a new player straight into his first mission, and may promote something
/// after missions that they choose.
/// </summary>
public static class CustomPluginAgent
{
    private const string LastVisitKey = "lastActiveDate", PromotionKey = "crosspromo", LevelsKey = "SUCCESS_LEVELS_CROSS_PROMO";
    private const float HoursBetweenVisits = 8;
    private const int NoLevel = -1;

    /// <summary>Who comes back after some hours visits anew.</summary>
    public static int StartsCount
    {
        get => RemotePrefsAgent.GetInt(nameof(PrefNamesInt.RunsCount));
        set => RemotePrefsAgent.SetInt(nameof(PrefNamesInt.RunsCount), value);
    }

    /// <summary>It was decided once, whichever way.</summary>
    public static bool WasDirectLaunchExecuted
    {
        get => RemotePrefsAgent.GetInt(nameof(PrefNamesInt.WasMenuSkipped)) != 0;
        set => RemotePrefsAgent.SetInt(nameof(PrefNamesInt.WasMenuSkipped), value ? 1 : 0);
    }

    /// <summary>Once, when the framework has started.</summary>
    public static void Init()
    {
        Core.Plugins.System.BackFromBackground += CheckStartsCount;
        Core.States.ActiveStateChanged += OnStateChanged;
        Core.UI.WindowShown += OnWindowShown;
    }

    /// <summary>For a new player who wants to drive, not to read menus. Only the first call of an installation does anything.</summary>
    [EventMethod]
    public static void TryImmediateLaunch()
    {
        if (WasDirectLaunchExecuted)
            return;

        WasDirectLaunchExecuted = true;
        if (PluginManagerUtil.GetRemoteParamBool(RemoteParamName.FIRST_START_MENUS_SKIP, true))
            Core.BehaviourHost.StartTask(LoadFirstLevel());
    }

    private static void CheckStartsCount()
    {
        var now = Clock.Wall.GetLocalNow().DateTime;
        var last = Core.Data.GetProperty(LastVisitKey, DateTime.MinValue, Persistence.LocalName);
        if ((now - last.Value).TotalHours < HoursBetweenVisits)
            return;

        StartsCount++;
        last.Value = now;
    }

    private static void OnStateChanged(IState? from, IState? to) => lastLevelIndex.Value = NoLevel;

    private static IEnumerator<Wait> LoadFirstLevel()
    {
        string difficulty = GameplaySettings.Difficulty.Value ?? Difficulty.Normal;
        var pack = GameplaySettings.MissionPack.Value ?? MissionPacksConfigNode.Current.GetMissionPackByName(MissionPacksConfigNode.Licence);
        if (pack is not { Missions: { } missions })
            yield break;

        int open = LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, difficulty)
            .FindIndex(score => score.LevelState != LevelState.Locked);
        if (open < 0 || missions.ElementAtOrDefault(open) is not { } mission || !GameplaySettings.Choose(pack.PackName, mission.missionName))
            yield break;

        Core.UI.DefinedWindows.LoadingWindow.Show();
        yield return Wait.EndOfFrame;
        GameplaySettings.Difficulty.Value = difficulty;
        StateSwitch.To(StateKeys.Gameplay);
    }

    private static void OnWindowShown(IWindow window)
    {
        if (window.Key == WindowKeys.EndScreen)
            Core.BehaviourHost.InvokeAfterRealtime(TryPromote, 0);
    }

    /// <summary>Once for each chosen mission of each pack, and only after a success.</summary>
    private static void TryPromote()
    {
        if (Core.Adverts.DisplayRestrictions.IsLocked || GameManager.Instance is not { GameResult: GameResult.Finished } level
            || level.LevelIndex == lastLevelIndex.Value)
            return;

        lastLevelIndex.Value = level.LevelIndex;
        int number = level.LevelIndex + 1;
        string key = $"{PrefNamesInt.WasCrossPromoDisplayed}{GameplaySettings.MissionPack.Value?.PackName}{number}";
        if (PluginManagerUtil.GetRemoteParamIntArray(LevelsKey)?.Contains(number) != true || RemotePrefsAgent.GetInt(key) != 0)
            return;

        RemotePrefsAgent.SetInt(key, 1);
        Core.Adverts.Interstitials.Show(PromotionKey);
    }

    private static readonly PerRun<int> lastLevelIndex = new(() => NoLevel);
}
