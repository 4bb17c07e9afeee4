using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Developer;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Map;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.Privacy;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Content.Screens.Radio;
using Kerbline.Content.Screens.Selection;
using Kerbline.Content.Screens.Settings;
using Kerbline.Content.Screens.Shop;
using Kerbline.Content.Screens.Together;
using Velmorin.UI;
using Velmorin.UI.Internal;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>All screens. A new one is a file with a builder and a line here.</summary>
public static class ScreenList
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        // There from start to end; windows of lower layers first.
        new("Background", ScreenHome.Always, GroundScreens.BuildBackground),
        new("MiscHUD", ScreenHome.Always, OwnedScreen.Build) { LiesOver = SceneNames.Garage },
        new("QuitQuestion", ScreenHome.Always, QuitScreen.Build) { LiesOver = SceneNames.Garage },
        new("CoinsStore", ScreenHome.Always, CoinsScreen.Build) { LiesOver = SceneNames.Garage },
        new("DailyBonus", ScreenHome.Always, DailyBonusScreen.Build) { LiesOver = SceneNames.Garage, Sample = DailyBonusScreen.ShowSample },
        new("Settings", ScreenHome.Always, SettingsScreen.Build),
        new("SettingsTogether", ScreenHome.Tools, SettingsScreen.Build) { Sample = SettingsScreen.ShowTogether },
        new("UnlockLevel", ScreenHome.Always, UnlockScreen.Build) { LiesOver = SceneNames.Garage, Sample = UnlockScreen.ShowSample },
        new("Loading", ScreenHome.OnDemand, LoadingScreen.Build)
        {
            Path = "UI/DefinedWindows/LoadingWindow", Sample = LoadingScreen.ShowSample,
        },
        new("Activity", ScreenHome.OnDemand, ActivityScreen.Build) { Path = "UI/DefinedWindows/ActivityWindow", LiesOver = "floor" },

        new("GarageFade", ScreenHome.Menu, GroundScreens.BuildFade),
        new("MainMenu", ScreenHome.Menu, MainMenuScreen.Build) { LiesOver = SceneNames.Garage },
        new("News", ScreenHome.Menu, NewsScreen.Build) { LiesOver = SceneNames.Garage },
        new("NewTown", ScreenHome.Menu, NewTownScreen.Build) { LiesOver = SceneNames.Garage },
        new("Garage", ScreenHome.Menu, GarageScreen.Build) { LiesOver = SceneNames.Garage, Sample = GarageSamples.ShowGarage },
        new("VehicleOffer", ScreenHome.Menu, VehicleOfferScreen.Enough(CurrencyMenus.CommonEnoughCurrencyMenuName))
        {
            LiesOver = SceneNames.Garage, Sample = GarageSamples.ShowOffer,
        },
        new("VehicleTooDear", ScreenHome.Menu, VehicleOfferScreen.NotEnough(CurrencyMenus.CommonNotEnoughCurrencyMenuName))
        {
            LiesOver = SceneNames.Garage, Sample = GarageSamples.ShowOffer,
        },
        new("SettingsPopup", ScreenHome.Menu, FirstPlayScreen.Build) { LiesOver = SceneNames.Garage },
        new("Levels2", ScreenHome.Menu, LessonsScreen.Build) { Sample = LessonsScreen.ShowSample },
        new("ScenerySelect", ScreenHome.Menu, SelectScreen.Build) { Sample = SelectScreen.ShowSample },
        new("FreeDriveSelect", ScreenHome.Tools, SelectScreen.Build) { Sample = SelectScreen.ShowFreeDrive },

        new("Lightning", ScreenHome.Game, LightningScreen.Build) { LiesOver = "floor" },
        new("Instruments", ScreenHome.Game, InstrumentsScreen.Build) { LiesOver = "floor" },
        new("SmallMap", ScreenHome.Game, SmallMapScreen.Build) { LiesOver = "floor" },
        new("LightState", ScreenHome.Game, TrafficLightScreen.Build) { LiesOver = "floor", Sample = TrafficLightScreen.ShowSample },
        new("Lateness", ScreenHome.Game, LateScreen.Build) { LiesOver = "floor" },
        new("Parking", ScreenHome.Game, ParkingScreen.Build) { LiesOver = "floor" },
        new("StartLights", ScreenHome.Game, StartLightsScreen.Build) { LiesOver = "floor", Sample = StartLightsScreen.ShowSample },
        new("Follow", ScreenHome.Game, FollowScreen.Build) { LiesOver = "floor", Sample = FollowScreen.ShowSample },
        new("ParkingSensor", ScreenHome.Game, SensorScreen.Build) { LiesOver = "floor" },
        new("Points", ScreenHome.Game, PointsScreens.Build) { LiesOver = "floor", Sample = PointsScreens.ShowSample },
        new("FreeDrivePoints", ScreenHome.Game, PointsScreens.BuildFreeDrive) { LiesOver = "floor", Sample = PointsScreens.ShowSample },
        new("Hint", ScreenHome.Game, HintScreen.Build) { LiesOver = "floor", Sample = HintScreen.ShowSample },
        new("CountDown", ScreenHome.Game, CountdownScreen.Build) { LiesOver = "floor" },
        new("TimeRewind", ScreenHome.Game, RewindScreen.Build) { LiesOver = "floor" },
        new("TimeRewindOnDemand", ScreenHome.Game, RewindScreen.BuildOffer) { LiesOver = "floor" },
        new("EndVehicleOffer", ScreenHome.Game, VehicleOfferScreen.Enough(CurrencyMenus.EndScreenEnoughCurrencyMenuName))
        {
            LiesOver = "floor", Sample = GarageSamples.ShowOffer,
        },
        new("EndVehicleTooDear", ScreenHome.Game, VehicleOfferScreen.NotEnough(CurrencyMenus.EndScreenNotEnoughCurrencyMenuName))
        {
            LiesOver = "floor", Sample = GarageSamples.ShowOffer,
        },
        new("Map", ScreenHome.Game, TownMapScreen.Build) { LiesOver = "floor", Sample = TownMapScreen.ShowSample },
        new("Pause", ScreenHome.Game, PauseScreen.Build) { LiesOver = "floor", Sample = PauseScreen.ShowSample },
        new("ChooseMission", ScreenHome.Game, MissionsScreen.Build) { Sample = MissionsScreen.ShowSample },
        new("Help", ScreenHome.Game, HelpScreen.Build) { LiesOver = "floor" },
        new("RadioWindow", ScreenHome.Game, RadioScreen.Build) { LiesOver = "floor" },
        new("RadioMusicMutedWindow", ScreenHome.Game, RadioScreen.BuildMuted) { LiesOver = "floor" },

        new("EndScreenWindow", ScreenHome.Game, ResultScreen.Build) { Sample = ResultSamples.ShowWon },
        new("BlockInputModal", ScreenHome.Game, LevelScreens.BuildBlock),
        new("CrashedModal", ScreenHome.Game, LevelScreens.BuildCrash) { LiesOver = "floor" },
        new("Intro", ScreenHome.Game, LevelScreens.BuildIntro) { LiesOver = "floor", Sample = LevelScreens.ShowIntro },
        new("Tutorial_3", ScreenHome.Game, LessonPages.BuildNoseFirst) { LiesOver = "floor" },
        new("Tutorial_5", ScreenHome.Game, LessonPages.BuildBackwards) { LiesOver = "floor" },
        new("Tutorial_6", ScreenHome.Game, LessonPages.BuildKerbside) { LiesOver = "floor" },
        new("LevelOnePopup", ScreenHome.Game, LevelScreens.BuildLicence) { LiesOver = "floor" },
        new("OutOfTimeToken", ScreenHome.Game, OutOfTimeScreens.BuildToken) { LiesOver = "floor" },
        new("OutOfTimeClip", ScreenHome.Game, OutOfTimeScreens.BuildClip) { LiesOver = "floor" },
        new("OutOfTimePurchase", ScreenHome.Game, OutOfTimeScreens.BuildPurchase) { LiesOver = "floor" },
        new("SkipLevel", ScreenHome.Game, SkipScreen.Build) { LiesOver = "floor" },
        new("MapCompleted", ScreenHome.Game, LevelScreens.BuildMapCompleted) { LiesOver = "floor" },
        new("CongratulationsModal", ScreenHome.Game, LevelScreens.BuildGameCompleted) { LiesOver = "floor" },
        new("NewCar", ScreenHome.Game, NewCarScreen.Build) { LiesOver = "floor", Sample = ResultSamples.ShowCar },

        new("MessageDialog", ScreenHome.OnDemand, MessageScreen.Build)
        {
            Path = "UI/DefinedWindows/MessageDialog", Sample = MessageScreen.ShowSample, LiesOver = "floor",
        },
        new("MessageWithPicture", ScreenHome.Tools, MessageScreen.Build) { Sample = MessageScreen.ShowPictured, LiesOver = "floor" },
        new("EndScreenSilver", ScreenHome.Tools, ResultScreen.Build) { Sample = ResultSamples.ShowSilver },
        new("EndScreenLost", ScreenHome.Tools, ResultScreen.Build) { Sample = ResultSamples.ShowLost },
        new("Alarm", ScreenHome.Tools, MessageScreen.BuildAlarm) { LiesOver = "floor" },

        // Each folder keeps the list of its screens.
        .. TogetherPlans.All,
        .. DuelsPlans.All,
        .. ShopPlans.All,
        .. PromotionPlans.All,
        .. PrivacyPlans.All,
        .. AccountPlans.All,
        .. OutsidePlans.All,
        .. ChannelPlans.All,
        .. DeveloperPlans.All,

        new("Blocks", ScreenHome.Tools, BlocksScreen.Build),
        new("MenuBlocks", ScreenHome.Tools, MenuBlocksScreen.Build) { LiesOver = "floor" },
    ];

    /// <summary>Makes all templates known.</summary>
    public static void Register()
    {
        foreach (var plan in All)
            Assets.RegisterTemplate(plan.Path, plan.Build);
    }

    /// <summary>Those that are always there, when the framework has started. What is there already stays.</summary>
    public static void LoadKept()
    {
        Kit.FocusLayer.Open();
        foreach (var plan in All.Where(plan => plan.Home == ScreenHome.Always && Core.UI.GetWindow(plan.Key) == null))
            Core.UI.LoadAndRegisterWindow(plan.Path);
    }

    /// <summary>For the builder of a scene: puts its screens where the window system finds them. Once for each scene.</summary>
    public static void AddTo(ScreenHome home)
    {
        var group = new SceneObject($"Windows {home}");
        group.Active = false; // nothing wakes before all are there
        foreach (var plan in All.Where(plan => plan.Home == home))
            World.Copy(Assets.Load<SceneObject>(plan.Path)!, group.Transform);

        group.Add<WindowGroup>();
        group.Active = true;
    }

    /// <summary>The same for a scene that no state of the game brings: its screens are there at once.</summary>
    public static void Open(ScreenHome home)
    {
        Window[] windows = [.. All.Where(plan => plan.Home == home).Select(plan => World.Copy(Assets.Load<SceneObject>(plan.Path)!).Get<Window>()!)];
        foreach (var window in windows)
            Core.UI.RegisterWindow(window);

        foreach (var window in windows)
            window.TryInitialize();
    }
}
