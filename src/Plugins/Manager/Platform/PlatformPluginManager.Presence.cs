namespace PM;

// The player leaves and comes back. Minimising counts, and whatever covers the whole game; another window in front does not.
public abstract partial class PlatformPluginManager
{
    private const string LastRatingQuestionKey = "PM_LastRTADate";
    private const string SessionTimeKey = "PM_SESSION_TIME";

    /// <summary>Seconds with the game in front, until which it counts as the first visit.</summary>
    private const float FirstVisit = 15;

    private double leftAt;
    private double cameAt;
    private float configRefreshDelay = 10; // minutes
    private float pmBackgroundDelayAd = 30; // seconds away
    private float backgroundRateTime = 1; // days

    /// <summary>Marks of a new installation, for all that must not come too early.</summary>
    private void NoteStart()
    {
        cameAt = Clock.RealNow;
        Prefs.Set("PM_NUMBER_OF_STARTS", Prefs.GetInt("PM_NUMBER_OF_STARTS") + 1);
        Prefs.Delete(PMPrefsKeys.PMLoadedCampaign);
        firstSession = Prefs.GetInt("PM_FIRST_SESSION") == 0;
        Prefs.Set("PM_FIRST_SESSION", 1);
        if (Prefs.GetInt("PM_FirstStart") != 0)
            return;

        Prefs.Set("PM_FirstStart", 1);
        PMUtils.PlayerPrefsSetDate("PM_FirstStartDate", Clock.Wall.GetLocalNow().DateTime);
        PMUtils.PlayerPrefsSetDate(LastRatingQuestionKey, Clock.Wall.GetLocalNow().DateTime);
    }

    protected void OnLeft()
    {
        leftAt = Clock.RealNow;
        float played = Prefs.GetFloat(SessionTimeKey) + (float)(Clock.RealNow - cameAt);
        Prefs.Set(SessionTimeKey, played);
        cameAt = Clock.RealNow; // quitting may follow upon leaving
        firstSession &= played < FirstVisit;
        SetLocalNotifications();
    }

    protected void OnReturned()
    {
        cameAt = Clock.RealNow;
        ClearLocalNotifications();
    }

    protected override void ApplicationQuitting() => OnLeft();

    /// <summary>He was really away.</summary>
    protected new void OnBackFromBackground()
    {
        if (xmlUrl != "" && (Clock.RealNow - lastConfigRefresh) / 60 > configRefreshDelay)
            RefreshConfig();

        RefreshCrossPromoAndIconsIfPossible();
        PluginManager.OnBackFromBackground();
        if (!Says("DISABLE_PM_BACKGROUND", "TRUE") && Prefs.GetInt(BlockKey) == 0 && !WouldDisturb && Clock.RealNow - leftAt > pmBackgroundDelayAd)
            Greet();
    }

    private bool WouldDisturb => gameState == PMGameState.gameplay && GetRemoteParameter("PM_BCKG_ON_GAMEPLAY") != "TRUE";

    /// <summary>Asks for a rating, or shows an advert, where the configuration has one for this moment.</summary>
    private void Greet()
    {
        var now = Clock.Wall.GetLocalNow().DateTime;
        if (CanShowRateThisApp() && GetRemoteParameter("PM_ENABLE_BCKG_RATE") == "TRUE"
            && (now - PMUtils.PlayerPrefsGetDate(LastRatingQuestionKey, now)).TotalDays > backgroundRateTime)
        {
            PMUtils.PlayerPrefsSetDate(LastRatingQuestionKey, now);
            ShowRateThisApp();
            return;
        }

        string variant = GetLocalParameter("background_sequence") is { Length: > 0 } wanted ? wanted : "FROM_BACKGROUND";
        if (PluginManager.IsBackgroundAdActive && HasAdverts(variant))
            RunTask(ShowSoon(variant));
    }

    private IEnumerator<Wait> ShowSoon(string variant)
    {
        yield return Wait.Seconds(1);
        if (!WouldDisturb) // he may have begun to drive
            ShowAdWithVariant(variant, alwaysShow: false);
    }
}
