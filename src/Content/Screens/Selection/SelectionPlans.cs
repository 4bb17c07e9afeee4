using VirovovIror;

namespace Kerbline.Content.Screens.Selection;

/// <summary>The ways to a mission.</summary>
internal static class SelectionPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("UnlockLevel", ScreenHome.Always, UnlockScreen.Build) { LiesOver = SceneNames.Garage, Sample = UnlockScreen.ShowSample },
        new("Levels2", ScreenHome.Menu, LessonsScreen.Build) { Sample = LessonsScreen.ShowSample },
        new("ScenerySelect", ScreenHome.Menu, SelectScreen.Build) { Sample = SelectScreen.ShowSample },
        new("FreeDriveSelect", ScreenHome.Tools, SelectScreen.Build) { Sample = SelectScreen.ShowFreeDrive },
        new("ChooseMission", ScreenHome.Game, MissionsScreen.Build) { Sample = MissionsScreen.ShowSample },
    ];
}
