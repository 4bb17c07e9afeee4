using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.People;
using TarvoStore.UI;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Ways to coins and vehicles.</summary>
internal static class ShopPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("CoinWays", ScreenHome.Always, CoinWaysScreen.Build) { Sample = Owned.Show },
        new("WelcomeOffer", ScreenHome.Menu, OfferScreens.BuildWelcome) { LiesOver = SceneNames.Garage, Sample = Owned.Show },
        new("SpecialOffer", ScreenHome.Menu, OfferScreens.BuildSpecial) { LiesOver = SceneNames.Garage, Sample = OfferScreens.ShowSpecialSample },
        new("Rent", ScreenHome.Tools, GarageScreen.Build) { LiesOver = SceneNames.Garage, Sample = RentScreen.ShowSample },
        new("CoinPacks", ScreenHome.OnDemand, CoinPacksScreen.Build) { Sample = Owned.Show },
        new(OpenCloudPopupAfterFirstPurchase.WindowKey, ScreenHome.Menu, ShopMessages.BuildKept) { LiesOver = SceneNames.Garage },
        new("PurchaseQuery", ScreenHome.OnDemand, ShopMessages.BuildQuery) { LiesOver = SceneNames.Garage, Sample = ShowPack },
        new("PurchaseSuccess", ScreenHome.OnDemand, ShopMessages.BuildSuccess) { LiesOver = SceneNames.Garage, Sample = ShowPack },
        new("PurchaseFail", ScreenHome.OnDemand, ShopMessages.BuildFail) { LiesOver = SceneNames.Garage, Sample = ShowPack },
        new("RestoreSuccess", ScreenHome.OnDemand, ShopMessages.BuildRestored) { LiesOver = SceneNames.Garage, Sample = ShowPack },
        new("ShopNotReady", ScreenHome.OnDemand, ShopMessages.BuildNotReady) { LiesOver = SceneNames.Garage, Sample = ShowPack },
        new("RentForClip", ScreenHome.Tools, GarageScreen.Build) { LiesOver = SceneNames.Garage, Sample = RentScreen.ShowForClip },
        new("RentFree", ScreenHome.Tools, GarageScreen.Build) { LiesOver = SceneNames.Garage, Sample = RentScreen.ShowFree },
    ];

    private static void ShowPack(Window window) => ((StoreWindow)window).Show(ShopGoods.PackId(1), null);
}
