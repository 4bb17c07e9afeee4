using Kerbline.Engine.Drawing;
using Velmorin.Plugins.Social;

namespace PM.CoreModule;

/// <summary>Networks, messages, sharing and rating, as the framework sees them.</summary>
public sealed class SocialPlugins : ISocial
{
    public IFacebook Facebook { get; set; } = new Facebook();

    public ITwitter Twitter { get; set; } = new Twitter();

    public ISms Sms { get; set; } = new Sms();

    public IMail Mail { get; set; } = new Mail();

    public IWhatsapp Whatsapp { get; set; } = new Whatsapp();

    public IRating Rating { get; set; } = new Rating();

    public void Initialize()
    {
        Facebook.Initialize();
        Twitter.Initialize();
        Sms.Initialize();
        Mail.Initialize();
        Whatsapp.Initialize();
        Rating.Initialize();
    }

    public void Deinitialize()
    {
        Facebook.Deinitialize();
        Twitter.Deinitialize();
        Sms.Deinitialize();
        Mail.Deinitialize();
        Whatsapp.Deinitialize();
        Rating.Deinitialize();
    }

    public void OpenSharePanel(string[] messages, string mailTitle, Vector2 screenPosition) =>
        PluginManager.OpenSharePanel(messages, mailTitle, screenPosition);

    public void OpenSharePanel(string message, Picture texture, string mailTitle) => PluginManager.OpenSharePanel(message, texture, mailTitle);
}
