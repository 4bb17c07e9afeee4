namespace PM;

// Promotion of the game's own packs and vehicles: one more provider, and small signs behind a door of their own.
public abstract partial class PlatformPluginManager
{
    private const string DocumentKey = "PM_CP_CONF";

    /// <summary>Seconds in which the very first launch shows no signs.</summary>
    private float timeOfLaunch = 30;
    private float CPRefreshTime = 10; // minutes

    public virtual void RegisterInteractiveIconPlace(int x, int y, int iconSize)
    {
        if (MayShowIcons())
            interactiveIcons.RegisterIconPlace(x, y, iconSize);
    }

    public virtual void RegisterSceneInteractiveIcon(int iconID)
    {
        if (MayShowIcons())
            interactiveIcons.RegisterSceneInteractiveIcon(iconID);
    }

    public virtual void UnregisterInteractiveIconPlace(int x, int y, float timeToHide)
    {
        if (AreIconsOn)
            interactiveIcons.UnregisterIconPlace(x, y, timeToHide);
    }

    public virtual void UnregisterSceneInteractiveIcon(int iconId, float timeToHide)
    {
        if (AreIconsOn)
            interactiveIcons.UnregisterSceneInteractiveIcon(iconId, timeToHide);
    }

    public virtual void UnregisterAllInteractiveIconPlaces(float timeToHide)
    {
        if (AreIconsOn)
            interactiveIcons.UnregisterAllIconPlaces(timeToHide);
    }

    public virtual void UnregisterAllInteractiveIcons(float timeToHide) => UnregisterAllInteractiveIconPlaces(timeToHide);

    public virtual int GetAvailableIconsCount() => interactiveIcons.GetAvailableIconsCount();

    public bool IsIconsFunctionalityEnabled() => IsFunctionalityEnable(PMFunctionality.interactive_icons);

    /// <summary>Part of the start. One provider with three names.</summary>
    private void InitCrossPromoMechanism()
    {
        var provider = Make<PMCrossPromoProvider>("PMCrossPromoProvider");
        provider.InitializeOnStart(Transform);
        PMCrossPromoMechanism.ConfigUpdateEvent += UpdateConfiguration;
        PMCrossPromoMechanism.InterstitialWillShowEvent += OnFirstCrossPromoWillShow;
        Connect(provider);
        foreach (string tag in (ReadOnlySpan<string>)[PMCrossPromoProvider.Tag, "PWF", "CP"])
        {
            providers.Add(tag, provider);
            freePoints.AddNewProvider(tag, provider, isAlternative: tag != PMCrossPromoProvider.Tag);
        }
    }

    /// <summary>Like any other advert: it gets one end, and nothing else comes meanwhile.</summary>
    private void OnFirstCrossPromoWillShow()
    {
        openShows++;
        adShowed.Block();
        OnInterstitialWillShow();
    }

    /// <summary>A configuration holds.</summary>
    private void SetPromotion()
    {
        SetNumber("PM_II_LAUNCH_DELAY", ref timeOfLaunch);
        SetNumber("PM_CP_REFRESH_DELAY", ref CPRefreshTime, unreadable: 60);
        if (GetParameter("PM_CP_START_ON") is { Length: > 0 } isOn)
            Prefs.Set("PM_CP_START_ON", isOn == "FALSE" ? "FALSE" : "TRUE");

        if (GetRemoteParameter("PM_CP_START_IS_VIDEO") is { Length: > 0 } isVideo)
            Prefs.Set("PM_CP_START_IS_VIDEO", isVideo == "TRUE" ? "TRUE" : "FALSE");

        if (GetRemoteParameter("PM_CP_AFTER_WHICH_START").WholeNumber() is { } start)
            Prefs.Set("PM_CP_AFTER_WHICH_START", start);

        if (GetRemoteParameter("PM_REFRESH_ICONS_TIME").Number() is { } seconds)
            interactiveIcons.SetRefreshTime(seconds);

        PMCrossPromoMechanism.AfterFirstConfig = true;
        if (GetRemoteParameter("PM_CROSS_PROMO_CONFIG") is not { Length: > 0 } document)
            return;

        if (Prefs.GetText(DocumentKey) != document)
            PMCrossPromoMechanism.instance?.RefreshConfig(document);
        else
            TryShowFirstCrossPromo();
    }

    private void TryShowFirstCrossPromo()
    {
        if (IsLeftForLater(TryShowFirstCrossPromo))
            return;

        if (Prefs.GetText("PM_CP_START_IS_VIDEO", "FALSE") != "TRUE")
            bannersMechanism.HideBannerIfShowed();

        PMCrossPromoMechanism.instance!.InitFirstAd(blockAllAds);
    }

    /// <summary>The player was away for long.</summary>
    private void RefreshCrossPromoAndIconsIfPossible()
    {
        if ((Clock.Wall.GetLocalNow().DateTime - PMCrossPromoMechanism.lastRefreshTime).TotalMinutes <= CPRefreshTime)
            return;

        PMIOSApplicationInfo.UpdateRegisteredApps();
        string document = GetRemoteParameter("PM_CROSS_PROMO_CONFIG");
        if (Prefs.GetText(DocumentKey) != document)
            PMCrossPromoMechanism.instance?.RefreshConfig(document);

        LoadIconsList();
    }

    private void LoadIconsList()
    {
        if (GetRemoteParameter("INTERACTIVE_ICONS_URL") is { Length: > 0 } list)
            interactiveIcons.LoadRemoteIconsList(list);
    }

    private bool AreIconsOn => !Says("PM_INTERACTIVE_ICON_KILL", "TRUE") && IsIconsFunctionalityEnabled();

    private bool MayShowIcons()
    {
        string? refusal = !AreIconsOn ? "Can't show Interactive Icon, functionality disabled!"
            : IsFirstLaunch && Clock.RealNow < timeOfLaunch ? "CAN'T SHOW INTERACTIVE ICON, first launch"
            : null;
        return Answer(refusal);
    }
}
