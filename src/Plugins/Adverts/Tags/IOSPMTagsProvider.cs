using PM;

/// <summary>
/// Adverts as mark-up: from memory, from a file that was fetched before, or one of those that come with the program. The configuration may
/// name a newer one for interstitials ("PM_TAG_FILE"). The file only counts while its mark is set.
/// </summary>
public sealed class IOSPMTagsProvider : TagsProvider
{
    private const string folder = "PMXmls";
    private const int mostBytes = 1 << 20;

    private readonly Dictionary<string, string> tags = [];

    /// <summary>Asked for in this run; empty: none is wanted.</summary>
    private string tagFile = "";

    protected override string Interstitial => "default_inter_tag";

    protected override string Video => "default_video_tag";

    protected override void Initialize(string?[] ids)
    {
        var manager = new SceneObject(nameof(PMTagsManager), Transform).Add<PMTagsManager>();
        manager.PMTagsLoadSuccesEvent += LoadSucces;
        manager.PMTagsLoadFailEvent += LoadFail;
        manager.PMTagsDisplayDidSucceddEvent += DisplaySuccess;
        SetConfiguration();
        PlatformPluginManager.ConfigurationWasChangedEvent += SetConfiguration;
    }

    protected override void LoadTag(string placement, string tag) => PMTagsBinding.LoadTag(placement, tag, pays: placement == Video);

    protected override void ShowTag(string placement) => PMTagsBinding.ShowTag(placement);

    protected override bool IsTagReady(string placement) => PMTagsBinding.IsTagReady(placement);

    protected override string GetTag(string placement)
    {
        if (tags.TryGetValue(placement, out string? known))
            return known;

        if (Prefs.Has(placement) && Files.ReadText($"{folder}/{placement}") is { } kept)
            return kept;

        string edition = OutsideChoice.Current.Edition is { Length: > 0 } name ? name : "desktop";
        return tags[placement] = Assets.Text($"PluginManager/Tags/{edition}_{placement}") ?? "";
    }

    private void SetConfiguration()
    {
        if (PluginManager.GetRemoteParameter("PM_TAGS_REMOTE_ON") == "FALSE")
        {
            tagFile = "";
            Prefs.Delete(Interstitial);
            Prefs.Delete(Video);
        }
        else if (PluginManager.GetRemoteParameter("PM_TAG_FILE") is { Length: > 0 } url && url != tagFile)
        {
            tagFile = url;
            GetNewTagFile(url, Interstitial);
        }
    }

    /// <summary>Keeps it for later runs, too. Without an answer the old one stays.</summary>
    private void GetNewTagFile(string url, string tagName) => Web.Send(new WebRequest(url) { SizeLimit = mostBytes }).Done += call =>
    {
        if (url != tagFile || call.Error != null || ((WebCall)call).Result?.Text is not { Length: > 0 } text)
            return;

        Files.WriteText($"{folder}/{tagName}", text);
        Prefs.Set(tagName, 1);
        tags.Remove(tagName);
    };
}
