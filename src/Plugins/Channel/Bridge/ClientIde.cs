namespace Kerbline.Plugins.Channel;

/// <summary>What can be asked of the channel, in its words. With <see cref="Test"/> before it, a command shows a test advert.</summary>
public static class ClientIde
{
    public const string Test = "Test";

    public const string Interstitial = "ADInterstitial";
    public const string Video = "ADShowVideo";
    public const string NativeNt = "ADShowNativeNt";

    /// <summary>With the code of a place, see <see cref="AdShow"/>.</summary>
    public const string Native = "ADShowNative";

    /// <summary>With a place on the screen, see <see cref="VirovovIror.UI.ADIcon"/>.</summary>
    public const string iconNative = "showIconNavtive";
    public const string HideNative = "ADHideNative";
    public const string Quit = "ADShowQuit";
    public const string MoreExciting = "ADShowMoreExciting";

    /// <summary>Its page about privacy; the next one asks for the text alone.</summary>
    public const string Yscl = "YinSiZhengCe";
    public const string YsclVal = "YinSiZhengCeVal";
    public const string Alert = "ADShowAlert";
    public const string Toast = "ADShowTost";
    public const string TestNative = Test + Native;
    public const string TestInterstitial = Test + Interstitial;
    public const string TestVideo = Test + Video;
    public const string Ready = "onReady";
    public const string ChannelInfo = "onChannelInfo";
    public const string Logout = "onLogout";
    public const string ABPath = "onAbPath";
    public const string ReqOperate = "onReqOperate";
    public const string EnterGame = "onEnterGame";
}
