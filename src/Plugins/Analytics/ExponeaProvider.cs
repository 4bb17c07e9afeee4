using System.Globalization;
using Kerbline.Plugins.Analytics;
using PM;
using PM.Utils;

/// <summary>
/// Reports about play. Adds to each event who plays on what, counts visits and hours, and decides once for an installation how much of it is
/// told. What comes before it lives waits for it. Nothing is noted of a player who has not switched figures on himself.
/// </summary>
public sealed class ExponeaProvider : Behaviour, IProvider, IConsent
{
    private const string CountryKey = "PM_EXP_COUNTRY", SamplingKey = "PM_EXPONA_SAMPLING";
    private const string SessionNumberKey = "PM_SESSION_NUMBER", TimeInGameKey = "PM_SESSION_TIME_IN_GAME";
    private const string On = "TRUE", SessionStart = "session_start", FirstRun = "first_run";

    /// <summary>Older ones give way.</summary>
    private const int MostWaiting = 1000;

    private readonly HashSet<string> keyEvents = [SessionStart, "session_end", "purchase", "gems_payment", "payment", FirstRun];
    private readonly UsageService exponea = new();
    private ExponeaSampling sampling;
    private bool isExponeaReady;

    public bool IsProviderEnable { get; set; } = true;

    public event AdAction? FalseBackFromBackgroundEvent;

    /// <summary>Null: it does not live yet, or the configuration has switched it off.</summary>
    internal static ExponeaProvider? Current => live.Value.Instance.Alive();

    public static void TrackEvent(string eventName) => TrackEvent(eventName, new Dictionary<string, object?>());

    /// <param name="properties">Count more than what goes with every event.</param>
    public static void TrackEvent(string eventName, IReadOnlyDictionary<string, object?> properties)
    {
        var state = live.Value;
        if (!UsageFile.IsWanted || state.IsPluginDisabled)
            return;

        if (Current is { } provider)
        {
            provider.Send(eventName, properties);
            return;
        }

        state.WaitingQueue.Enqueue((eventName, new Dictionary<string, object?>(properties)));
        if (state.WaitingQueue.Count > MostWaiting)
            state.WaitingQueue.Dequeue();
    }

    /// <summary>The player, for the services that count; whatever the sampling says.</summary>
    public static void Identify(string playerIdentity)
    {
        if (Current is not { } provider || !UsageFile.IsWanted)
            return;

        AppsFlyerProvider.SetCustomerUserId(playerIdentity);
        provider.RefreshSession();
        Exponea.OnUpdateExponeaParameters();
        provider.exponea.Identify(playerIdentity, live.Value.Standard);
    }

    public static void UpdateExponeaParemeter(string paramKey, object? paramValue) => live.Value.Standard[paramKey] = paramValue;

    public static void UpdateExponeaParemeters(IReadOnlyDictionary<string, object?>? exponeaParameters)
    {
        foreach (var (key, value) in exponeaParameters ?? new Dictionary<string, object?>())
            UpdateExponeaParemeter(key, value);
    }

    public static int GetSessionNumber() => Prefs.GetInt(SessionNumberKey, 1);

    public string GetBaseCost(string inappKey) => PluginManager.GetParameter("base_cost_" + inappKey);

    /// <summary>For a purchase that the shop reports in no other way.</summary>
    public void OnPurchaseSuccesfull(string iapKey, string price, string currency, string baseCost) =>
        Exponea.OnPurchaseSuccesfull(iapKey, price, currency, baseCost);

    public void SetConsent(bool hasConsent) { }

    /// <summary>The player may have switched his figures on or off.</summary>
    public void ChangeConsent(bool changeConsent)
    {
        if (Current != this)
            return;

        if (UsageFile.IsWanted)
            BeginSession();
        else
            exponea.Close();
    }

    public void Initialize(Transform? parent, string?[]? ids)
    {
        if (parent != null)
            Transform.SetParent(parent);

        PMLogger.Log("START EXPONEA INITIALIZE");
        CheckCountry();
        if (PluginManager.GetParameter("EXPONEA_TURNED_ON") != On)
        {
            live.Value.IsPluginDisabled = true;
            live.Value.WaitingQueue.Clear();
            return;
        }

        live.Value.Instance = this;
        SetSampling();
        exponea.SessionStarted += OnSessionStart;
        exponea.SessionEnded += OnSessionEnd;
        SetStandardParameters();
        if (UsageFile.IsWanted)
            BeginSession();

        RunTask(ResolveWaitingQueue());
        PMLogger.Log("END EXPONEA INITIALIZE");
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (!exponea.ReportStatus(paused) || double.IsNaN(exponea.SessionStart))
            return;

        exponea.Close();
        BeginSession();
    }

    protected override void ApplicationQuitting() => exponea.Close();

    protected override void Destroyed() => PMLocalizationManager.LocalizationManagerReadyEvent -= CheckCountry;

    private void BeginSession()
    {
        if (!double.IsNaN(exponea.SessionStart))
            return;

        exponea.Open();
        TrackEvent(SessionStart);
    }

    private void Send(string eventName, IReadOnlyDictionary<string, object?> properties)
    {
        PMLogger.Log($"trackEvent :: {eventName} with sampling={sampling}");
        if (sampling == ExponeaSampling.not_tracking || sampling == ExponeaSampling.essential_tracking && !keyEvents.Contains(eventName))
            return;

        RefreshSession();
        Exponea.OnUpdateExponeaParameters();
        var standard = live.Value.Standard;
        if (PMLogger.DEBUG)
            PMLogger.Log(string.Join('\n', ["ExponeaProvider :: SetStandardParameters", .. standard.Select(pair => $"{pair.Key} :: {pair.Value}"), new string('-', 41)]));

        var all = new Dictionary<string, object?>(properties);
        foreach (var (key, value) in standard)
            all.TryAdd(key, value);

        if (eventName == SessionStart)
        {
            Exponea.OnSessionStart();
            UsageService.TrackSessionStart(all);
        }
        else
        {
            UsageService.Track(eventName, all);
        }
    }

    /// <summary>Once the country is known, for good.</summary>
    private void CheckCountry()
    {
        PMLocalizationManager.LocalizationManagerReadyEvent -= CheckCountry;
        if (Prefs.GetText(CountryKey) is "" or PMLocalizationManager.Unknown)
        {
            if (!PMLocalizationManager.IsReady)
            {
                PMLocalizationManager.LocalizationManagerReadyEvent += CheckCountry;
                return;
            }

            Prefs.Set(CountryKey, PMLocalizationManager.CountryByIp);
        }

        UpdateExponeaParemeter("country", Prefs.GetText(CountryKey));
        if (Current != null)
            RunTask(ResolveWaitingQueue());
    }

    /// <summary>Decided in the first session and kept.</summary>
    private void SetSampling()
    {
        if (PluginManager.GetRemoteParameter("PM_EXPONEA_KEY_EVENTS") is { Length: > 0 } names)
        {
            keyEvents.Clear();
            keyEvents.UnionWith(names.Split(';'));
        }

        if (PluginManager.IsFirstSession)
        {
            sampling = DrawSampling(
                PluginManager.GetRemoteParameter("PM_SAMPLING_ESSENTIAL"), PluginManager.GetRemoteParameter("PM_SAMPLING_NO"), Random.Shared.NextSingle());
            PMLogger.Log($"FIRST SESSION SAMPLING => {sampling}");
            Prefs.Set(SamplingKey, $"{sampling}");
            return;
        }

        sampling = Enum.GetValues<ExponeaSampling>().FirstOrDefault(level => $"{level}" == Prefs.GetText(SamplingKey));
        PMLogger.Log($"NEXT SESSION SAMPLING => {sampling}");
    }

    /// <summary>Each share from 0 to 1. Only one is read: that of key events counts more.</summary>
    public static ExponeaSampling DrawSampling(string essentialShare, string noShare, float draw)
    {
        float essential = Read(essentialShare);
        float none = essentialShare == "" ? Read(noShare) : 0;
        return essential + none is not (> 0 and <= 1) ? ExponeaSampling.full_tracking
            : draw <= essential ? ExponeaSampling.essential_tracking
            : draw <= essential + none ? ExponeaSampling.not_tracking
            : ExponeaSampling.full_tracking;

        static float Read(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float share) ? share : 0;
    }

    private void SetStandardParameters()
    {
        var values = new Dictionary<string, object?>
        {
            ["game_version"] = PMNativeUtils.GetAppVersion(),
            ["os_version"] = PMNativeUtils.GetOSVersion().ToString(CultureInfo.InvariantCulture),
            ["platform"] = "Android", // whoever reads the figures knows this family of editions by that name
            ["CPU"] = Device.ProcessorMegahertz,
            ["Cores"] = Device.Cores,
            ["RAM"] = Device.MemoryMegabytes,
            ["sorvane_uid"] = PMNativeUtils.GetSorvaneId()
        };
        UpdateExponeaParemeters(values);
        live.Value.Standard.TryAdd("country", null);
        RefreshSession();
    }

    private void RefreshSession()
    {
        float duration = double.IsNaN(exponea.SessionStart) ? 0 : (float)(UsageService.Timestamp - exponea.SessionStart);
        UpdateExponeaParemeter("session_duration", duration);
        UpdateExponeaParemeter("time_in_game", Prefs.GetFloat(TimeInGameKey) + duration);
        UpdateExponeaParemeter("session_number", GetSessionNumber());
    }

    private IEnumerator<Wait> ResolveWaitingQueue()
    {
        if (!isExponeaReady)
        {
            isExponeaReady = true;
            Exponea.OnExponeaReady();
        }

        if (PluginManager.GetParameter("CUSTOM_EXPONEA_ID") != On)
            Identify(PMNativeUtils.GetSorvaneId());

        yield return Wait.EndOfFrame;
        while (live.Value.WaitingQueue.TryDequeue(out var waiting))
            TrackEvent(waiting.Name, waiting.Properties);
    }

    private void OnSessionStart()
    {
        PMLogger.Log("ExponeaProvider :: OnSessionStart");
        AppsFlyerProvider.LogEvent(SessionStart, new Dictionary<string, string> { ["sorvane_uid"] = PMNativeUtils.GetSorvaneId() });
        Exponea.OnSessionStart();
        bool isFirst = !Prefs.Has(SessionNumberKey);
        Prefs.Set(SessionNumberKey, isFirst ? 1 : GetSessionNumber() + 1);
        if (isFirst)
        {
            PMLogger.Log("OnFirstRun");
            AppsFlyerProvider.LogEvent(FirstRun, new Dictionary<string, string>());
            TrackEvent(FirstRun);
        }

        RefreshSession();
    }

    private void OnSessionEnd()
    {
        PMLogger.Log("ExponeaProvider :: OnSessionEnd");
        Prefs.Set(TimeInGameKey, Prefs.GetFloat(TimeInGameKey) + (float)(UsageService.Timestamp - exponea.SessionStart));
    }

    /// <summary>Whatever outlives the provider's absence.</summary>
    private sealed class Shared
    {
        public ExponeaProvider? Instance;
        public bool IsPluginDisabled;

        /// <summary>Goes with every event.</summary>
        public readonly Dictionary<string, object?> Standard = [];
        public readonly Queue<(string Name, IReadOnlyDictionary<string, object?> Properties)> WaitingQueue = [];
    }

    private static readonly PerRun<Shared> live = new(() => new());
}
