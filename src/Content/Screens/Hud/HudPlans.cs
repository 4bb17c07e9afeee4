namespace Kerbline.Content.Screens.Hud;

/// <summary>The driving display, and what the player opens over it.</summary>
internal static class HudPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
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

        new("Pause", ScreenHome.Game, PauseScreen.Build) { LiesOver = "floor", Sample = PauseScreen.ShowSample },
        new("Help", ScreenHome.Game, HelpScreen.Build) { LiesOver = "floor" },
        new("Tutorial_3", ScreenHome.Game, LessonPages.BuildNoseFirst) { LiesOver = "floor" },
        new("Tutorial_5", ScreenHome.Game, LessonPages.BuildBackwards) { LiesOver = "floor" },
        new("Tutorial_6", ScreenHome.Game, LessonPages.BuildKerbside) { LiesOver = "floor" },
    ];
}
