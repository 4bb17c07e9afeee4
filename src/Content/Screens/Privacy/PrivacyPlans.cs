using VirovovIror;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>What others and the game's makers may see.</summary>
internal static class PrivacyPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("PrivacyQuestion", ScreenHome.Tools, PrivacyScreens.BuildQuestion) { LiesOver = SceneNames.Garage },
        new("ForgetMe", ScreenHome.Tools, PrivacyScreens.BuildForget) { LiesOver = SceneNames.Garage },
        new("SettingsPrivacy", ScreenHome.Tools, PrivacyScreens.BuildPage),
        new("Reading", ScreenHome.Tools, ReadingScreen.Build),
    ];
}
