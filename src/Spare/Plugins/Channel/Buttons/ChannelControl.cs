namespace Kerbline.Plugins.Channel;

/// <summary>What a channel wants in the menu, where it says no more than its name.</summary>
public sealed class ChannelControl : Behaviour
{
    /// <summary>Its policy.</summary>
    public SceneObject YSCLBTN = null!;

    /// <summary>Its other games.</summary>
    public SceneObject More = null!;

    /// <summary>Where players get help.</summary>
    public SceneObject emaill = null!;

    [Callable]
    public void YinSiZhengCe() => AdShow.AdYscl();

    [Callable]
    public void MoreExciting() => AdShow.AdMore();

    /// <param name="val">Its name. An unknown one changes nothing.</param>
    [Callable]
    public void Channer(string val)
    {
        Log.Info($"{val}渠道***********************");
        (YSCLBTN.Active, More.Active, emaill.Active) = val switch
        {
            "huawei" or "Slices_huawei" => (false, false, false),
            "Vivo" => (false, false, true),
            "oppo" => (true, true, true),
            _ => (YSCLBTN.Active, More.Active, emaill.Active)
        };
    }
}
