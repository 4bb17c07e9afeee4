using VirovovIror;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Tools that developers open inside the game.</summary>
internal static class DeveloperPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("DeveloperConsole", ScreenHome.Tools, DeveloperScreens.BuildConsole) { LiesOver = SceneNames.Garage },
        new("TesterScreen", ScreenHome.Tools, DeveloperScreens.BuildTester) { LiesOver = SceneNames.Garage },
    ];
}
