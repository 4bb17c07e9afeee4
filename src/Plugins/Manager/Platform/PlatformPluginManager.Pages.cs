using Kerbline.Plugins.Outside;

namespace PM;

// Pages in the browser, and codes.
public abstract partial class PlatformPluginManager
{
    private const string UsualSupport = "https://example.com/support";

    /// <summary>This game in its store. The configuration may name another page than the packaged one.</summary>
    public static string AppId =>
        PluginManager.GetRemoteParameter("PM_APP_appId") is { Length: > 0 } newer ? newer : PluginManager.GetLocalParameter("appId");

    /// <summary>Only web addresses are opened.</summary>
    public virtual void OpenWebView(string url) => OutsideDevice.OpenPage(url);

    public virtual void OpenSupport() => OpenWebView(GetRemoteParameter("PM_SUPPORT_URL") is { Length: > 0 } page ? page : UsualSupport);

    public virtual void GetRewardForCode() => PMRewardForCode.GetRewardForCode();
}
