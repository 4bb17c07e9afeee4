using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Together;
using VirovovIror;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Clips, and what else there is to drive.</summary>
internal static class PromotionPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("MenuOffers", ScreenHome.Tools, MenuOffers.BuildMenu) { LiesOver = SceneNames.Garage, Sample = MenuWithOthersScreen.ShowSample },
        new("Clip", ScreenHome.Always, ClipScreen.Build) { Sample = ClipScreen.ShowSample },
        new("ClipReward", ScreenHome.Tools, ClipScreen.Build) { Sample = ClipScreen.ShowRewardSample },
        new("ClipStopped", ScreenHome.Always, ClipMessages.BuildStopped) { LiesOver = SceneNames.Garage },
        new("ClipNone", ScreenHome.Always, ClipMessages.BuildNone) { LiesOver = SceneNames.Garage },
        new("MoreToDrive", ScreenHome.Tools, MoreToDriveScreen.Build) { Sample = Owned.Show },
        new("Promotion", ScreenHome.Tools, PromotionScreen.Build) { LiesOver = SceneNames.Garage },
        new("ResultWithClip", ScreenHome.Tools, ResultScreen.Build) { Sample = ResultSamples.ShowDoubling },
        new("MoreToDriveAll", ScreenHome.Tools, MoreToDriveScreen.BuildAll),
    ];
}
