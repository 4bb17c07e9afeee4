using ExponeaImplementation;
using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using TarvoStore;
using Velmorin.Events;
using Velmorin.Store;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Shows the goods once the shop has told their prices.</summary>
public sealed class CoinPacksWindow : StandardWindow
{
    public CoinGoal goal = null!;
    public SceneObject goods = null!;
    public SceneObject waiting = null!;
    public SceneObject silent = null!;
    public SceneObject restore = null!;
    public CoinPackCard[] packs = [];
    public Label allPrice = null!;
    public PlateButton main = null!;
    public PlateButton retry = null!;

    private int chosen;

    [Callable]
    public void BuyChosen() => packs[chosen].Object.GetInChildren<BuyIAPButton>()!.Buy();

    [Callable]
    public void Restore() => Core.Store.RestoreItems(_ => Refresh());

    [Callable]
    public void AskAgain()
    {
        Core.Store.InitializeItems(null);
        Refresh();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ExponeaWrapper.ReportStoreOpened();
        Listen(true);
        if (Core.Store.State == StoreState.NotInitialized)
            Core.Store.InitializeItems(null);

        Refresh();
    }

    protected override void OnWillHide()
    {
        Listen(false);
        base.OnWillHide();
    }

    protected override void Destroyed()
    {
        if (Core.Store != null)
            Listen(false);

        base.Destroyed();
    }

    private void Listen(bool on)
    {
        Core.Store.StoreInitializationSuccess -= Refresh;
        Core.Store.StoreInitializationFail -= Refresh;
        Core.Store.CurrencyCountChanged -= HandleCurrency;
        Core.Store.ItemPurchaseSuccess -= HandlePurchase;
        if (!on)
            return;

        Core.Store.StoreInitializationSuccess += Refresh;
        Core.Store.StoreInitializationFail += Refresh;
        Core.Store.CurrencyCountChanged += HandleCurrency;
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    private void HandleCurrency(string currency, long count) => Refresh();

    private void HandlePurchase(string item) => Refresh();

    private void Refresh()
    {
        if (this.Alive() == null)
            return;

        goal.Show();
        bool isWaiting = Core.Store.State == StoreState.Initializing, isSilent = Core.Store.State == StoreState.NotInitialized;
        (waiting.Active, silent.Active, goods.Active) = (isWaiting, isSilent, !isWaiting && !isSilent);
        main.Object.Active = restore.Active = goods.Active;
        var first = isSilent ? retry : main;
        bool isNews = firstControl != first || !first.Object.ActiveInScene;
        firstControl = first;
        if (isNews && IsFocused)
            first.Focus();

        if (goods.Active)
            ShowGoods();
    }

    /// <summary>Once the goal is reached, or without one, the second pack is offered.</summary>
    private void ShowGoods()
    {
        string? enough = SavingGoal.Current is { } saving
            ? Core.Store.GetMinimumSufficientPackToBuyItem(saving.Vehicle.vehicleStoreItemKey, StoreKeys.Coins, 1)
            : null;
        chosen = 1;
        for (int i = 0; i < packs.Length; i++)
        {
            string pack = ShopGoods.PackId(i);
            packs[i].price.SetTextDirectly(ShopWords.PriceOf(pack));
            packs[i].chosen.Object.Active = pack == enough;
            if (pack == enough)
                chosen = i;
        }

        bool isAllOwned = Core.Store.IsItemPurchased(StoreKeys.Deluxe);
        allPrice.SetTextDirectly(isAllOwned ? Core.Locale.GetString("garageOwned") : ShopWords.PriceOf(StoreKeys.Deluxe));
        main.caption!.SetText("shopBuy", ShopWords.Number(ShopWords.CoinsIn(ShopGoods.PackId(chosen))));
    }
}
