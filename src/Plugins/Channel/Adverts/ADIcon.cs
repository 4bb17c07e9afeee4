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

    private bool isShown;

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

    /// <summary>What the channel shows here belongs to this screen, and never lies over another.</summary>
    private void Show(bool isOn)
    {
        if (horizontal == "" || isOn == isShown)
            return;

        isShown = isOn;
        ADCanvasIconInfo.Instance?.setIconShow(isOn);
        if (!isOn)
            ADCanvasInfo.Instance?.onCallNativeClose();
    }
}
