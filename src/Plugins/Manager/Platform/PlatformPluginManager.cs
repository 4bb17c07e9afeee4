using PM.Utils;

namespace PM;

/// <summary>
/// What all platforms share: start, configuration, adverts and the way of every result back to the game. Its files follow its subjects.
/// It becomes ready once, when it has started, a configuration has been read and the promotion stands; refreshes later never make it ready again.
/// </summary>
public abstract partial class PlatformPluginManager : PluginManagerEvents, IPlatformPluginManager
{
    public static PlatformPluginManager? instance { get => live.Value.Alive(); private set => live.Value = value; }

    /// <summary>Everything is there, or is made in this very moment.</summary>
    public bool IsPluginManagerReady { get; private set; }

    public bool IsFirstSession => firstSession;

    public List<PMPush> PMPushes { get; } = [];

    public bool displayGameCenterIcon => !Says("HIDE_GAMECENTER_ICON", "TRUE");

    protected internal PMProvidersManager providers = null!;
    protected internal PMBannersMechanism bannersMechanism = null!;
    protected internal ConsentManager consentManager = null!;
    protected internal PMFreePointsEarning freePoints = null!;
    protected internal PMInteractiveIconsManager interactiveIcons = null!;

    /// <summary>A popup or prompt is open: nothing else may cover the game.</summary>
    protected internal bool etceteraDisplayed;

    private bool isInitialized;
    private bool isXMLReaded;
    private bool firstSession;

    /// <summary>
    /// Makes the parts of the layer, in this order. Each finds those before it. None may use the configuration yet: it comes with
    /// <see cref="ConfigurationWasChangedEvent"/>.
    /// </summary>
    public virtual void Initialize()
    {
        instance = this;
        LocalParameters = PMNativeUtils.GetPlistDict(LocalParametersPath);
        NoteStart();

        Make<PMLocalizationManager>("PMLocalizationManager").Initialize();
        Make<PMAdTracker>("PMAdTracker").Initialize();
        bannersMechanism = Make<PMBannersMechanism>("PMBannersMechanism");
        consentManager = Make<ConsentManager>("ConsentMaanger");
        consentManager.Initialize();
        Make<PMIOSApplicationInfo>(nameof(PMIOSApplicationInfo));
        providers = Make<PMProvidersManager>("PMProvidersManager");
        providers.Initialize(bannersMechanism, this);
        consentManager.ConsentsReadyEvent += providers.ConsentChange;
        Make<FBNotificationObserver>("FBNotificationObserver").LaunchedAfterFBNotifcationEvent += LaunchAfterFBNotif;
        SetUsualFunctions();
        InitUtilityProviders();
        PMRewardForCode.InitIfDoesntExist(Transform);
        PMRewardForCode.FailToGetRewardEvent += OnFailToGetReward;
        PMRewardForCode.GetRewardSuccessEvent += OnGetRewardSuccess;
        freePoints = Make<PMFreePointsEarning>("PMFreePointsEarning");
        freePoints.Initialize(providers);
        freePoints.EarnPointsByOfferWallEvent += OnEarnPointsByOfferWall;
        freePoints.VideoWatchedWithSuccessEvent += OnVideoWatchedSuccess;
        freePoints.VideoWatchingCaneceledEvent += OnVideoWatchingCancelled;
        freePoints.FailWhileShowingOfferWallEvent += OnFailWhileShowingOfferWall;
        freePoints.FailWhileWathchingVideoEvent += OnFailWhileWathchingVideo;
        freePoints.FailToGetOfferWallPointsEvent += OnFailToGetOfferWallPoints;
        freePoints.GetOfferWallPointsEvent += OnGetOfferWallPoints;
        freePoints.GetAllOfferWallPointsEvent += OnGetAllOfferWallPoints;
        interactiveIcons = Make<PMInteractiveIconsManager>("InteractiveIconsManager");
        interactiveIcons.InteractiveIconWasHiddenEvent += OnInteractiveIconWasHidden;
        interactiveIcons.InteractiveIconWasShownEvent += OnInteractiveIconWasShown;
        interactiveIcons.Initialize();
        InitCrossPromoMechanism();
    }

    /// <summary>All is made. Together with the first configuration it makes the layer ready.</summary>
    public void IsInitialized()
    {
        bool isLast = isXMLReaded && !isInitialized;
        isInitialized = true;
        if (isLast)
            GoReady();
    }

    /// <summary>A configuration holds, or there is none to be had.</summary>
    public void IsXMLReaded()
    {
        bool isLast = isInitialized && !isXMLReaded;
        isXMLReaded = true;
        readingXML = false;
        if (isLast)
            GoReady();
    }

    public virtual void ChangeConsents() => consentManager.ShowConsent();

    /// <summary>Providers whose adverts the configuration names, and the layer's own.</summary>
    protected abstract void InitAdProviders();

    /// <summary>Providers that are always there: store, accounts, sharing, popups.</summary>
    protected abstract void InitUtilityProviders();

    /// <summary>A program of somebody else covers the game now: the next return is none.</summary>
    public abstract void BlockBackFromBackground();

    protected T Make<T>(string name) where T : Component, new() => new SceneObject(name, Transform).Add<T>();

    /// <summary>When the caller has long gone on: results never come inside a call.</summary>
    protected void AtFrameEnd(Action call)
    {
        RunTask(Wait());

        IEnumerator<Wait> Wait()
        {
            yield return Kerbline.Engine.Wait.EndOfFrame;
            call();
        }
    }

    /// <summary>The promotion reads its document first: it may want the first advert for itself.</summary>
    private void GoReady()
    {
        if (PMCrossPromoMechanism.instance is { } promotion && !PMCrossPromoMechanism.IsAfterInitialization)
            promotion.CrossPromoAfterInitEvent += WaitBeforeCPInit;
        else
            OnPluginManagerIsReady();
    }

    private void WaitBeforeCPInit()
    {
        PMCrossPromoMechanism.instance?.CrossPromoAfterInitEvent -= WaitBeforeCPInit;
        OnPluginManagerIsReady();
    }

    private static T Missing<T>(string message, T answer)
    {
        PMLogger.Log(message);
        return answer;
    }

    protected new virtual void OnPluginManagerIsReady()
    {
        IsPluginManagerReady = true;
        InitAdProviders();
        ExcludePlugins();
        freePoints.InitProviders(providers);
        LoadIconsList();
        PluginManager.OnPluginManagerIsReady();
    }

    private static readonly PerRun<PlatformPluginManager?> live = new();
}
