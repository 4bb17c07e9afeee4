using Velmorin.Plugins.Tracking;

namespace PM.CoreModule;

/// <summary>Reports about usage, as the framework sees them.</summary>
internal sealed class Tracking : ITracking
{
    public void Initialize() { }

    public void Deinitialize() { }

    public void LogEvent(string eventName) => PluginManager.LogEvent(eventName);

    public void LogEvent(string eventName, IReadOnlyDictionary<string, string> parameters) => PluginManager.LogEvent(eventName, parameters);
}
