using Kerbline.Plugins.Outside;
using Velmorin.UI;
using VirovovIror;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Stand-ins for other people's programs in the trial, and what comes after the program.</summary>
internal static class OutsidePlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("TestPurchase", ScreenHome.OnDemand, TestPurchaseScreen.Build) { LiesOver = SceneNames.Garage, Sample = ShowPurchase },
        new("Download", ScreenHome.Always, DownloadScreens.Build) { LiesOver = SceneNames.Garage, Sample = static _ => new PackPanel().Fetch(PackPanel.Stuck) },
        new("DownloadFailed", ScreenHome.Always, DownloadScreens.BuildFail) { LiesOver = SceneNames.Garage },
    ];

    private static void ShowPurchase(Window window) => ((TestPurchaseWindow)window).Ask(
        new InappProduct("coins_2000", "2,000 coins", "A stack.", 2_990_000, "EUR", "€2.99"), 47, static _ => { });
}
