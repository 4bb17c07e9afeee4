using Velmorin.Plugins.Social;

namespace PM.CoreModule;

public sealed class Sms : ISms
{
    public void Initialize() { }

    public void Deinitialize() { }

    public bool IsAvailable() => PluginManager.IsSMSAvailable();

    public bool ShowComposer(string body) => PluginManager.ShowSMSComposer(body);

    public bool ShowComposer(string[] recipients, string body) => PluginManager.ShowSMSComposer(recipients, body);
}
