using Velmorin.Plugins.Social;

namespace PM.CoreModule;

public sealed class Mail : IMail
{
    public void Initialize() { }

    public void Deinitialize() { }

    public void ShowComposer(string toAddress, string subject, string text, bool isHtml) =>
        PluginManager.ShowMailComposer(toAddress, subject, text, isHtml);

    public void ShowComposer(string toAddress, string subject, string text, string imageUrl) =>
        PluginManager.ShowMailComposer(toAddress, subject, text, imageUrl);
}
