using System.Globalization;
using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// Tells the service that looks for new players what became of them: who buys, how soon, who comes back, who likes the game. Most of it is told
/// once in the life of an installation. Without an account of the game it does nothing.
/// </summary>
public sealed class AppsFlyerProvider : Behaviour, IProvider, IConsent
{
    private const string FirstStartKey = "PMAF_FirstStart", ToldKey = "PM_AF_";

    /// <summary>Days.</summary>
    private static readonly int[] fastPayment = [1, 2, 3], returns = [1, 3, 7, 14, 30, 50, 90, 180, 360, 540, 720];

    private HashSet<string> levelsForReport = [.. "5;10;15;20;25;50;100".Split(';')];
    private bool consent;

    public bool IsProviderEnable { get; set; } = true;

    public event AdAction? FalseBackFromBackgroundEvent;

    private static AppsFlyerProvider? Current => instance.Value.Alive();

    /// <summary>With its price in the shop, and the offer that led to it.</summary>
    public static void TrackPurchaseEvent(string purchaseId, float price, int quantity, string currency, string? offer = null) =>
        TrackPurchase("af_purchase", purchaseId, price, quantity, currency, offer);

    /// <summary>The shop's own service has confirmed it.</summary>
    public static void TrackVerifiedPurchaseEvent(string purchaseId, float price, int quantity, string currency) =>
        TrackPurchase("af_purchase_verified", purchaseId, price, quantity, currency);

    public static void TrackRate() => TrackEventOncePerUser("af_rate", new Dictionary<string, string>
    {
        ["af_rating_value"] = "5",
        ["af_content_type"] = "app",
        ["af_content_id"] = PlatformPluginManager.AppId,
        ["af_max_rating_value"] = "5"
    });

    public static void TrackShare() => TrackEventOncePerUser(
        "af_share", new Dictionary<string, string> { ["af_description"] = "Sharing app " + PlatformPluginManager.AppId });

    public static void TrackLevelAchieved(int level, string score)
    {
        if (Current is not { } provider)
            return;

        string text = Text(level);
        var values = new Dictionary<string, string> { ["af_level"] = text, ["af_score"] = score };
        AttributionDesk.Report("af_level_achieved", values);
        if (provider.levelsForReport.Contains(text))
            TrackEventOncePerUser($"af_level_{text}achieved", values);
    }

    public static void TrackTutorial(bool success, string contentId) => TrackEventOncePerUser(
        "af_tutorial_completion", new Dictionary<string, string> { ["af_success"] = $"{success}", ["af_content_id"] = contentId });

    /// <summary>Also without a provider.</summary>
    public static void LogEvent(string eventName, IReadOnlyDictionary<string, string>? eventParams)
    {
        if (eventParams == null)
            PMLogger.Log("AF LOG EVENT ERROR NULL!");
        else
            AttributionDesk.Report(eventName, eventParams);
    }

    public static void LogEvent(string eventName, string eventValue)
    {
        PMLogger.Log($"AF LOG EVENT {eventName} value: {eventValue}");
        AttributionDesk.Report(eventName, new Dictionary<string, string> { ["af_value"] = eventValue });
    }

    /// <summary>What the player does not want to be told is not told later either, but it stays open.</summary>
    public static void TrackEventOncePerUser(string eventName, IReadOnlyDictionary<string, string>? values = null)
    {
        if (Current != null && !Prefs.Has(ToldKey + eventName) && AttributionDesk.Report(eventName, values ?? new Dictionary<string, string>()))
            Prefs.Set(ToldKey + eventName, 1);
    }

    public void SetConsent(bool hasConsent) => consent = hasConsent;

    public void ChangeConsent(bool changeConsent) => AttributionDesk.IsTracking = consent = changeConsent;

    public void Initialize(Transform? parent, string?[]? ids)
    {
        if (parent != null)
            Transform.SetParent(parent);

        if (ids is not [_, not null, ..])
            return;

        PMLogger.Log("START APPS FLYER INITIALIZE ");
        AttributionDesk.IsTracking = consent;
        instance.Value = this;
        if (PluginManager.GetParameter("PM_AF_LEVELS") is { Length: > 0 } levels)
            levelsForReport = [.. levels.SplitWithoutEmpty(';')];

        if (Prefs.GetInt(FirstStartKey) == 0)
            Prefs.Set(FirstStartKey, 1);
        else if (StepOf(DaysSinceFirstStart, returns) is > 0 and var step)
            TrackEventOncePerUser($"user_return_day_{Text(returns[step - 1] + 1)}_{Text(returns[step])}");

        PMLogger.Log("END APPS FLYER INITIALIZE ");
    }

    internal static void SetCustomerUserId(string id) => AttributionDesk.CustomerUserId = id;

    private static double DaysSinceFirstStart
    {
        get
        {
            var now = Clock.Wall.GetLocalNow().DateTime;
            return (now - PMUtils.PlayerPrefsGetDate("PM_FirstStartDate", now)).TotalDays;
        }
    }

    /// <summary>The first limit is never one; -1: it was too long ago.</summary>
    private static int StepOf(double days, int[] limits) => Array.FindIndex(limits, 1, limit => days <= limit);

    private static void TrackPurchase(string eventName, string purchaseId, float price, int quantity, string currency, string? offer = null)
    {
        if (Current == null)
            return;

        var values = new Dictionary<string, string>
        {
            ["af_revenue"] = Text(quantity * price),
            ["af_content_type"] = "purchase",
            ["af_content_id"] = purchaseId,
            ["af_price"] = Text(price),
            ["af_quantity"] = Text(quantity),
            ["af_currency"] = currency,
            ["af_order_id"] = "1"
        };
        if (offer != null)
            values["af_description"] = offer;

        AttributionDesk.Report(eventName, values);
        TrackEventOncePerUser("paying_user");
        if (StepOf(DaysSinceFirstStart, fastPayment) is > 0 and var step)
            TrackEventOncePerUser($"user_fast_payment_{Text(fastPayment[step])}");
    }

    private static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    private static readonly PerRun<AppsFlyerProvider?> instance = new();
}
