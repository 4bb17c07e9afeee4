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

namespace Kerbline.Content.Screens;

/// <summary>All screens. A new one is a file with a builder and a line in the list of its folder.</summary>
public static class ScreenList
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        // Each folder keeps the list of its screens.
        .. MenuPlans.All,
        .. GaragePlans.All,
        .. SettingsPlans.All,
        .. MapPlans.All,
        .. HudPlans.All,
        .. SelectionPlans.All,
        .. RadioPlans.All,
        .. EndingPlans.All,
        .. TogetherPlans.All,
        .. DuelsPlans.All,
        .. ShopPlans.All,
        .. PromotionPlans.All,
        .. PrivacyPlans.All,
        .. AccountPlans.All,
        .. OutsidePlans.All,
        .. ChannelPlans.All,
        .. DeveloperPlans.All,

        new("Loading", ScreenHome.OnDemand, LoadingScreen.Build)
        {
            Path = "UI/DefinedWindows/LoadingWindow", Sample = LoadingScreen.ShowSample,
        },
        new("Activity", ScreenHome.OnDemand, ActivityScreen.Build) { Path = "UI/DefinedWindows/ActivityWindow", LiesOver = "floor" },
        new("MessageDialog", ScreenHome.OnDemand, MessageScreen.Build)
        {
            Path = "UI/DefinedWindows/MessageDialog", Sample = MessageScreen.ShowSample, LiesOver = "floor",
        },
        new("MessageWithPicture", ScreenHome.Tools, MessageScreen.Build) { Sample = MessageScreen.ShowPictured, LiesOver = "floor" },
        new("Alarm", ScreenHome.Tools, MessageScreen.BuildAlarm) { LiesOver = "floor" },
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
