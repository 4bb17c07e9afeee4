namespace PM;

// Reports about usage, sent only with consent. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public virtual void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters) =>
        PMLogger.LogWarning("METHOD LogEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogGAEvent(string[] parameters) =>
        PMLogger.LogWarning("Method LogGAEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogGAEventWithValue(string[] parameters, float value) =>
        PMLogger.LogWarning("Method LogGAEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogGAProgressionEvent(
        GAProgressionStatus progressionStatus,
        string progression1,
        string progression2,
        string progression3,
        int score) =>
        PMLogger.LogWarning("Method LogGAProgressionEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogGAProgressionEvent(
        GAProgressionStatus progressionStatus,
        string progression1,
        string progression2,
        string progression3) =>
        PMLogger.LogWarning("Method LogGAProgressionEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogGAResourcessEvent(
        GAResourceFlowType flowType,
        string currency,
        int amount,
        string itemType,
        string itemId) =>
        PMLogger.LogWarning("Method LogGAResourcessEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogGABusinessEvent(
        string currency,
        int amount,
        string itemType,
        string itemId,
        string cartType,
        string receipt) =>
        PMLogger.LogWarning("Method LogGABusinessEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void SetGADimension1(GADimensionDef1 value) =>
        PMLogger.LogWarning("Method SetGADimension1 IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void SetGADimension2(GADimensionDef2 value) =>
        PMLogger.LogWarning("Method SetGADimension2 IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void SetGADimension3(GADimensionDef3 value) =>
        PMLogger.LogWarning("Method SetGADimension3 IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void LogFiksuEvent(string eventName) =>
        PMLogger.LogWarning("Method LogFiksuEvent IS NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void SendView(string appScreen) => PMLogger.Log("SendView not implemented for this platform");

    public virtual void SendEvent(string category, string action, string label) =>
        PMLogger.Log("SendEvent not implemented for this platform");

    public virtual void SendEvent(string category, string action, string label, long value, string key, string val) =>
        PMLogger.Log("SendEvent not implemented for this platform");

    public virtual void SendTiming(string category, long intervalInMilliseconds) =>
        PMLogger.Log("SendTiming not implemented for this platform");

    public virtual void SetKey(string key, string value) => PMLogger.Log("SetKey not implemented for this platform");

    public virtual void ClearKey(string key) => PMLogger.Log("ClearKey not implemented for this platform");

    public virtual void EnableAdvertisingIdCollection() =>
        PMLogger.Log("EnableAdvertisingIdCollection not implemented for this platform");

    public virtual void SetLogLevel(GPLogLevel logLevel) => PMLogger.Log("SetLogLevel not implemented for this platform");

    public virtual void SetDryRun(bool mode) => PMLogger.Log("SetDryRun not implemented for this platform");

    public virtual void CreateTransaction(
        string transactionId,
        string affiliation,
        double revenue,
        double tax,
        double shipping,
        string currencyCode) =>
        PMLogger.Log("CreateTransaction not implemented for this platform");

    public virtual void CreateItem(
        string transactionId,
        string name,
        string sku,
        string category,
        double price,
        int quantity,
        string currencyCode) =>
        PMLogger.Log("CreateItem not implemented for this platform");
}
