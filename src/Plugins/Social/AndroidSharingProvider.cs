using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>Shows texts and pictures to others, with whatever program the player chooses.</summary>
public sealed class AndroidSharingProvider : Behaviour
{
    public static AndroidSharingProvider? instance => live.Value.Alive();

    /// <summary>Another program may cover the game now.</summary>
    public event AdAction? FalseBackFromBackgroundEvent;

    /// <summary>A letter from somebody who rates the game.</summary>
    public static void SendEmail(string body, string email, string subject)
    {
        instance?.OnFalseBackFromBackground();
        PluginManager.ShowMailComposer(email, "RATE GAME " + subject, body, isHTML: false);
    }

    public void OpenSharePanel(string[] shareItems, string mailTitle = "") => OpenSharePanel(string.Concat(shareItems), null, mailTitle);

    public void OpenSharePanel(string shareMsg, Picture? texture, string mailTitle)
    {
        AppsFlyerProvider.TrackShare();
        OutsideDevice.Share(shareMsg, mailTitle, texture);
        OnFalseBackFromBackground();
    }

    protected override void Created() => live.Value = this;

    private void OnFalseBackFromBackground() => EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());

    private static readonly PerRun<AndroidSharingProvider?> live = new();
}
