using Kerbline.Content.Screens.Settings;
using VirovovIror;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>What others and the game's makers may see.</summary>
internal static class PrivacyPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("PrivacyQuestion", ScreenHome.OnDemand, PrivacyScreens.BuildQuestion) { LiesOver = SceneNames.Garage },
        new("ForgetMe", ScreenHome.OnDemand, PrivacyScreens.BuildForget) { LiesOver = SceneNames.Garage },
        new("SettingsPrivacy", ScreenHome.Tools, SettingsScreen.Build) { Sample = SettingsScreen.ShowPrivacy },
        new("Reading", ScreenHome.OnDemand, ReadingScreen.Build),
    ];
}
