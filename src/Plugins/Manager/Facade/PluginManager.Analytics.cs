namespace PM;

// Reports about usage, sent only with consent.
public sealed partial class PluginManager
{
    public static void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null) =>
        Platform?.LogEvent(eventName, parameters);

    public static void LogGAEvent(string[] parameters) => Platform?.LogGAEvent(parameters);

    public static void LogGAEvent(string[] parameters, float value) => Platform?.LogGAEventWithValue(parameters, value);

    public static void LogGAProgressionEvent(
        GAProgressionStatus progressionStatus,
        string progression1,
        string progression2,
        string progression3,
        int score) =>
        Platform?.LogGAProgressionEvent(progressionStatus, progression1, progression2, progression3, score);

    public static void LogGAProgressionEvent(
        GAProgressionStatus progressionStatus,
        string progression1,
        string progression2,
        string progression3) =>
        Platform?.LogGAProgressionEvent(progressionStatus, progression1, progression2, progression3);

    public static void LogGAResourcessEvent(
        GAResourceFlowType flowType,
        string currency,
        int amount,
        string itemType,
        string itemId) =>
        Platform?.LogGAResourcessEvent(flowType, currency, amount, itemType, itemId);

    public static void LogGABusinessEvent(
        string currency,
        int amount,
        string itemType,
        string itemId,
        string cartType,
        string receipt) =>
        Platform?.LogGABusinessEvent(currency, amount, itemType, itemId, cartType, receipt);

    public static void SetGADimension1(GADimensionDef1 value) => Platform?.SetGADimension1(value);

    public static void SetGADimension2(GADimensionDef2 value) => Platform?.SetGADimension2(value);

    public static void SetGADimension3(GADimensionDef3 value) => Platform?.SetGADimension3(value);

    public static void LogFiksuEvent(string eventName) => Platform?.LogFiksuEvent(eventName);

    public static void SendView(string appScreen) => Platform?.SendView(appScreen);

    public static void SendEvent(string category, string action, string label) => Platform?.SendEvent(category, action, label);

    public static void SendEvent(string category, string action, string label, long value, string key, string val) =>
        Platform?.SendEvent(category, action, label, value, key, val);

    public static void SendTiming(string category, long intervalInMilliseconds) =>
        Platform?.SendTiming(category, intervalInMilliseconds);

    public static void SetKey(string key, string value) => Platform?.SetKey(key, value);

    public static void ClearKey(string key) => Platform?.ClearKey(key);

    public static void EnableAdvertisingIdCollection() => Platform?.EnableAdvertisingIdCollection();

    public static void SetLogLevel(GPLogLevel logLevel) => Platform?.SetLogLevel(logLevel);

    public static void SetDryRun(bool mode) => Platform?.SetDryRun(mode);

    public static void CreateTransaction(
        string transactionId,
        string affiliation,
        double revenue,
        double tax,
        double shipping,
        string currencyCode) =>
        Platform?.CreateTransaction(transactionId, affiliation, revenue, tax, shipping, currencyCode);

    public static void CreateItem(
        string transactionId,
        string name,
        string sku,
        string category,
        double price,
        int quantity,
        string currencyCode) =>
        Platform?.CreateItem(transactionId, name, sku, category, price, quantity, currencyCode);
}
