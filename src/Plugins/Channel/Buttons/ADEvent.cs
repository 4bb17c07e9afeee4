namespace Kerbline.Plugins.Channel;

/// <summary>All that the channel has in the menu. Some channels want nothing there.</summary>
public sealed class ADEvent : Behaviour
{
    public SceneObject showGrop = null!;

    [Callable]
    public void yscl() => AdShow.AdYscl();

    [Callable]
    public void more() => AdShow.AdMore();

    protected override void Created()
    {
        if (AdAndroidMessage.Instance is not { } channel)
            return;

        Log.Info($"{channel.initChannel}");
        showGrop.Active = channel.initChannel is not (Channel.huawei or Channel.huawei_o or Channel.huawei_blank or Channel.test);
    }
}
