namespace PM;

// There is no shop yet: nothing can be bought, and every request is answered so.
public sealed partial class AndroidPluginManager
{
    public override void InitInapps(string[] keys) => AtFrameEnd(OnInitInappsFail);

    public override void BuyInapp(string key) => AtFrameEnd(() => OnPurchaseFail(key));

    public override bool IsInappBought(string key) => false;

    public override void RestoreInapps() => AtFrameEnd(OnRestoreInappsFail);

    public override string GetInappPrice(string key, bool getFormattedPrice, out string priceSymbol) => priceSymbol = "";

    public override string GetAppLink() => GetParameter("appLink");

    public override void DisplayAppInStore(string appId) => AtFrameEnd(() => OnStoreFailToOpen(appId));

    public override void DisplayAppInStore(string appId, string campaignId, string affiliateId) => DisplayAppInStore(appId);
}
