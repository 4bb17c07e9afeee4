using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Together;
using VirovovIror;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Clips, and what else there is to drive.</summary>
internal static class PromotionPlans
{
    /// <summary>What the outside layer copies, by the paths that it knows.</summary>
    public static void Register()
    {
        Assets.RegisterTemplate(PromotionScreen.Template, PromotionScreen.BuildDisplay);
        Assets.RegisterTemplate(MoreToDriveScreen.CardTemplate, MoreToDriveScreen.BuildCard);
    }

    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("MenuOffers", ScreenHome.Tools, MenuOffers.BuildMenu) { LiesOver = SceneNames.Garage, Sample = MenuOffers.ShowSample },
        new("Clip", ScreenHome.Always, ClipScreen.Build) { Sample = ClipScreen.ShowSample },
        new("ClipReward", ScreenHome.Tools, ClipScreen.Build) { Sample = ClipScreen.ShowRewardSample },
        new("ClipStopped", ScreenHome.Always, ClipMessages.BuildStopped) { LiesOver = SceneNames.Garage },
        new("ClipNone", ScreenHome.Always, ClipMessages.BuildNone) { LiesOver = SceneNames.Garage },
        new("MoreToDrive", ScreenHome.Menu, MoreToDriveScreen.Build) { Sample = MoreToDriveScreen.ShowSample },
        new("Promotion", ScreenHome.Tools, PromotionScreen.Build) { LiesOver = SceneNames.Garage },
        new("ResultWithClip", ScreenHome.Tools, ResultScreen.Build) { Sample = ResultSamples.ShowDoubling },
        new("MoreToDriveAll", ScreenHome.Tools, MoreToDriveScreen.Build) { Sample = MoreToDriveScreen.ShowAllSample },
    ];
}
