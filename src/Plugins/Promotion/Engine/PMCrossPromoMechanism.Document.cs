using System.Text.Json;
using PM;
using Velmorin.Hosting;

// The document that says what is promoted where.
public sealed partial class PMCrossPromoMechanism
{
    private const int MostBytes = 8 << 20;

    private Dictionary<string, PMCrossPromoCampaign> campaigns = [];

    /// <summary>Words that take turns: only what carries the next one is shown. Null: any will do.</summary>
    public static AdSequenceReader? InterstitialKeywordsSequence => run.Value.Interstitials;

    public static AdSequenceReader? VideoKeywordsSequence => run.Value.Videos;

    public static AdSequenceReader? BannerKeywordsSequence => run.Value.Banners;

    /// <param name="config">The document.</param>
    /// <param name="address">Where it came from.</param>
    /// <param name="initialConfig">The first one of a run shows nothing by itself.</param>
    internal void ParseCrossPromoConfig(string config, string address, bool initialConfig)
    {
        try
        {
            using var document = JsonDocument.Parse(config);
            Read(document.RootElement, address);
            EachHandler.Call(CrossPromoInitSuccessEvent, handler => handler());
            if (!initialConfig)
                ShowFirstCrossPromoWhenApplicationInfoIsReady();
        }
        catch (Exception e) when (DocumentValues.IsMistake(e))
        {
            PMLogger.Log($"WARNIGN EXCEPTION while parsing Cross Promo {e.Message}");
        }

        FinishLoading();
    }

    /// <summary>What the player has is not promoted, so the list of it comes first.</summary>
    private void ShowFirstCrossPromoWhenApplicationInfoIsReady()
    {
        PMIOSApplicationInfo.RegisteredAppsUpdatedEvent -= ShowFirstCrossPromoWhenApplicationInfoIsReady;
        if (PMIOSApplicationInfo.RegisteredAppsUpdated)
            InitFirstAd(blockAllAds: false);
        else
            PMIOSApplicationInfo.RegisteredAppsUpdatedEvent += ShowFirstCrossPromoWhenApplicationInfoIsReady;
    }

    /// <summary>What stands before a mistake counts. The former campaigns hold until there is a new one.</summary>
    private void Read(JsonElement root, string address)
    {
        string domain = root.Text("domain") ?? "", tracker = root.Text("tracker") ?? "";
        if (root.Text("cross") is { Length: > 0 } cross)
            RunTask(DownloadRedCross(cross));

        var kept = run.Value;
        kept.Interstitials = Keywords(root, "interstitialKeywordsSequence", PMSequenceType.interstitial) ?? kept.Interstitials;
        kept.Videos = Keywords(root, "videoKeywordsSequence", PMSequenceType.video) ?? kept.Videos;
        kept.Banners = Keywords(root, "bannerKeywordsSequence", PMSequenceType.interstitial) ?? kept.Banners;
        if (root.TryGetProperty("radioTracks", out var tracks))
        {
            foreach (var track in tracks.EnumerateArray().Select(ReadTrack).Where(track => track.songUrl != ""))
                PMCrossPromoMusicDataCollection.musicData.Add(track);
        }

        var read = new Dictionary<string, PMCrossPromoCampaign>();
        if (root.TryGetProperty("campaigns", out var list))
        {
            foreach (var entry in list.EnumerateArray())
            {
                string name = entry.GetProperty("name").Text() ?? throw new FormatException("A campaign has no name.");
                read.TryAdd(name, new PMCrossPromoCampaign(name, entry.GetProperty("applications"), domain, tracker));
                campaigns = read;
            }
        }

        campaigns = read;
        if (root.TryGetProperty("configOverride", out var change) && MayChangeParameters(address))
            Override(change);
    }

    /// <summary>Parameters name addresses: they come only from this program itself, or over a line that nobody can change.</summary>
    private static bool MayChangeParameters(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var place) && (place.Scheme == Uri.UriSchemeHttps || place.Host == OwnPromotion.Host);

    private static void Override(JsonElement change)
    {
        if (change.ValueKind != JsonValueKind.Object)
            return;

        var values = change.EnumerateObject().ToDictionary(pair => pair.Name, pair => (object)(pair.Value.Text() ?? ""));
        Log.Info($"Promotion changes parameters: {string.Join(", ", values.Keys)}");
        EachHandler.Call(configUpdate.Value, handler => handler(values));
    }

    private static AdSequenceReader? Keywords(JsonElement root, string key, PMSequenceType type)
    {
        if (root.Text(key) is not { } text)
            return null;

        var reader = new AdSequenceReader();
        reader.LoadAdSequence(text, "CROSS_PROMO", type);
        reader.SortByPriorities();
        return reader;
    }

    /// <summary>All of its keys must be there.</summary>
    private static PMCrossPromoMusicData ReadTrack(JsonElement track)
    {
        var links = track.GetProperty("additionalLinks").EnumerateObject().ToDictionary(link => link.Name, link => link.Value.GetString());
        return new PMCrossPromoMusicData(
            Words("trackUrl"), Words("title"), Words("artist"), Words("album"), links.Count > 0 ? links : null, Words("bannerUrl"));

        string? Words(string key) => track.GetProperty(key) is { ValueKind: JsonValueKind.String } text ? text.GetString() : null;
    }
}
