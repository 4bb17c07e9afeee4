using Kerbline.Engine.Drawing;
using Velmorin.Plugins.Social;

namespace PM.CoreModule;

/// <summary>Sharing and rating, as the framework sees them.</summary>
public sealed class SocialPlugins : ISocial
{
    private readonly ComputerAccount account = new();

    public IRating Rating { get; } = new Rating();

    public IFacebook Facebook => account;

    public void Initialize()
    {
        Rating.Initialize();
        account.ComeBack();
    }

    public void Deinitialize() => Rating.Deinitialize();

    public void OpenSharePanel(string[] messages, string mailTitle, Vector2 screenPosition) =>
        PluginManager.OpenSharePanel(messages, mailTitle, screenPosition);

    public void OpenSharePanel(string message, Picture texture, string mailTitle) => PluginManager.OpenSharePanel(message, texture, mailTitle);
}
