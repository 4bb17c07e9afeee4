using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Tools that developers open inside the game.</summary>
internal static class DeveloperPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("DeveloperConsole", ScreenHome.OnDemand, DeveloperScreens.BuildConsole) { LiesOver = SceneNames.Garage },
        new(PlainMenuScreen.Key, ScreenHome.OnDemand, PlainMenuScreen.Build),
        new(WindowKeys.PlayGarage, ScreenHome.OnDemand, PlainGarageScreen.Build) { LiesOver = SceneNames.Garage },
        new("TesterScreen", ScreenHome.OnDemand, DeveloperScreens.BuildTester) { LiesOver = SceneNames.Garage },
    ];
}
