using Velmorin.Hosting;

namespace PM;

/// <summary>
/// The configuration as a table that can be changed while the game runs: from any address or file, by hand, and for the next starts. What is
/// applied holds until the next document comes.
/// </summary>
public sealed class PMConfigEditorGUI : TesterPage
{
    private const string FileEnd = "Provide config url starting with http://";
    private const string StartAgain = "You can now quit the game and start again. The game will be loaded with config: ";

    private readonly SortedDictionary<string, string> configDict = new(StringComparer.Ordinal);
    private readonly TesterField editedKey = new("Key", "new_key"), editedValue = new("Value", "new_value");
    private readonly TesterField customConfigUrlText = new("Custom"), testConfigSuffix = new("Test suffix", "_TEST");
    private readonly PMConfigDownloader configDownloader;
    private readonly PMXmlDownloader xmlDownloader;

    private Action<string>? waitingForChoice;
    private string currentConfigUrl = "", downloadingCampaign = "";

    /// <summary>The table was a whole configuration before it was changed by hand.</summary>
    private bool isWhole;

    /// <param name="place">Its helpers live there.</param>
    public PMConfigEditorGUI(SceneObject place) : base("Config")
    {
        Fields = [editedKey, editedValue, customConfigUrlText, testConfigSuffix];
        configDownloader = place.Add<PMConfigDownloader>();
        configDownloader.ConfigDownloadedEvent += ConfigDownloaded;
        configDownloader.ConfigDownloadFailedEvent += ConfigDownloadFailed;
        xmlDownloader = place.Add<PMXmlDownloader>();
        xmlDownloader.XmlDownloadedEvent += (url, table) => EachHandler.Call(CampaignDownloadedEvent, handler => handler(downloadingCampaign, url, table));
        xmlDownloader.XmlDownloadFailedEvent += (url, error) => Say("Campaign download FAILED!", $"Error: {error}. Campaign url: {url}");
        PluginManager.PopupButtonClickEvent += PopupButtonClicked;
    }

    /// <summary>Where a configuration comes from.</summary>
    public enum ConfigType { Original = 0, Production = 1, Test = 2, Custom = 3 }

    /// <summary>Name, address and content of a further document.</summary>
    public delegate void CampaignDownloadedDelegate(string campaignName, string url, IReadOnlyDictionary<string, string> table);

    public event CampaignDownloadedDelegate? CampaignDownloadedEvent;

    public bool haveConfig => configDict.Count > 0;

    public string CurrentConfigUrl => currentConfigUrl;

    public override string Summary =>
        $"{configDict.Count} entries   {currentConfigUrl} & CAMP: {Prefs.GetText(PMPrefsKeys.PMLoadedCampaign)}   Localization: {PluginManager.GetDeviceLocalization()}";

    public override IReadOnlyList<(string Name, float Left)> Columns => [("Config:", 0), ("Value", 0.45f)];

    public override IReadOnlyList<TesterLine> Lines => [.. configDict.Select(pair => new TesterLine(pair.Key, [pair.Key, pair.Value]))];

    private static string UsualAddress => DocumentAt(PlatformPluginManager.ServiceFolder);

    private string Production => IsTestConfig(currentConfigUrl) ? currentConfigUrl[..^testConfigSuffix.Text.Length] : currentConfigUrl;

    /// <summary>Those have the suffix at their end.</summary>
    private bool IsTestConfig(string address) => testConfigSuffix.Text != "" && address.EndsWith(testConfigSuffix.Text, StringComparison.Ordinal);

    /// <summary>What holds now, when nothing was loaded yet.</summary>
    public void Show()
    {
        if (currentConfigUrl == "")
            currentConfigUrl = DocumentAt(PlatformPluginManager.xmlUrl);

        if (isWhole)
            return;

        customConfigUrlText.Text = currentConfigUrl;
        Fill(PlatformPluginManager.GetRemoteParameters() ?? new Dictionary<string, string>());
    }

    public override void Choose(string key)
    {
        base.Choose(key);
        EditEntry(key, configDict.GetValueOrDefault(key, ""));
    }

    public void EditEntry(string key, string value) => (editedKey.Text, editedValue.Text) = (key, value);

    public override IReadOnlyList<TesterAction> Actions(string? key)
    {
        List<TesterAction> actions =
        [
            new("Entry", "EDIT/ADD", () => AddToConfig(editedKey.Text.Trim(), editedValue.Text)),
            new("Entry", "REMOVE", () => RemoveConfirm(editedKey.Text.Trim())),
            new("Entry", "Apply changes", () => ApplyChanges()),
            new("Load", "Load Test config", () => SwitchConfig(ConfigType.Test)),
            new("Load", "Load Original config", () => SwitchConfig(ConfigType.Original)),
            new("Load", "Load Production config", () => SwitchConfig(ConfigType.Production)),
            new("Load", "Load custom config", () => SwitchConfig(ConfigType.Custom)),
            new("Keep", "Save to file", SaveConfigToFile),
            new("Keep", "Load from file", LoadConfigFromFile),
            new("Keep", "Load this url on next launch", AskForNextLaunch),
            new("Keep", "Reset saved url", ForgetNextLaunch)
        ];
        if (key != null && (key.Contains("ADS_CAMPAIGN", StringComparison.Ordinal) || key.Contains("LOCATION_CAMPAIGN", StringComparison.Ordinal)))
            actions.Insert(3, new("Entry", "Open campaign", () => ShowCampaign(key, configDict.GetValueOrDefault(key, ""))));

        return actions;
    }

    public void SwitchConfig(ConfigType type) => DownloadConfig(type switch
    {
        ConfigType.Test => Production + testConfigSuffix.Text,
        ConfigType.Production => Production,
        ConfigType.Custom => customConfigUrlText.Text,
        _ => PluginManager.GetLocalParameter("xmlUrl") is { Length: > 0 } own ? own : UsualAddress
    });

    public void DownloadConfig(string url)
    {
        url = StripCdnFromUrl(url.Trim());
        currentConfigUrl = url;
        isWhole = false;
        configDict.Clear();
        Prefs.Delete(PMPrefsKeys.PMLoadedCampaign);
        if (url.StartsWith("http", StringComparison.Ordinal))
            configDownloader.DownloadConfig(url);
        else
            ConfigDownloadFailed(url, FileEnd);
    }

    public void AddToConfig(string key, string value)
    {
        if (configDict.ContainsKey(key))
            Say("Value changed", $"The key '{key}' has new value '{value}'.");
        else
            Say("Added entry", $"Added key '{key}' with value '{value}'.");

        configDict[key] = value;
        Wanted = key;
    }

    /// <summary>False, and nothing changes, when there is no entry, a key cannot stand in a document, or another configuration is on its way.</summary>
    public bool ApplyChanges()
    {
        if (!ValidateKeys())
            return false;

        if (!PluginManager.RefreshConfig(new Dictionary<string, string>(configDict)))
        {
            Say("Nothing changed", "Another configuration is on its way, try later.");
            return false;
        }

        Log.Info($"{configDict.Count} parameters hold now.");
        return true;
    }

    public static string StripCdnFromUrl(string url) => url.Replace("//cdn.", "//", StringComparison.Ordinal);

    /// <summary>Where a further document lies that is named in relation to a folder. Steps that lead out of it end at its root.</summary>
    public static string AddressOfCampaign(string folder, string url)
    {
        if (url.StartsWith("http", StringComparison.Ordinal))
            return url;

        folder = folder.TrimEnd('/');
        url = url.TrimStart('/');
        while (url.StartsWith("../", StringComparison.Ordinal))
        {
            url = url[3..];
            int end = folder.LastIndexOf('/');
            folder = end <= 0 ? "" : folder[end - 1] == '/' ? folder : folder[..end];
        }

        return folder == "" ? url : $"{folder}/{url}";
    }

    /// <param name="address">Of a folder it is the document that counts most.</param>
    private static string DocumentAt(string address)
    {
        address = StripCdnFromUrl(address);
        return address.EndsWith('/') ? $"{address}{OutsideChoice.Current.Documents[0]}.xml" : address;
    }

    private void ShowCampaign(string name, string url)
    {
        if (url == "")
        {
            PMLogger.Log("Can't show campaign. Campaign url is null!");
            return;
        }

        downloadingCampaign = name;
        string folder = PluginManager.GetLocalParameter("ftp_url") is { Length: > 0 } own ? own : PlatformPluginManager.ServiceFolder;
        string file = Campaign.IsName(url) ? url + ".xml" : url;
        xmlDownloader.DownloadXml(AddressOfCampaign(folder, file));
    }

    private void ConfigDownloaded(string url, IReadOnlyDictionary<string, string> document)
    {
        Fill(document);
        foreach (var (key, value) in ConfigurationDocuments.Packaged.SelectMany(packaged => packaged))
            configDict.TryAdd(key, value); // documents hold only what differs

        ApplyChanges();
    }

    private static void ConfigDownloadFailed(string url, string message)
    {
        string text = $"Download of config FAILED!!! Config: {url}\n{message}";
        Log.Warning(text);
        Say("Config download FAIL!", text);
    }

    private void Fill(IReadOnlyDictionary<string, string> table)
    {
        isWhole = true;
        configDict.Clear();
        foreach (var (key, value) in table.Where(pair => !pair.Key.StartsWith('#')))
            configDict[key] = value;
    }

    private bool ValidateKeys()
    {
        if (!isWhole || !haveConfig)
        {
            Say("Nothing changed", "Download config first!");
            return false;
        }

        if (configDict.Keys.FirstOrDefault(key => key == "" || char.IsNumber(key[0])) is not { } wrong)
            return true;

        string why = wrong == "" ? "A key is empty." : $"The key {wrong} starts with a number, which is not allowed.";
        Say("Nothing changed", why);
        return false;
    }

    private void RemoveConfirm(string key)
    {
        waitingForChoice = answer =>
        {
            if (answer == "Remove")
                configDict.Remove(key);
        };
        PluginManager.ShowPopup("Remove key", $"Really remove '{key}'?", "Cancel", "Remove");
    }

    private string FileName => currentConfigUrl[(currentConfigUrl.LastIndexOf('/') + 1)..] is { Length: > 0 } name ? name : "config.xml";

    private void SaveConfigToFile()
    {
        if (ValidateKeys())
            PMConfigDownloader.SaveConfigToFile(FileName, configDict);
    }

    private void LoadConfigFromFile()
    {
        if (PMConfigDownloader.LoadConfigFromFile(FileName) is not { } saved)
        {
            Say("No such file", $"{FileName} was never saved.");
            return;
        }

        Fill(saved);
        ApplyChanges();
    }

    private void AskForNextLaunch()
    {
        waitingForChoice = answer =>
        {
            if (answer is not ("Once" or "Always"))
                return;

            PlatformPluginManager.SetNewStartConfigForTest(onlyOnce: answer == "Once", currentConfigUrl);
            Say("Config url saved", $"{StartAgain}{currentConfigUrl} - {answer.ToUpperInvariant()}");
        };
        PluginManager.ShowPopup("Load url on next launch", "Load config from current url on next launch", "Once", "Always");
    }

    private static void ForgetNextLaunch()
    {
        PlatformPluginManager.CancelNewStartConfigForTest();
        Say("Config url restored", $"{StartAgain}{UsualAddress}");
    }

    private void PopupButtonClicked(string button)
    {
        var choice = waitingForChoice;
        waitingForChoice = null;
        choice?.Invoke(button);
    }

    private static void Say(string title, string text) => PluginManager.ShowPopup(title, text, "OK");
}
