using Kerbline.Plugins.Channel;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>A screen on which the channel has a small advert in a corner, and buttons for its videos.</summary>
public sealed class ADIcon : Behaviour
{
    /// <summary>Empty: there is none here.</summary>
    public string horizontal = "right";
    public string vertical = "top";

    /// <summary>From there.</summary>
    public int horizontalOffset;
    public int verticalOffset = 10;

    /// <summary>The channel's small advert waits until this screen has the keys again.</summary>
    private bool isWaiting;

    /// <summary>A video for coins.</summary>
    [Callable]
    public void ADV() => ChannelVideo.Watch(ChannelVideo.ForCoins, ChannelVideo.GiveCoins);

    /// <summary>A video for the small pack of coins, from a window that it closes.</summary>
    [Callable]
    public void ADV1()
    {
        ChannelVideo.Watch(ChannelVideo.ForPack, ChannelVideo.GivePack);
        Core.RequestBack();
    }

    protected override void Switched(bool on)
    {
        if (!on)
            Show(false);
    }

    protected override void Frame() => Show(Object.GetInParents<FocusableWindow>() is not { IsFocused: false });

    protected override void Started()
    {
        if (horizontal != "")
            ClientIdeSystem.Control(ClientIde.iconNative, $"{horizontal}_{vertical}_{horizontalOffset}_{verticalOffset}");
    }

    /// <summary>What the channel shows here belongs to this screen, and never lies over another, however late it comes.</summary>
    private void Show(bool isOn)
    {
        if (horizontal == "" || ADCanvasIconInfo.Instance is not { } small)
            return;

        if (isOn && isWaiting)
        {
            isWaiting = false;
            small.setIconShow(true);
        }
        else if (!isOn && small.Icon_NativeGroup.Active)
        {
            isWaiting = true;
            small.setIconShow(false);
        }

        if (!isOn && ADCanvasInfo.Instance is { NativeAd.Active: true } whole)
            whole.onCallNativeClose();
    }
}
