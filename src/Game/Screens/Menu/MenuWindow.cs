using ExponeaImplementation;
using NewGarage;
using OBRIN;
using TarvoStore;
using Velmorin;
using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Experience;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;

namespace VirovovIror.UI;

/// <summary>A main menu with few ways, and what every main menu does as it comes and goes. Developers open it over any other window.</summary>
public class MenuWindow : StandardWindow
{
    private const string emptyMap = "empty";

    /// <summary>Where the last weekly match is played of which the player was told.</summary>
    private static readonly PropertyKey<string> lastMap = new("lastMultiplayerMap", Persistence.CloudName, emptyMap);
    private static readonly PropertyKey<int> enterCount = new("mainMenuCount", Persistence.LocalName, 0);

    /// <summary>Seconds in which the player finds his way first.</summary>
    private const float offerDelay = 2;

    /// <summary>Not there until the player has been through the first play.</summary>
    public SceneObject? bottomBar;

    /// <summary>Offers a reward for liking the game's page.</summary>
    public SceneObject? fbButton;
    public SceneObject? twButton;

    /// <summary>The first runs once; after it the second comes again and again.</summary>
    public LimitedTimeButton? welcomeOffer, specialOffer;

    private FrameTask? offerStart;

    /// <summary>The garage opens without the plain ground before it.</summary>
    protected bool showBackground { get; set; } = true;

    /// <summary>The way to or from the garage leads through a fade.</summary>
    [Copied(false)]
    public bool showFade { get; set; }

    /// <summary>Players meet in another place this week than the player knows.</summary>
    public static bool IsMapNew => MultiplayerModule.IsOBRINInitialized() && WeeklyMap is { } map && map != lastMap.Value;

    private static bool isFirst => PropertyKeys.IsFirstPlay.Value;

    private static string? WeeklyMap => MultiplayerModule.GetWeeklyMissionPack()?.Missions?.FirstOrDefault()?.sceneryName;

    /// <summary>The licence is passed: the player may choose among all missions.</summary>
    public static bool IsFirstMapUnlocked() =>
        Core.GetModule<ExperienceModule>()?.GetCurrentLevel() > 0
        || Core.Store.IsItemPurchased(StoreKeys.Deluxe) || Core.Store.IsItemPurchased(StoreKeys.AllSceneries);

    /// <summary>Once for each new place of the weekly match. The first menu after the installation only remembers it.</summary>
    public static void TellNewMap()
    {
        bool knowsNone = lastMap.Value == emptyMap;
        lastMap.Value = WeeklyMap ?? emptyMap;
        if (!knowsNone && IsFirstMapUnlocked())
            Core.UI.ShowWindow(WindowKeys.NewTown);
    }

    /// <summary>The player sees it on his way to others: it is no news to whoever comes back from there.</summary>
    public static void NoteMap()
    {
        if (IsMapNew)
            lastMap.Value = WeeklyMap!;
    }

    [Callable]
    public virtual void OpenNormalMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        GameplaySettings.Difficulty.Value = Difficulty.Normal;
        if (OpenFirstPlay())
            return;

        ChooseLicence();
        Core.UI.ShowWindow(WindowKeys.ScenerySelect);
    }

    /// <summary>Without the easy mode it is offered first.</summary>
    [Callable]
    public virtual void OpenEasyMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        if (!Core.Store.IsItemPurchased(StoreKeys.EasyMode))
        {
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.EasyMode, null);
            return;
        }

        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        if (!IsFirstMapUnlocked())
        {
            OpenLicencePack();
            return;
        }

        (showBackground, showFade) = (false, true);
        Core.UI.ShowWindow(WindowKeys.PlayGarage);
    }

    [Callable]
    public virtual void OpenMultiplayer()
    {
        OpenLobby(WindowKeys.LobbyWindow);
        ExponeaWrapper.ReportMultiplayerOpened("menu");
    }

    [Callable]
    public virtual void TryMultiplayer() => OpenLobby(WindowKeys.LobbyWindow2, MultiplayerModule.ConnectAgain);

    protected override void Initialize()
    {
        if (isFirst)
            TrackingScenarioController.Reach(TrackingScenarioController.ParameterType.START);
    }

    protected override void OnWillShow()
    {
        bottomBar?.Active = !isFirst;
        if (Core.UI.GetWindow(WindowKeys.Background) is { } background && (background.IsVisible || background.IsShowing))
            background.Hide();

        twButton?.Active = false;
        fbButton?.Active = !Core.Plugins.Config.IsInReview() && SocialIncentive.Facebook.IsIncentiveAvailable;
        if (++enterCount.Value == 1 || !IsFirstMapUnlocked())
            Core.UI.GetWindow<UpdatePopupWindow>()?.ShowWindow(false); // to a new player nothing is news

        TakeRemoteUnlocks();
    }

    protected override void OnShown()
    {
        GarageManager.Instance?.SwitchGarageCameras(true, false);
        showFade = false;
        StartAnOffer();
        if (IsFirstMapUnlocked() && Core.UI.GetWindow<DailyBonus>() is { timeRecived: false } bonus)
            Core.BehaviourHost.StartTask(bonus.RequestServerTime());

        Core.UI.DefinedWindows.LoadingWindow.Hide();
    }

    protected override void OnWillHide()
    {
        offerStart?.Stop();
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

    /// <summary>Here three places open even if nobody outside says so.</summary>
    protected virtual void TakeRemoteUnlocks() =>
        Core.GetModule<GameProgress>()?.TakeRemoteUnlocks("SCENERY_UNLOCKED_NEWYORK", "SCENERY_UNLOCKED_LASVEGAS", "SCENERY_UNLOCKED_MIAMI");

    /// <summary>A player who has not driven yet says how he drives, and begins with the first lesson.</summary>
    protected static bool OpenFirstPlay()
    {
        if (!isFirst)
            return false;

        if (!PropertyKeys.SideOfCountryWasTaken.Value && LeftHandTraffic.IsUsedIn(Core.Plugins.System.GetDeviceLocalization()))
            PropertyKeys.InvertCamera.Value = true;

        PropertyKeys.SideOfCountryWasTaken.Value = true;

        Core.UI.ShowWindow(WindowKeys.FirstPlaySettings);
        return true;
    }

    protected static void OpenLicencePack()
    {
        ChooseLicence();
        Core.UI.ShowWindow(WindowKeys.Levels);
    }

    /// <summary>At most one at a time. Before the licence the player has nothing to buy it with.</summary>
    protected void StartAnOffer()
    {
        if (isFirst || !IsFirstMapUnlocked())
            return;

        var next = welcomeOffer is { HasEnded: false } ? welcomeOffer : specialOffer;
        if (next is not { IsActive: false })
            return;

        next.Init();
        offerStart = RunTask(StartLater(next));
    }

    private static void ChooseLicence() =>
        GameplaySettings.MissionPack.Value = MissionPacksConfigNode.Current.GetMissionPackByName(MissionPacksConfigNode.Licence);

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

    private static IEnumerator<Wait> StartLater(LimitedTimeButton offer)
    {
        yield return Wait.RealSeconds(offerDelay);
        offer.StartOffer();
    }
}
