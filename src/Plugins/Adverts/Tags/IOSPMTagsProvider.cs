using PM;

/// <summary>
/// Adverts as mark-up: from memory, from a file that was fetched before, or one of those that come with the program. The file only counts
/// while its mark is set.
/// </summary>
public sealed class IOSPMTagsProvider : TagsProvider
{
    private const string folder = "PMXmls";

    private readonly Dictionary<string, string> tags = [];

    protected override string Interstitial => "default_inter_tag";

    protected override string Video => "default_video_tag";

    /// <summary>Keeps a fetched tag for later runs.</summary>
    public static void Keep(string placement, string text)
    {
        Files.WriteText($"{folder}/{placement}", text);
        Prefs.Set(placement, 1);
    }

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
        if (PluginManager.GetRemoteParameter("PM_TAGS_REMOTE_ON") != "FALSE")
            return;

        Prefs.Delete(Interstitial);
        Prefs.Delete(Video);
    }
}
