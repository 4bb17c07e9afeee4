using VirovovIror;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Stand-ins for other people's programs, in the trial.</summary>
internal static class OutsidePlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("TestPurchase", ScreenHome.Tools, TestPurchaseScreen.Build) { LiesOver = SceneNames.Garage },
    ];
}
