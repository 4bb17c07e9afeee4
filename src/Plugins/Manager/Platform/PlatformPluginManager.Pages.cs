using Velmorin.Hosting;

namespace PM;

// Pages in the browser, codes, and the question for a rating.
public abstract partial class PlatformPluginManager
{
    /// <summary>Only web addresses are opened.</summary>
    public virtual void OpenWebView(string url) => Device.Open(url);

    /// <summary>Nothing without an address in "SUPPORT_URL".</summary>
    public virtual void OpenSupport() => OpenWebView(GetParameter("SUPPORT_URL"));

    public virtual void GetRewardForCode() => PMRewardForCode.GetRewardForCode();

    public virtual bool CanShowRateThisApp() => false;

    public virtual void ShowRateThisApp() => AtFrameEnd(OnRTAFail);

    public virtual void CloseRateThisApp() { }

    protected void OnRestoreInappsSuccesssfull()
    {
        if (RestoreInappsSuccessfullEvent != null && GetRemoteParameter("PM_RESTORE_POPUP_ON") == "TRUE")
            ShowPopup("", "Restore Purchase successful", "OK");

        EachHandler.Call(RestoreInappsSuccessfullEvent, handler => handler());
    }
}
