namespace Kerbline.Plugins.Channel;

/// <summary>Events that the channel can start, by its names for them.</summary>
public static class JOperate
{
    public const string LBR = "Lucky bag rain";
    public const string RP = "Random props";
}
