using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>
/// The platform manager of this program. What a phone would do is done by providers and by the stand-ins in "Outside"; a service without
/// one answers that there is none.
/// </summary>
public sealed partial class AndroidPluginManager : PlatformPluginManager
{
    /// <summary>Returns to come that are none, since something of ours covered the game.</summary>
    private readonly PMSemafor backgroundPMSemafor = new();

    /// <summary>The player left from an advert, or the advert itself made the game rest. Not every network says so.</summary>
    private bool wasCovered;

    /// <summary>Something lies over the game that would hide whatever else is shown.</summary>
    private bool IsCovered => IsAdVisible() || freePoints.IsDisplayed;

    public override void Initialize()
    {
        ScheduledNotices.Deliver();
        Make<AndroidPauseCollector>(nameof(AndroidPauseCollector)).PMMakePauseEvent += OnPluginManagerMakePause;
        base.Initialize();
        InitShop();
    }

    public override void BlockBackFromBackground() => backgroundPMSemafor.Block();

    public override bool AppIsInstalled(string appId) => PMNativeUtils.HasAppInstalledById(appId) || PMIOSApplicationInfo.AppIsInstalled(appId);

    public override void CheckThatAppsAreInstalled(string[] appIds) =>
        AtFrameEnd(() => OnCheckAppsInstalled([.. appIds.Where(AppIsInstalled)]));

    protected override void ApplicationPaused(bool paused)
    {
        if (paused)
        {
            wasCovered = IsCovered;
            OnLeft();
            return;
        }

        if (!wasCovered && !backgroundPMSemafor.IsBlocked)
            OnBackFromBackground();

        backgroundPMSemafor.Unblock();
        OnReturned();
    }
}
