using VirovovIror;

namespace Kerbline.Content.Screens.Settings;

/// <summary>What the player chooses about the game.</summary>
internal static class SettingsPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Settings", ScreenHome.Always, SettingsScreen.Build),
        new("SettingsTogether", ScreenHome.Tools, SettingsScreen.Build) { Sample = SettingsScreen.ShowTogether },
        new("SettingsPopup", ScreenHome.Menu, FirstPlayScreen.Build) { LiesOver = SceneNames.Garage },
    ];
}
