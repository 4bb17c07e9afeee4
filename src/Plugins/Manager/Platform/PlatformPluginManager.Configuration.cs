using System.Globalization;
using Velmorin.Hosting;
using Velmorin.Serialization.Json;

namespace PM;

// Where parameters come from, and when.
public abstract partial class PlatformPluginManager
{
    /// <summary>Packaged: key and text. For accounts, ids and whatever outside documents need not change.</summary>
    private const string LocalParametersPath = "PluginManager/localParameters";

    private readonly Dictionary<string, string> remoteParameters = [];
    private IReadOnlyDictionary<string, string> localParameters = new Dictionary<string, string>();
    private XmlLoader? loader;
    private double lastConfigRefresh;

    /// <summary>One at a time; others are refused.</summary>
    private bool readingXML;

    /// <summary>Where newer documents lie; empty: nowhere.</summary>
    public static string xmlUrl { get => address.Value; set => address.Value = value; }

    /// <summary>Something in the configuration has changed; it can be read already.</summary>
    public static event AdAction? ConfigurationWasChangedEvent { add => changed.Value += value; remove => changed.Value -= value; }

    /// <summary>Part of the start: the packaged documents, at once.</summary>
    public void ReadFirstConfig() => Take(ConfigurationDocuments.Packaged);

    /// <summary>From the service, if there is one.</summary>
    public void RefreshConfig() => RefreshConfig(xmlUrl);

    public void RefreshConfig(string configUrl)
    {
        if (readingXML)
            return;

        if (configUrl == "")
        {
            AtFrameEnd(OnRefreshConfigFail);
            return;
        }

        readingXML = true;
        lastConfigRefresh = Clock.RealNow;
        if (loader == null)
        {
            loader = Make<XmlLoader>("XmlLoader");
            loader.XmlLoadEvent += Take;
            loader.XmlLoadFailEvent += ConfigXmlReadFail;
        }

        loader.LoadXml(configUrl);
    }

    public void RefreshConfig(IReadOnlyDictionary<string, string> config)
    {
        if (readingXML)
            PMLogger.Log("RefreshConfig not available at this moment, try later");
        else
            Take([config]);
    }

    /// <summary>Adds and replaces single parameters until the next whole configuration.</summary>
    public void UpdateConfiguration(IReadOnlyDictionary<string, object> diff)
    {
        foreach (var (key, value) in diff)
            remoteParameters[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

        SetConfiguration();
        OnConfigurationWasChanged();
    }

    public string GetRemoteParameter(string key) => remoteParameters.GetValueOrDefault(key, "");

    public string GetLocalParameter(string key) => localParameters.GetValueOrDefault(key, "");

    public string GetParameter(string key) => GetRemoteParameter(key) is { Length: > 0 } remote ? remote : GetLocalParameter(key);

    public string GetLocalParameterKey(string value) => localParameters.FirstOrDefault(pair => pair.Value == value).Key ?? "";

    /// <summary>In capitals.</summary>
    protected bool Says(string key, string value) => GetRemoteParameter(key).ToUpperInvariant() == value;

    /// <summary>What counts most comes first. It replaces all that was there.</summary>
    private void Take(IReadOnlyList<IReadOnlyDictionary<string, string>> documents)
    {
        remoteParameters.Clear();
        foreach (var (key, value) in documents.SelectMany(document => document))
            remoteParameters.TryAdd(key, value);

        consentManager.Start(isOff: GetRemoteParameter("PM_CONSENT_OFF") == "TRUE");
        SetConfiguration();
        IsXMLReaded();
        OnRefreshConfigSuccess();
        OnConfigurationWasChanged();
    }

    /// <summary>What was there stays.</summary>
    private void ConfigXmlReadFail(string url)
    {
        PMLogger.Log($"Fail to load XML from server: {url}");
        IsXMLReaded();
        OnRefreshConfigFail();
    }

    private static void OnConfigurationWasChanged() => EachHandler.Call(changed.Value, handler => handler());

    private static IReadOnlyDictionary<string, string> ReadLocalParameters()
    {
        try
        {
            var container = Json.GetContainerFromJson(Assets.Text(LocalParametersPath) ?? "", LocalParametersPath);
            return container.Properties.ToDictionary(parameter => parameter.Key, parameter => parameter.Value.Value);
        }
        catch (FormatException e)
        {
            Log.Error(e.Message);
            return new Dictionary<string, string>();
        }
    }

    private static readonly PerRun<string> address = new(() => "");
    private static readonly PerRun<AdAction?> changed = new();
}
