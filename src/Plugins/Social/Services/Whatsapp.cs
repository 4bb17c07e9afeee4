using Velmorin.Plugins.Social;

namespace PM.CoreModule;

public sealed class Whatsapp : IWhatsapp
{
    public void Initialize() { }

    public void Deinitialize() { }

    public bool IsAvailable() => PluginManager.IsWhatsAppAvailable();

    public void SendMessage(string message) => PluginManager.SendWhatsAppMessage(message);
}
