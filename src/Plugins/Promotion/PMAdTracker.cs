using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>
/// Reports what became of promotions: asked for, shown, clicked, and the first start of an installation. Only where the configuration names
/// a service for it, and never against the player's word; the trial writes the calls into its file.
/// </summary>
public sealed class PMAdTracker : Behaviour
{
    private const string InstallKey = "PM_AT_FIRST_START";

    private bool adTrackerOn = true;
    private string serverUrl = "", geoLocalisation = "", platform = "", userId = "", magicSecret = "", appId = "";

    public static PMAdTracker? instance => live.Value.Alive();

    /// <summary>Provider tag and kind, whether or not somebody counts it. So are the others.</summary>
    public static event AdAction<string, PMAdType>? RequestWasTrackedEvent { add => requested.Value += value; remove => requested.Value -= value; }

    public static event AdAction<string, PMAdType>? DisplayWasTrackedEvent { add => displayed.Value += value; remove => displayed.Value -= value; }

    public static event AdAction<string, PMAdType>? ClickedWasTrackedEvent { add => clicked.Value += value; remove => clicked.Value -= value; }

    public static event AdAction? InstallWasTrackedEvent { add => installed.Value += value; remove => installed.Value -= value; }

    /// <summary>Once, by the platform manager.</summary>
    public void Initialize()
    {
        PMLogger.Log("PMAdTracker :: Initialize");
        live.Value = this;
        if (PluginManager.IsPluginManagerReady)
            InitializeWhenPMIsReady();
        else
            PluginManager.PluginManagerIsReadyEvent += InitializeWhenPMIsReady;
    }

    /// <param name="provider">Its tag.</param>
    /// <param name="adType">What it is.</param>
    /// <param name="promotedApp">What it is about.</param>
    /// <param name="variant">The place.</param>
    /// <param name="creative">Number of the picture; videos have none.</param>
    public void TrackRequest(string provider, PMAdType adType, string promotedApp, string variant, string creative)
    {
        if (Tell(requested.Value, provider, adType))
            Send("requested", provider, adType, PMActivityTracker.CheckRequestCount, promotedApp, "Ads", variant, creative);
    }

    public void TrackDisplay(string provider, PMAdType adType, string promotedApp, string variant, string creative)
    {
        if (Tell(displayed.Value, provider, adType))
            Send("displayed", provider, adType, PMActivityTracker.CheckImpressionCount, promotedApp, "Ads", variant, creative);
    }

    public void TrackClick(string provider, PMAdType adType, string promotedApp, string variant, string creative)
    {
        if (Tell(clicked.Value, provider, adType))
            Send("clicked", provider, adType, PMActivityTracker.CheckImpressionCount, promotedApp, "From", variant, creative);
    }

    /// <summary>Sent once in the life of an installation.</summary>
    public void TrackInstall()
    {
        PMLogger.Log("PMAdTracker :: TrackInstall 1");
        if (!IsOn())
            return;

        EachHandler.Call(installed.Value, handler => handler());
        if (Prefs.GetInt(InstallKey) != 0 || serverUrl == "")
            return;

        Prefs.Set(InstallKey, 1);
        RunTask(SendToServer(BaseAddress("installed"), () => Prefs.Delete(InstallKey)));
    }

    protected override void Destroyed()
    {
        PluginManager.PluginManagerIsReadyEvent -= InitializeWhenPMIsReady;
        PlatformPluginManager.ConfigurationWasChangedEvent -= SetConfiguration;
    }

    private void InitializeWhenPMIsReady()
    {
        PMLogger.Log("PMAdTracker :: InitializeWhenPMIsReady");
        PluginManager.PluginManagerIsReadyEvent -= InitializeWhenPMIsReady;
        if (ConsentManager.instance is not { } consents)
            return;

        consents.ConsentsReadyEvent -= InitializeWhenPMIsReady;
        if (!consents.ConsentsReady)
        {
            consents.ConsentsReadyEvent += InitializeWhenPMIsReady;
            return;
        }

        if (OutsideChoice.Current.IsTrial)
            TrackingDesk.Open();

        SetParameters();
        PlatformPluginManager.ConfigurationWasChangedEvent += SetConfiguration;
        SetConfiguration();
    }

    /// <summary>The first of several servers. Switched off it stays so until the next start.</summary>
    private void SetConfiguration()
    {
        PMLogger.Log("PMAdTracker :: SetConfigiration");
        if (PluginManager.GetParameter("PM_AD_TRACKER_URL").SplitWithoutEmpty(';') is [var server, ..])
        {
            PMLogger.Log($"PMAdTracker :: SetServer :: {server}");
            serverUrl = server;
            adTrackerOn &= !PluginManager.GetRemoteParameter("PM_AD_TRACKER_ON").Equals("FALSE", StringComparison.OrdinalIgnoreCase);
        }

        TrackInstall(); // a service names its server after the start
    }

    private void SetParameters()
    {
        (platform, geoLocalisation, userId) = ("android", PMNativeUtils.GetAppstoreLang(), PMNativeUtils.GetAdvertisingId());
        appId = PlatformPluginManager.AppId;
        string secret = PluginManager.GetLocalParameter("PM_AD_TRACKER_SIGN");
        magicSecret = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{secret}{userId}_{appId}_")));
    }

    private static bool HasConsent => ConsentManager.instance?.HasConsent(ConsentType.analytics) == true;

    private bool IsOn()
    {
        bool isOn = adTrackerOn && HasConsent;
        if (!isOn)
            PMLogger.Log("PMAdTracker :: TrackRequest :: tracking is off");

        return isOn;
    }

    /// <summary>Whether it is also to be sent.</summary>
    private bool Tell(AdAction<string, PMAdType>? handlers, string provider, PMAdType adType)
    {
        if (!IsOn())
            return false;

        EachHandler.Call(handlers, handler => handler(provider, adType));
        return serverUrl != "";
    }

    private void Send(
        string kind, string provider, PMAdType adType, Func<string, PMImpressionType, int> count, string promotedApp, string promotedKey,
        string variant, string creative)
    {
        string tag = provider.ToUpperInvariant();
        bool isCounted = adType == PMAdType.interactive_icon || tag == PMCrossPromoProvider.Tag;
        string address = AddressWith.Value(BaseAddress(kind), "Provider", tag);
        (string Key, string Value)[] values =
        [
            (promotedKey, promotedApp),
            ("Type", TypeText(adType)),
            ("Placement", variant),
            ("Variant", creative),
            ("Repetition", (isCounted ? count(promotedApp, CountedAs(adType)) : 0).ToString(CultureInfo.InvariantCulture))
        ];
        if (kind == "clicked")
            (values[0], values[1]) = (values[1], values[0]);

        RunTask(SendToServer(values.Aggregate(address, (whole, value) => AddressWith.Value(whole, value.Key, value.Value))));
    }

    private string BaseAddress(string kind)
    {
        (string, string)[] values = [("r", magicSecret), ("User", userId), ("App", appId), ("Platform", platform), ("Geo", geoLocalisation.ToLowerInvariant())];
        return values.Aggregate($"{serverUrl}/trackcp/{kind}", (whole, value) => AddressWith.Value(whole, value.Item1, value.Item2));
    }

    /// <summary>Nobody reads the answer, and nothing is tried again.</summary>
    private static IEnumerator<Wait> SendToServer(string address, Action? failed = null)
    {
        PMLogger.Log($"PMAdTracker :: {address}");
        var call = Web.Get(address);
        yield return call;
        if (call.Error == null)
            yield break;

        PMLogger.Log($"error to send install to server: {call.Error.Message}");
        failed?.Invoke();
    }

    private static string TypeText(PMAdType type) => type switch
    {
        PMAdType.interstitial => "in",
        PMAdType.banner => "bn",
        PMAdType.interactive_icon => "ii",
        PMAdType.video => "vi",
        _ => ""
    };

    private static PMImpressionType CountedAs(PMAdType type) => type switch
    {
        PMAdType.interstitial => PMImpressionType.cross_promo_interstitial,
        PMAdType.banner => PMImpressionType.cross_promo_banner,
        PMAdType.interactive_icon => PMImpressionType.interactive_icon,
        _ => PMImpressionType.all
    };

    private static readonly PerRun<PMAdTracker?> live = new();
    private static readonly PerRun<AdAction<string, PMAdType>?> requested = new();
    private static readonly PerRun<AdAction<string, PMAdType>?> displayed = new();
    private static readonly PerRun<AdAction<string, PMAdType>?> clicked = new();
    private static readonly PerRun<AdAction?> installed = new();
}

public enum PMAdType
{
    interstitial = 0,
    banner = 1,
    interactive_icon = 2,
    video = 3,
}
