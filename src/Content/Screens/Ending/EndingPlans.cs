namespace Kerbline.Content.Screens.Ending;

/// <summary>What a level tells before and after the drive, and what is offered then.</summary>
internal static class EndingPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Intro", ScreenHome.Game, LevelScreens.BuildIntro) { LiesOver = "floor", Sample = LevelScreens.ShowIntro },
        new("LevelOnePopup", ScreenHome.Game, LevelScreens.BuildLicence) { LiesOver = "floor" },
        new("EndScreenWindow", ScreenHome.Game, ResultScreen.Build) { Sample = ResultSamples.ShowWon },
        new("BlockInputModal", ScreenHome.Game, LevelScreens.BuildBlock),
        new("CrashedModal", ScreenHome.Game, LevelScreens.BuildCrash) { LiesOver = "floor" },
        new("OutOfTimeToken", ScreenHome.Game, OutOfTimeScreens.BuildToken) { LiesOver = "floor" },
        new("OutOfTimeClip", ScreenHome.Game, OutOfTimeScreens.BuildClip) { LiesOver = "floor" },
        new("OutOfTimePurchase", ScreenHome.Game, OutOfTimeScreens.BuildPurchase) { LiesOver = "floor" },
        new("SkipLevel", ScreenHome.Game, SkipScreen.Build) { LiesOver = "floor" },
        new("MapCompleted", ScreenHome.Game, LevelScreens.BuildMapCompleted) { LiesOver = "floor" },
        new("CongratulationsModal", ScreenHome.Game, LevelScreens.BuildGameCompleted) { LiesOver = "floor" },
        new("NewCar", ScreenHome.Always, NewCarScreen.Build) { LiesOver = "floor", Sample = ResultSamples.ShowCar },
        new("EndScreenSilver", ScreenHome.Tools, ResultScreen.Build) { Sample = ResultSamples.ShowSilver },
        new("EndScreenLost", ScreenHome.Tools, ResultScreen.Build) { Sample = ResultSamples.ShowLost },
    ];
}
