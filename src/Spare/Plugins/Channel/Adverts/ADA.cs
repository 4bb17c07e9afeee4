using Kerbline.Plugins.Channel;

/// <summary>For buttons that have only the channel's own names for what they do.</summary>
public sealed class ADA : Behaviour
{
    [Callable]
    public void aa() => AdShow.AdLevelChoose();

    [Callable]
    public void ab() => AdShow.AdOther();

    [Callable]
    public void ac() => AdShow.AdHome();

    /// <summary>A video for the small pack of coins. The older bridge hears how it ends.</summary>
    [Callable]
    public void ae() => AdvertisingSystem.Control(AD.Video, ChannelVideo.Pack, test: true);

    /// <summary>A video for coins.</summary>
    [Callable]
    public void aea() => ChannelVideo.Watch(ChannelVideo.ForCoins, ChannelVideo.GiveCoins);
}
