using Kerbline.Content.Screens.People;
using VirovovIror;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Ways to coins and vehicles.</summary>
internal static class ShopPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("CoinWays", ScreenHome.Tools, CoinWaysScreen.Build) { Sample = Owned.Show },
        new("OfferWithWays", ScreenHome.Tools, OfferWithWaysScreen.Build) { LiesOver = SceneNames.Garage },
        new("Rent", ScreenHome.Tools, RentScreen.Build) { LiesOver = SceneNames.Garage, Sample = RentScreen.ShowSample },
        new("CoinPacks", ScreenHome.Tools, CoinPacksScreen.Build) { Sample = Owned.Show },
        new("CoinPacksWaiting", ScreenHome.Tools, CoinPacksScreen.BuildWaiting) { Sample = Owned.Show },
        new("CoinPacksSilent", ScreenHome.Tools, CoinPacksScreen.BuildSilent) { Sample = Owned.Show },
        new("PurchaseQuery", ScreenHome.Tools, ShopMessages.BuildQuery) { LiesOver = SceneNames.Garage },
        new("PurchaseSuccess", ScreenHome.Tools, ShopMessages.BuildSuccess) { LiesOver = SceneNames.Garage },
        new("PurchaseFail", ScreenHome.Tools, ShopMessages.BuildFail) { LiesOver = SceneNames.Garage },
        new("RestoreSuccess", ScreenHome.Tools, ShopMessages.BuildRestored) { LiesOver = SceneNames.Garage },
        new("RentForClip", ScreenHome.Tools, RentScreen.BuildForClip) { LiesOver = SceneNames.Garage, Sample = RentScreen.ShowSample },
        new("RentFree", ScreenHome.Tools, RentScreen.BuildFree) { LiesOver = SceneNames.Garage, Sample = RentScreen.ShowSample },
    ];
}
