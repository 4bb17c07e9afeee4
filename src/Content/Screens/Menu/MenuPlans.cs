using VirovovIror;

namespace Kerbline.Content.Screens.Menu;

/// <summary>The menu, and what lies over or behind every page of it.</summary>
internal static class MenuPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Background", ScreenHome.Always, GroundScreens.BuildBackground),
        new("MiscHUD", ScreenHome.Always, OwnedScreen.Build) { LiesOver = SceneNames.Garage },
        new("QuitQuestion", ScreenHome.Always, QuitScreen.Build) { LiesOver = SceneNames.Garage },
        new("CoinsStore", ScreenHome.Always, CoinsScreen.Build) { LiesOver = SceneNames.Garage },
        new("DailyBonus", ScreenHome.Always, DailyBonusScreen.Build) { LiesOver = SceneNames.Garage, Sample = DailyBonusScreen.ShowSample },

        new("GarageFade", ScreenHome.Menu, GroundScreens.BuildFade),
        new("MainMenu", ScreenHome.Menu, MainMenuScreen.Build) { LiesOver = SceneNames.Garage },
        new("News", ScreenHome.Menu, NewsScreen.Build) { LiesOver = SceneNames.Garage },
        new("NewTown", ScreenHome.Menu, NewTownScreen.Build) { LiesOver = SceneNames.Garage },
    ];
}
