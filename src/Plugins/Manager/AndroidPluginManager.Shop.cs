using Kerbline.Plugins.Outside;

namespace PM;

// Purchases for real money are up to the shop's provider.
public sealed partial class AndroidPluginManager
{
    private AndroidStoreKitProvider storeKit = null!;

    public override void InitInapps(string[] keys) => storeKit.InitInapps(keys);

    public override void BuyInapp(string key)
    {
        if (IsCovered)
            AtFrameEnd(() => OnPurchaseFail(key)); // by an advert; the shop would lie under it
        else
            storeKit.BuyInapp(key);
    }

    public override void BuyInapp(string key, string type, string offerName) => storeKit.BuyInapp(key, type, offerName);

    public override void ConsumeInapp(string key) => storeKit.ConsumeIAP(key);

    public override bool IsInappBought(string key) => storeKit.IsInappBought(key);

    public override bool IsInappInited(string key) => storeKit.IsInappInited(key);

    public override void RestoreInapps() => storeKit.RestoreInapps();

    public override string GetInappCurrencyCode(string key) => storeKit.GetInappCurrency(key);

    public override string GetInappPrice(string key, bool getFormattedPrice, out string priceSymbol) =>
        storeKit.GetInappPrice(key, getFormattedPrice, out priceSymbol);

    public override string GetInappPriceWithoutSpecialCharacters(string key) => storeKit.GetInappPriceWithoutSpecialCharacters(key);

    /// <summary>On computers the id is the address itself.</summary>
    public override string GetAppLink() => Uri.IsWellFormedUriString(AppId, UriKind.Absolute) ? AppId : "market://details?id=" + AppId;

    public override void DisplayAppInStore(string appId)
    {
        if (!TryOpenOwn(appId))
            storeKit.DisplayAppInStore(appId);
    }

    public override void DisplayAppInStore(string appId, string campaignId, string affiliateId)
    {
        if (!TryOpenOwn(appId))
            storeKit.DisplayAppInStore(appId, campaignId, affiliateId);
    }

    protected override bool buyingInAppInProgress => storeKit.IsBuying;

    /// <summary>The page of a pack or vehicle of this game is the thing itself. False: it is none.</summary>
    private bool TryOpenOwn(string appId)
    {
        if (IOwnThings.Current is not { } own || !own.Knows(appId))
            return false;

        if (own.Open(appId))
            AtFrameEnd(() => OnStoreIsOpen(appId));
        else
            AtFrameEnd(() => OnStoreFailToOpen(appId));

        return true;
    }

    private void InitShop()
    {
        storeKit = ShopClasses.Make(GetLocalParameter("shop"), Transform);
        storeKit.PurchaseSucesfullEvent += OnPurchaseSucesfull;
        storeKit.PurchaseFailEvent += OnPurchaseFail;
        storeKit.InitInappsSuccessfullEvent += OnInitInappsSuccessfull;
        storeKit.InitInappsFailEvent += OnInitInappsFail;
        storeKit.RestoreInappsSuccessfullEvent += OnRestoreInappsSuccesssfull;
        storeKit.RestoreInappsFailEvent += OnRestoreInappsFail;
        storeKit.StoreIsOpenEvent += OnStoreIsOpen;
        storeKit.StoreFailToOpenEvent += OnStoreFailToOpen;
        storeKit.FalseBackFromBackgroundEvent += BlockBackFromBackground;
        storeKit.Initialize(new TestBilling(), GetLocalParameter("Google_PublicKey"));
    }
}
