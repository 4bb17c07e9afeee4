namespace PM;

// Purchases for real money. Results come as events. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public abstract void InitInapps(string[] keys);

    public abstract void BuyInapp(string key);

    public virtual void BuyInapp(string key, string type, string offerName) => BuyInapp(key);

    public virtual void BuyInapp(string key, bool isConsumable) => BuyInapp(key);

    public virtual void ConsumeInapp(string key) => PMLogger.Log("Consuming IAP is not implemented for this platform");

    public abstract bool IsInappBought(string key);

    public virtual bool IsInappInited(string key) => true;

    public virtual bool IsInappLock(string key) => !IsInappBought(key);

    public abstract void RestoreInapps();

    public virtual string GetInappCurrencyCode(string key) =>
        Missing("GetInappCurrencyCode not implemented on that platform", "USD");

    public abstract string GetInappPrice(string key, bool getFormattedPrice, out string priceSymbol);

    public virtual string GetInappPriceWithoutSpecialCharacters(string key) =>
        Missing("GetInappPriceWithoutSpecialCharacters not implemented on that platform", "0");

    public abstract string GetAppLink();
}
