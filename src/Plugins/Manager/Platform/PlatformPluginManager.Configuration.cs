using System.Globalization;
using Velmorin.Hosting;

namespace PM;

// Where parameters come from, and when. What is packaged holds at once; a service and campaigns may only add to it later, so nobody waits.
public abstract partial class PlatformPluginManager
{
    /// <summary>Packaged: key and text. For accounts, ids and whatever outside documents need not change.</summary>
    private const string LocalParametersPath = "PluginManager/localParameters";

    /// <summary>A campaign may lead to the next; more are a mistake.</summary>
    private const int MostDocuments = 6;

    private readonly Dictionary<string, string> remoteParameters = [];

    /// <summary>Received, and not yet merged: a campaign is on its way. The first one counts most.</summary>
    private readonly List<IReadOnlyDictionary<string, string>> xmlConfigs = [];
    private readonly HashSet<string> seenCampaigns = [];
    private XmlLoader? loader;
    private double lastConfigRefresh;
    private bool isBackupTried;

    /// <summary>One at a time; others are refused.</summary>
    private bool readingXML;

    /// <summary>Packaged with the program.</summary>
    public IReadOnlyDictionary<string, string> LocalParameters { get; private set; } = new Dictionary<string, string>();

    /// <summary>All that the documents say now.</summary>
    public IReadOnlyDictionary<string, string> RemoteParameters => remoteParameters;

    /// <summary>Where the service has newer documents and their campaigns, with "/" at its end; empty: nowhere.</summary>
    public static string ServiceFolder { get => serviceFolder.Value; set => serviceFolder.Value = value; }

    /// <summary>What this launch reads: the address that a tester has saved for it, else the service's.</summary>
    public static string xmlUrl => savedAddress.Value != "" ? savedAddress.Value : ServiceFolder;

    /// <summary>Something in the configuration has changed; it can be read already.</summary>
    public static event AdAction? ConfigurationWasChangedEvent { add => changed.Value += value; remove => changed.Value -= value; }

    /// <summary>For testers, and only in the trial: another address from the next reading on, until the game ends.</summary>
    /// <param name="onlyOnce">The next launch takes the usual one again.</param>
    public static void SetNewStartConfigForTest(bool onlyOnce, string configName) =>
        Prefs.Set(onlyOnce ? PMPrefsKeys.PM_NEW_SINGLE_START_CNF_FOR_TEST : PMPrefsKeys.PM_NEW_START_CNF_FOR_TEST, configName);

    public static void CancelNewStartConfigForTest()
    {
        Prefs.Delete(PMPrefsKeys.PM_NEW_START_CNF_FOR_TEST);
        Prefs.Delete(PMPrefsKeys.PM_NEW_SINGLE_START_CNF_FOR_TEST);
    }

    /// <summary>Part of the start: the packaged documents, at once.</summary>
    public void ReadFirstConfig() => GetNewConfig(ConfigurationDocuments.Packaged);

    /// <summary>From the service, if there is one.</summary>
    public void RefreshConfig()
    {
        TakeSavedAddress();
        RefreshConfig(xmlUrl);
    }

    public bool RefreshConfig(string configUrl)
    {
        if (readingXML)
            return false;

        if (configUrl == "")
        {
            AtFrameEnd(OnRefreshConfigFail);
            return true;
        }

        lastConfigRefresh = Clock.RealNow;
        isBackupTried = false;
        InitXmlConfig(configUrl);
        return true;
    }

    public bool RefreshConfig(IReadOnlyDictionary<string, string> config)
    {
        if (readingXML)
        {
            PMLogger.Log("RefreshConfig not available at this moment, try later");
            return false;
        }

        GetNewConfig([config]);
        return true;
    }

    /// <summary>Adds and replaces single parameters until the next whole configuration.</summary>
    public void UpdateConfiguration(IReadOnlyDictionary<string, object> diff)
    {
        foreach (var (key, value) in diff)
            remoteParameters[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

        SetConfiguration();
        OnConfigurationWasChanged();
    }

    public string GetRemoteParameter(string key) => remoteParameters.GetValueOrDefault(key) ?? TellMissing("key", key, " in server xml");

    public string GetLocalParameter(string key) => LocalParameters.GetValueOrDefault(key) ?? TellMissing("key", key);

    public string GetParameter(string key) => GetRemoteParameter(key) is { Length: > 0 } remote ? remote : GetLocalParameter(key);

    public string GetLocalParameterKey(string value) => LocalParameters.FirstOrDefault(pair => pair.Value == value).Key ?? TellMissing("value", value);

    /// <summary>For testers.</summary>
    public static IReadOnlyDictionary<string, string>? GetLocalParameters() => instance?.LocalParameters;

    /// <summary>For testers: all that holds now.</summary>
    public static IReadOnlyDictionary<string, string>? GetRemoteParameters() => instance?.RemoteParameters;

    /// <summary>In capitals.</summary>
    protected bool Says(string key, string value) => GetRemoteParameter(key).ToUpperInvariant() == value;

    /// <summary>What counts most comes first. With the campaigns that it names it replaces all that was there.</summary>
    private void GetNewConfig(IReadOnlyList<IReadOnlyDictionary<string, string>> documents)
    {
        readingXML = true;
        xmlConfigs.AddRange(documents);
        var merged = Merge(xmlConfigs);
        string? campaign = xmlConfigs.Count < MostDocuments ? Campaign.Choose(merged, GetDeviceLocalization()) : null;
        if (campaign == null || !seenCampaigns.Add(campaign))
        {
            Finish();
            return;
        }

        Prefs.Set(PMPrefsKeys.PMLoadedCampaign, campaign);
        if (Campaign.IsName(campaign) && ConfigurationDocuments.ReadPackaged(campaign) is { } packaged)
        {
            GetNewConfig([packaged]);
            return;
        }

        if (Campaign.AddressOf(campaign, ServiceFolder) is not { } place)
        {
            CampaignXmlLoadFail();
            return;
        }

        // The first configuration holds at once; its campaign follows.
        if (!isXMLReaded)
            Apply(merged);

        InitXmlConfig(place);
    }

    private void CampaignXmlLoadFail()
    {
        Prefs.Delete(PMPrefsKeys.PMLoadedCampaign);
        Finish();
    }

    /// <summary>All that could be had is there.</summary>
    private void Finish()
    {
        var merged = Merge(xmlConfigs);
        xmlConfigs.Clear();
        seenCampaigns.Clear();
        Apply(merged);
    }

    private void Apply(IReadOnlyDictionary<string, string> merged)
    {
        bool isRefresh = isXMLReaded;
        remoteParameters.Clear();
        foreach (var (key, value) in merged)
            remoteParameters[key] = value;

        Prefs.Set("HAVE_XML_FROM_SERVER", isRefresh ? 1 : 0);
        consentManager.ConsentStart();
        SetConfiguration();
        NoteNewerVersion();
        if (isRefresh)
        {
            ExcludePlugins();
            freePoints.InitProviders(providers);
        }

        IsXMLReaded();
        OnRefreshConfigSuccess();
        OnConfigurationWasChanged();
    }

    private void InitXmlConfig(string url)
    {
        readingXML = true;
        if (loader == null)
        {
            loader = Make<XmlLoader>("XmlLoader");
            loader.XmlLoadEvent += TakeLoaded;
            loader.XmlLoadFailEvent += ConfigXmlReadFail;
        }

        loader.LoadXml(url);
    }

    /// <summary>A campaign adds to what is there. All else may hold only what is different: the packaged documents say the rest.</summary>
    private void TakeLoaded(IReadOnlyList<IReadOnlyDictionary<string, string>> documents) =>
        GetNewConfig(xmlConfigs.Count > 0 ? documents : [Merge([.. documents, .. ConfigurationDocuments.Packaged])]);

    /// <summary>What was there stays. Without its campaign a configuration still holds.</summary>
    private void ConfigXmlReadFail(string url)
    {
        PMLogger.Log($"Fail to load XML from server: {url}");
        if (xmlConfigs.Count > 0)
        {
            CampaignXmlLoadFail();
        }
        else if (!isBackupTried && CanUseBackupXmlServer && GetBackupXmlServer() is { } backup)
        {
            isBackupTried = true;
            InitXmlConfig(backup);
        }
        else
        {
            if (!isXMLReaded)
                LoadDefaultNotification();

            IsXMLReaded();
            OnRefreshConfigFail();
        }
    }

    /// <summary>In spite of the parameter's name "FALSE" forbids it.</summary>
    private bool CanUseBackupXmlServer => GetLocalParameter("disable_backup_xml").ToUpperInvariant() != "FALSE";

    /// <summary>A second place for the same documents; null: there is none.</summary>
    private string? GetBackupXmlServer() => GetLocalParameter("backup_ftp_url").Trim() is { Length: > 0 } place ? place.TrimEnd('/') + "/" : null;

    private static void TakeSavedAddress()
    {
        if (!OutsideChoice.Current.IsTrial)
            return;

        if (Prefs.GetText(PMPrefsKeys.PM_NEW_SINGLE_START_CNF_FOR_TEST) is { Length: > 0 } once)
            savedAddress.Value = once;
        else if (savedAddress.Value == "")
            savedAddress.Value = Prefs.GetText(PMPrefsKeys.PM_NEW_START_CNF_FOR_TEST);

        Prefs.Delete(PMPrefsKeys.PM_NEW_SINGLE_START_CNF_FOR_TEST);
    }

    private static Dictionary<string, string> Merge(IEnumerable<IReadOnlyDictionary<string, string>> documents)
    {
        var merged = new Dictionary<string, string>();
        foreach (var (key, value) in documents.SelectMany(document => document))
            merged.TryAdd(key, value);

        return merged;
    }

    /// <summary>Only for who wants to know all, since many are asked for again and again.</summary>
    /// <returns>What counts as "not configured".</returns>
    private static string TellMissing(string what, string text, string place = "")
    {
        if (PMLogger.LogLevel == PMLogLevel.LOW)
            PMLogger.Log($"WARNING: Plugin Manager dont have parameter with {what}={text}{place}", PMLogLevel.LOW);

        return "";
    }

    private static void OnConfigurationWasChanged() => EachHandler.Call(changed.Value, handler => handler());

    private static readonly PerRun<string> serviceFolder = new(() => "");
    private static readonly PerRun<string> savedAddress = new(() => "");
    private static readonly PerRun<AdAction?> changed = new();
}
