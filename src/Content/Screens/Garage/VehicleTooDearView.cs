using ExponeaImplementation;
using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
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

    private int smallest = -1;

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
        smallest = ShopGoods.AreSold ? ShopGoods.SmallestFor(price - coins) : -1;
        (pack.Object.Active, clip.Active) = (smallest >= 0, smallest < 0);
        if (smallest >= 0)
            pack.caption!.SetText("shopBuyFor", ShopWords.Number(ShopGoods.Packs[smallest]), ShopWords.PriceOf(ShopGoods.PackId(smallest)));
    }

    /// <summary>The offer itself follows as soon as the coins are there.</summary>
    [Callable]
    public void BuyPack()
    {
        string pack = ShopGoods.PackId(smallest);
        ExponeaWrapper.ReportShopItemClicked("cash", pack);
        Core.Store.TryItemPurchaseForRealMoney(pack, null);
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
