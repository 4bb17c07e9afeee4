using Garage;
using NewGarage;
using OBRIN;
using TarvoStore;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Experience;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;
using VirovovIror.States;

namespace VirovovIror.UI;

/// <summary>The main menu; the signs in the 3D garage call the same operations.</summary>
public class NewMenuWindow : StandardWindow
{
    private const string emptyMap = "empty";

    /// <summary>Seconds in which the player finds his way first.</summary>
    private const float offerDelay = 2;

    /// <summary>Not there until the player has been through the first play.</summary>
    public SceneObject? bottomBar;

    /// <summary>Offers a reward for liking the game's page.</summary>
    public SceneObject? fbButton;
    public SceneObject? twButton;

    /// <summary>The first runs once; after it the second comes again and again.</summary>
    public LimitedTimeButton? welcomeOffer, specialOffer;

    private SmartProperty<int> enterCount = null!;
    private SmartProperty<string> lastMap = null!;
    private TrackLastUnlockedCarAndScenery _unlockedModule = null!;

    /// <summary>The garage opens without the plain ground before it.</summary>
    private bool showBackground = true;
    private bool showFade;
    private FrameTask? offerStart, bonusStart;

    /// <summary>What the continue button starts; null: nothing is left to play.</summary>
    public MissionPack? missionPackToContinue { get; private set; }

    public Mission? missionToContinue { get; private set; }

    /// <summary>Nothing lies over the menu, and nobody has asked for another page yet.</summary>
    internal bool IsInFront => IsFocused && IsEnabled && ParentHierarchy is { CommandWorker.IsBusy: false };

    private static bool isFirst => PropertyKeys.IsFirstPlay.Value;

    private static string? WeeklyMap => MultiplayerModule.GetWeeklyMissionPack()?.Missions?.FirstOrDefault()?.sceneryName;

    /// <summary>The licence is passed: the player may choose among all missions.</summary>
    public static bool IsFirstMapUnlocked() =>
        Core.GetModule<ExperienceModule>()?.GetCurrentLevel() > 0
        || Core.Store.IsItemPurchased(StoreKeys.Deluxe) || Core.Store.IsItemPurchased(StoreKeys.AllSceneries);

    [Callable]
    public virtual void ContinueGame()
    {
        CheckContinueGame();
        if (!PropertyKeys.HasLevelToContinue.Value)
            return;

        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        PickLastMission();
    }

    [Callable]
    public virtual void OpenNormalMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        PrepareSelection(freeRoam: false);
        if (!OpenFirstPlay())
            OpenSelectionOrLicence();
    }

    /// <summary>Without the easy mode it is offered first.</summary>
    [Callable]
    public virtual void OpenEasyMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        PrepareSelection(freeRoam: false);
        if (OpenFirstPlay())
            return;

        if (!Core.Store.IsItemPurchased(StoreKeys.EasyMode))
        {
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.EasyMode, null);
            return;
        }

        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        OpenSelectionOrLicence();
    }

    [Callable]
    public virtual void OpenFreeRoam()
    {
        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        PrepareSelection(freeRoam: true);
        if (IsFirstMapUnlocked())
            OpenSelection();
    }

    [Callable]
    public virtual void OpenGarage()
    {
        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        if (OpenFirstPlay())
            return;

        if (!IsFirstMapUnlocked())
        {
            OpenLicencePack();
            return;
        }

        (showBackground, showFade) = (false, true);
        GarageManager.Instance?.OpenGarage(false, Key);
    }

    [Callable]
    public virtual void OpenMultiplayer() => OpenLobby(WindowKeys.LobbyWindow);

    [Callable]
    public virtual void TryMultiplayer() => OpenLobby(WindowKeys.LobbyWindow2, MultiplayerCommands.ConnectToPhoton);

    /// <summary>Asks before the program ends.</summary>
    [Callable]
    public virtual void showQuit() => World.Find<quitViewEvent>(inactiveToo: true)?.showQuit();

    protected override void Initialize()
    {
        if (isFirst)
            TrackingScenarioController.Reach(TrackingScenarioController.ParameterType.START);

        _unlockedModule = Core.GetModule<TrackLastUnlockedCarAndScenery>()!;
        enterCount = Core.Data.GetProperty("mainMenuCount", 0, Persistence.LocalName);
        string knownMap = (MultiplayerModule.IsOBRINInitialized() ? WeeklyMap : null) ?? emptyMap;
        lastMap = Core.Data.GetProperty("lastMultiplayerMap", knownMap, Persistence.CloudName);
    }

    protected override void OnWillShow()
    {
        bottomBar?.Active = !isFirst;
        if (Core.UI.GetWindow(WindowKeys.Background) is { } background && (background.IsVisible || background.IsShowing))
            background.Hide();

        twButton?.Active = false;
        fbButton?.Active = !Core.Plugins.Config.IsInReview() && SocialIncentive.Facebook.IsIncentiveAvailable;
        enterCount.Value++;
        Core.GetModule<GameProgress>()?.TakeRemoteUnlocks();
        SetDifficulty();
        CheckContinueGame();
    }

    protected override void OnShown()
    {
        GarageManager.Instance?.SwitchGarageCameras(true, false);
        showFade = false;
        if (MenuState.showDuels)
        {
            Core.UI.DefinedWindows.LoadingWindow.Hide(); // the result of the duel comes before all offers
            return;
        }

        StartAnOffer();
        bool wasHereBefore = enterCount.Value > 1; // to a new player nothing is news
        bool isToldNews = Core.UI.GetWindow<UpdatePopupWindow>()?.ShowWindow(wasHereBefore && IsFirstMapUnlocked()) == true;
        Core.UI.DefinedWindows.LoadingWindow.Hide();
        if (OfferDailyBonus() || isToldNews)
            return;

        if (LevelUpManager.IsCollectedLevelUpAvailable())
            Betting.ShowLevelUpPopup();
        else
            TellNewMap();
    }

    protected override void OnWillHide()
    {
        offerStart?.Stop();
        bonusStart?.Stop();
        if (showBackground)
            Core.UI.ShowWindow(WindowKeys.Background);

        showBackground = true;
        if (showFade)
            Core.UI.ShowWindow(WindowKeys.GarageFade);
    }

    protected override void OnHidden()
    {
        Core.UI.HideWindow(WindowKeys.GarageFade);
        showFade = false;
    }

    private static void SetDifficulty() =>
        GameplaySettings.Difficulty.Value = PropertyKeys.EasyModeTurnedOn.Value ? Difficulty.Easy : Difficulty.Normal;

    /// <summary>A player who has not driven yet says how he drives, and begins with the first lesson.</summary>
    internal static bool OpenFirstPlay()
    {
        if (!isFirst)
            return false;

        if (LeftHandTraffic.IsUsedIn(Core.Plugins.System.GetDeviceLocalization()))
            PropertyKeys.InvertCamera.Value = true;

        Core.UI.ShowWindow(WindowKeys.FirstPlaySettings);
        return true;
    }

    private void OpenSelectionOrLicence()
    {
        if (IsFirstMapUnlocked())
            OpenSelection();
        else
            OpenLicencePack();
    }

    private void OpenSelection()
    {
        showFade = true;
        Core.UI.GetWindow(WindowKeys.Background)?.ShowWithoutTransition();
        Core.UI.ShowWindow(WindowKeys.ScenerySelect);
    }

    private static void OpenLicencePack()
    {
        GameplaySettings.MissionPack.Value = MissionPacksConfigNode.Current.GetMissionPackByName(MissionPacksConfigNode.Licence);
        Core.UI.ShowWindow(WindowKeys.Levels);
    }

    private static void PrepareSelection(bool freeRoam)
    {
        if (Core.UI.GetWindow<MissionPackSelectWindow>(WindowKeys.ScenerySelect) is not { } selection)
            return;

        selection.FreeRoamMode = freeRoam;
        selection.OnFilterMissionsByCarType(Vehicles.VehicleInfo.VehicleType.None);
    }

    /// <param name="enter">Only when the player may be seen by others.</param>
    private static void OpenLobby(string window, Action? enter = null) => ConsentToMeet.Then(() =>
    {
        GameplaySettings.Difficulty.Value = Difficulty.Normal;
        CommonCommands.SetMutliplayerGameplay();
        Core.UI.ShowWindow(window);
        PropertyKeys.MultiplayerVisited.Value = true;
        TrackingScenarioController.Reach(TrackingScenarioController.ParameterType.MULTIPLAYER_ENTER);
        MultiplayerModule.OnShowMultiplayer();
        enter?.Invoke();
    });

    /// <summary>At most one at a time. Before the licence the player has nothing to buy it with.</summary>
    private void StartAnOffer()
    {
        if (isFirst || !IsFirstMapUnlocked())
            return;

        var next = welcomeOffer is { HasEnded: false } ? welcomeOffer : specialOffer;
        if (next is not { IsActive: false })
            return;

        next.Init();
        offerStart = RunTask(StartLater(next));
    }

    private static IEnumerator<Wait> StartLater(LimitedTimeButton offer)
    {
        yield return Wait.RealSeconds(offerDelay);
        offer.StartOffer();
    }

    /// <summary>
    /// The first menu of a run stands before the date is known. Then its button tells of the bonus, which never springs up over what the player is
    /// about to press; by itself it comes with the next visit, unless he has pressed something meanwhile.
    /// </summary>
    private bool OfferDailyBonus()
    {
        if (!IsFirstMapUnlocked() || Core.UI.GetWindow<DailyBonus>() is not { } bonus)
            return false;

        if (!bonus.timeRecived)
            Core.BehaviourHost.StartTask(bonus.RequestServerTime());

        if (!bonus.IsNews)
            return false;

        bonusStart = RunTask(OpenInFront(bonus));
        return true;
    }

    private IEnumerator<Wait> OpenInFront(DailyBonus bonus)
    {
        yield return Wait.Until(() => IsInFront);
        bonus.ShowDailyBonus();
    }

    private void CheckContinueGame()
    {
        var next = new ContinueSearch(_unlockedModule, MissionPacksConfigNode.Current.MissionPacks).Find();
        (missionPackToContinue, missionToContinue) = (next?.Pack, next?.Mission);
        PropertyKeys.HasLevelToContinue.Value = next != null;
    }

    private void PickLastMission()
    {
        if (missionPackToContinue is not { } pack || missionToContinue is not { } mission)
            return;

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = mission;
        GameplaySettings.VehicleId.Value = mission.ForceVehicleId
            ? mission.ForcedVehicleId
            : GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);
        PropertyKeys.LevelStartCause.Value = "main";
        LevelLoader.LoadLevel();
    }

    /// <summary>Once for each new place of the weekly match. The first menu after the installation only remembers it.</summary>
    private void TellNewMap()
    {
        if (!MultiplayerModule.IsOBRINInitialized() || WeeklyMap is not { } map)
            return;

        if (lastMap.Value == emptyMap)
            lastMap.Value = map;

        if (lastMap.Value == map)
            return;

        lastMap.Value = map;
        if (IsFirstMapUnlocked())
            Core.UI.ShowWindow(WindowKeys.NewTown);
    }
}
