namespace PM;

// Purchases for real money. Results come as events.
public sealed partial class PluginManager
{
    public static void InitInapps(string[] keys) => Platform?.InitInapps(keys);

    public static void BuyInapp(string key) => Platform?.BuyInapp(key);

    public static void BuyInapp(string key, string type, string offerName) => Platform?.BuyInapp(key, type, offerName);

    public static void BuyInapp(string key, bool isConsumable) => Platform?.BuyInapp(key, isConsumable);

    public static void ConsumeInapp(string key) => Platform?.ConsumeInapp(key);

    public static bool IsInappBought(string key) => Platform?.IsInappBought(key) ?? false;

    public static bool IsInappInited(string key) => Platform?.IsInappInited(key) ?? false;

    public static bool IsInappLock(string key) => Platform?.IsInappLock(key) ?? false;

    public static void RestoreInapps() => Platform?.RestoreInapps();

    public static string GetInappCurrencyCode(string key) => Platform?.GetInappCurrencyCode(key) ?? "";

    public static string GetInappPriceWithoutSpecialCharacters(string key) =>
        Platform?.GetInappPriceWithoutSpecialCharacters(key) ?? "0";

    public static string GetAppLink() => Platform?.GetAppLink() ?? "";
}
