using OBRIN;
using PluginAgents;
using TarvoStore;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Experience;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <content>
/// What the run has opened. Each step may show one window, and the next one follows when that is closed. The chain ends with the level.
/// </content>
public partial class EndScreenWindow
{
    private const string congratulations = "congratulations";

    /// <summary>A window will lie over the result by itself.</summary>
    internal bool HasMoreToShow => NewRanks > 0 && (IsLesson || Opened.Count > 0) || LevelUpManager.IsCollectedLevelUpAvailable() || HasCompletedMap;

    private bool HasCompletedMap => IsWon && IsFirstWin && GameplaySettings.MissionPack.Value is { HasTask: true } pack && IsCompleted(pack);

    /// <summary>First step: the first rank ends the lessons.</summary>
    public void CheckForLevelOne()
    {
        ExperienceModule.IsLicenceNew.Value = false;
        bool isLicence = IsLesson && NewRanks > 0 && Experience?.GetCurrentLevel() == 1
            && !Core.Store.IsItemPurchased(StoreKeys.Deluxe) && !Core.Store.IsItemPurchased(StoreKeys.AllSceneries);
        if (isLicence)
            skipTutorial?.Active = true;

        if (isLicence && ShowThen(Core.UI.GetWindow(WindowKeys.LevelOnePopup), window => window.Show(), CheckForNewRank))
            Congratulate();
        else
            CheckForNewRank();
    }

    /// <summary>Each is celebrated where it was earned.</summary>
    public void CheckForNewRank()
    {
        if (Level == null)
            return;

        if (!LevelUpManager.IsCollectedLevelUpAvailable()
            || !ShowThen(ScreenControl.GetWindow<ILevelUpWindow>(), static _ => Betting.ShowLevelUpPopup(), CheckForNewRank))
            CheckForMapCompleted();
    }

    public void CheckForMapCompleted()
    {
        if (Level == null)
            return;

        if (!HasCompletedMap || !ShowThen(Core.UI.GetWindow(WindowKeys.MapCompleted), window => window.Show(), CheckForGameCompleted))
            CheckForGameCompleted();
    }

    public void CheckForGameCompleted()
    {
        if (Level == null)
            return;

        bool isCompleted = IsWon && IsFirstWin && !IsFreeDrive && !MissionPacksConfigNode.Current.MissionPacks.Exists(pack => pack.IsGrowing)
            && MissionPacksConfigNode.Current.MissionPacks.Where(pack => pack.IsAvailableLesson || pack.IsTutorial).All(IsCompleted);
        if (!isCompleted || !ShowThen(Core.UI.GetWindow(WindowKeys.CongratulationsModal), window => window.Show(), CheckForNewVehicle))
            CheckForNewVehicle();
    }

    public void CheckForNewVehicle()
    {
        if (Level == null)
            return;

        var vehicle = NewRanks > 0
            ? ItemsGroup<VehicleInfo>.GetAllItems().FirstOrDefault(known => Opened.Any(item => item.ItemID == known.vehicleStoreItemKey))
            : null;
        if (vehicle?.DisplayNameKey is { } name
            && ShowThen(Core.UI.GetWindow<NewCarModal>(), window => window.Show(name, vehicle.id), CheckForRateMe))
            Congratulate();
        else
            CheckForRateMe();
    }

    /// <summary>Last step: a player who does well is asked what he thinks of the game. Whatever he answers, he is not asked again.</summary>
    public void CheckForRateMe()
    {
        if (Level == null || !IsWon || Score is not { StarCount: >= 2 } || Core.Plugins.Config.IsInReview()
            || !Core.Plugins.Social.Rating.IsAvailable() || !SocialIncentive.Rating.IsIncentiveAvailable.Value)
            return;

        int won = PropertyKeys.LessonsCompleted.Value;
        if (!ratemeAtLessons.Any(due => PropertyKeys.LastRatemeLesson.Value < due && due <= won))
            return;

        PropertyKeys.LastRatemeLesson.Value = won;
        Core.Plugins.Social.Rating.ShowRatePopup(static _ => PropertyKeys.LastRatemeLesson.Value = int.MaxValue);
    }

    /// <summary>Won runs at which that is; a second parameter wins over the first.</summary>
    private static int[] ratemeAtLessons =>
        PluginManagerUtil.GetRemoteParamIntArray($"{RemoteParamName.SUCCESS_LEVELS_RATE_POPUP}2")
        ?? PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.SUCCESS_LEVELS_RATE_POPUP, "5") ?? [];

    private static bool IsCompleted(MissionPack pack)
    {
        if (pack.IsGrowing)
            return false;

        var results = LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, GameplaySettings.Difficulty.Value ?? "");
        return results.Count > 0 && results.All(result => result is { StarCount: > 0, LevelState: not LevelState.Locked });
    }

    /// <summary>False when there is no such window.</summary>
    private static bool ShowThen<T>(T? window, Action<T> show, Action next) where T : class, IWindow
    {
        if (window == null)
            return false;

        window.Hidden += GoOn;
        show(window);
        return true;

        void GoOn()
        {
            window.Hidden -= GoOn;
            next();
        }
    }

    private void Congratulate() => sequence.Play(congratulations);
}
