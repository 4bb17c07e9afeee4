using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>Shows texts and pictures to others, with whatever program the player chooses.</summary>
public sealed class AndroidSharingProvider : Behaviour
{
    /// <summary>Another program may cover the game now.</summary>
    public event AdAction? FalseBackFromBackgroundEvent;

    public void OpenSharePanel(string[] shareItems, string mailTitle = "") => OpenSharePanel(string.Concat(shareItems), null, mailTitle);

    public void OpenSharePanel(string shareMsg, Picture? texture, string mailTitle)
    {
        AppsFlyerProvider.TrackShare();
        OutsideDevice.Share(shareMsg, mailTitle, texture);
        EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());
    }
}
