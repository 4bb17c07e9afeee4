using Kerbline.Content.Screens.Hud;
using Velmorin.UI;
using Velmorin.UI.Internal;

namespace Kerbline.Content.Screens;

/// <summary>All screens. A new one is a file with a builder and a line here.</summary>
public static class ScreenList
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Loading", ScreenHome.OnDemand, LoadingScreen.Build)
        {
            Path = "UI/DefinedWindows/LoadingWindow", Sample = LoadingScreen.ShowSample,
        },
        new("Activity", ScreenHome.OnDemand, ActivityScreen.Build)
        {
            Path = "UI/DefinedWindows/ActivityWindow", LiesOver = "showroom",
        },
        new("Instruments", ScreenHome.Game, InstrumentsScreen.Build) { LiesOver = "showroom" },
        new("Lateness", ScreenHome.Game, LateScreen.Build) { LiesOver = "showroom" },
        new("Parking", ScreenHome.Game, ParkingScreen.Build) { LiesOver = "showroom" },
        new("Points", ScreenHome.Game, PointsScreens.Build) { LiesOver = "showroom", Sample = PointsScreens.ShowSample },
        new("FreeDrivePoints", ScreenHome.Game, PointsScreens.BuildFreeDrive) { LiesOver = "showroom", Sample = PointsScreens.ShowSample },
        new("Hint", ScreenHome.Game, HintScreen.Build) { LiesOver = "showroom", Sample = HintScreen.ShowSample },
        new("CountDown", ScreenHome.Game, CountdownScreen.Build) { LiesOver = "showroom" },
        new("Pause", ScreenHome.Game, PauseScreen.Build) { LiesOver = "showroom" },

        new("MessageDialog", ScreenHome.OnDemand, MessageScreen.Build)
        {
            Path = "UI/DefinedWindows/MessageDialog", Sample = MessageScreen.ShowSample, LiesOver = "floor",
        },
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

    /// <summary>Those that are always there. Once, when the framework has started.</summary>
    public static void LoadKept()
    {
        Kit.FocusLayer.Open();
        foreach (var plan in All.Where(plan => plan.Home == ScreenHome.Always))
            Core.UI.LoadAndRegisterWindow(plan.Path);
    }

    /// <summary>For the builder of a scene: puts its screens where the window system finds them.</summary>
    public static void AddTo(ScreenHome home)
    {
        var group = new SceneObject("Windows");
        group.Active = false; // nothing wakes before all are there
        foreach (var plan in All.Where(plan => plan.Home == home))
            World.Copy(Assets.Load<SceneObject>(plan.Path)!, group.Transform);

        group.Add<WindowGroup>();
        group.Active = true;
    }
}
