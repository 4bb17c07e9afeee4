using Kerbline.Plugins.Channel;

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

    protected override void Started()
    {
        if (horizontal != "")
            ClientIdeSystem.Control(ClientIde.iconNative, $"{horizontal}_{vertical}_{horizontalOffset}_{verticalOffset}");
    }
}
