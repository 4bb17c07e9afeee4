namespace Kerbline.Content.Screens.Map;

/// <summary>The map of the town.</summary>
internal static class MapPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Map", ScreenHome.Game, TownMapScreen.Build) { LiesOver = "floor", Sample = TownMapScreen.ShowSample },
    ];
}
