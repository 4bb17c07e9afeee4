using Velmorin.Plugins.Tracking;

namespace PM.CoreModule;

/// <summary>Reports about usage, as the framework sees them.</summary>
internal sealed class Tracking : ITracking
{
    public void Initialize() { }

    public void Deinitialize() { }

    public void LogEvent(string eventName) => PluginManager.LogEvent(eventName);

    public void LogEvent(string eventName, IReadOnlyDictionary<string, string> parameters) => PluginManager.LogEvent(eventName, parameters);

    public void LogFiksuEvent(string eventName) => PluginManager.LogFiksuEvent(eventName);

    public void LogGAEvent(string[] parameters, float value) => PluginManager.LogGAEvent(parameters, value);

    public void LogGAEvent(string[] parameters) => PluginManager.LogGAEvent(parameters);

    public void LogGABusinessEvent(string currency, int ammount, string itemType, string itemId, string cartType, string receipt) =>
        PluginManager.LogGABusinessEvent(currency, ammount, itemType, itemId, cartType, receipt);

    public void LogGAProgressionEvent(
        GameAnalyticsProgressionStatus progressionStatus, string progression1, string progression2, string progression3, int score) =>
        PluginManager.LogGAProgressionEvent((GAProgressionStatus)progressionStatus, progression1, progression2, progression3, score);

    public void LogGAProgressionEvent(
        GameAnalyticsProgressionStatus progressionStatus, string progression1, string progression2, string progression3) =>
        PluginManager.LogGAProgressionEvent((GAProgressionStatus)progressionStatus, progression1, progression2, progression3);

    public void LogGAResourcessEvent(GameAnalyticsResourceFlowType flowType, string currency, int amount, string itemType, string itemId) =>
        PluginManager.LogGAResourcessEvent((GAResourceFlowType)flowType, currency, amount, itemType, itemId);
}
