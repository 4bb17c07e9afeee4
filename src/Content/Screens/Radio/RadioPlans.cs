namespace Kerbline.Content.Screens.Radio;

/// <summary>Music in the car.</summary>
internal static class RadioPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("RadioWindow", ScreenHome.Game, RadioScreen.Build) { LiesOver = "floor" },
        new("RadioMusicMutedWindow", ScreenHome.Game, RadioScreen.BuildMuted) { LiesOver = "floor" },
    ];
}
