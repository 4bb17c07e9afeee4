using ExponeaImplementation;
using Kerbline.Content.Adverts;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Shop;
using TarvoStore;
using Velmorin.Events;
using Velmorin.UI;
using VideoAdBehaviours;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>
/// Too few coins for this vehicle. Where coins are sold, the smallest pack that is enough takes the place of the clip.
/// </summary>
public sealed class VehicleTooDearView : VehicleOfferView
{
    public Label info = null!;
    public Label owned = null!;
    public ProgressBar bar = null!;
    public PlateButton pack = null!;
    public SceneObject clip = null!;
    public Label clipSum = null!;

    private string? smallest;

    protected override void OnShown()
    {
        base.OnShown();
        ScreenSounds.Play(ScreenSounds.Refused);
    }

    public override void Present(VehicleInfo vehicle)
    {
        base.Present(vehicle);
        long price = Core.Store.GetItemCurrencyCost(vehicle.vehicleStoreItemKey), coins = Core.Store.GetCurrencyCount(StoreKeys.Coins);
        info.SetText(Core.Store.GetStoreItem(vehicle.vehicleStoreItemKey)?.ItemDescriptionLocaleKey ?? "");
        owned.SetTextDirectly(ShopWords.Number(coins));
        bar.Share = price > 0 ? Math.Clamp((float)coins / price, 0, 1) : 0;
        clipSum.SetTextDirectly("+" + ShopWords.Number(VideoForCurrency.GetVideoReward(AdvertPlaces.FreeCoins)));
        smallest = Core.Store.GetMinimumSufficientPackToBuyItem(vehicle.vehicleStoreItemKey, StoreKeys.Coins, 1);
        (pack.Object.Active, clip.Active) = (smallest != null, smallest == null);
        if (smallest != null)
            pack.caption!.SetText("shopBuyFor", ShopWords.Number(ShopWords.CoinsIn(smallest)), ShopWords.PriceOf(smallest));
    }

    /// <summary>The offer itself follows as soon as the coins are there.</summary>
    [Callable]
    public void GetMinimalCoinPack()
    {
        ExponeaWrapper.ReportShopItemClicked("cash", smallest!);
        Core.Store.TryItemPurchaseForRealMoney(smallest!, null);
    }

    [Callable]
    public void GoToMissions()
    {
        CloseWithoutBuying();
        if (Core.UI.GetWindow<NewMenuWindow>() is not { } menu)
            return;

        if (menu.missionToContinue != null)
            menu.ContinueGame();
        else
            menu.OpenNormalMode();
    }
}
