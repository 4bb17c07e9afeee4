using System.Globalization;
using System.Text.Json;

/// <summary>Reads one promoted thing from its list of values: id, pictures, kind, priority, first day, how often, and so on.</summary>
internal static class ApplicationReader
{
    private const int Id = 0, Creatives = 1, Kind = 2, Priority = 3, Start = 4, Frequency = 5, Tracking = 6, Keywords = 8, Media = 9;
    private const int FewestValues = 6;

    /// <summary>Null: this program cannot promote it.</summary>
    public static PMCrossPromoApplication? Read(JsonElement entry, string domainName, string trackerDomain)
    {
        if (entry.GetArrayLength() < FewestValues)
            return null;

        var app = new PMCrossPromoApplication(entry[Id].Text() ?? "");
        app.RefreshLastDisplayTime();
        ReadCreatives(app, entry[Creatives], domainName);
        if ((entry[Kind].Text().WholeNumber() ?? 0) != 0)
            return null;

        app.Priority = entry[Priority].Text().WholeNumber() ?? 0;
        app.startTime = DateTime.TryParse(entry[Start].Text(), CultureInfo.InvariantCulture, out var start) ? start : PMCrossPromoApplication.Now;
        (app.frequency, app.specifiedFrequenctionTime) = (entry[Frequency].Text().WholeNumber() ?? 1) switch
        {
            < 0 and var seconds and > int.MinValue => (PMCrossPromoFrequention.once_per_specified_time, -seconds),
            2 => (PMCrossPromoFrequention.once_per_hour, 1),
            3 => (PMCrossPromoFrequention.once_per_day, 1),
            _ => (PMCrossPromoFrequention.everytime, 1)
        };
        app.trackingLink = entry.TextAt(Tracking) is { } path ? trackerDomain + path : "";
        app.keywords = entry.TextAt(Keywords)?.SplitWithoutEmpty(',').Select(word => word.Trim()).ToHashSet();
        if (entry.GetArrayLength() > Media)
            ReadMedia(app, entry[Media]);

        return app;
    }

    private static void ReadCreatives(PMCrossPromoApplication app, JsonElement list, string domainName)
    {
        var (creatives, banners, strips) = (new List<PMCrossPromoCreative>(), new List<PMCrossPromoCreative>(), new List<PMCrossPromoScreenAd>());
        (app.creatives, app.banners, app.screenAds) = (creatives, banners, strips);
        int number = 0;
        foreach (var entry in list.EnumerateArray())
        {
            string id = (++number).ToString(CultureInfo.InvariantCulture);
            float chance = (entry[0].Text().Number() ?? 100) / 100;
            var type = (PMCrossPromoCreativeType)(entry.TextAt(2).WholeNumber() ?? -1);
            if (type == PMCrossPromoCreativeType.screen_ad)
            {
                var place = new Vector2(entry[3].NeededNumber(), entry[4].NeededNumber()) / 100;
                float height = entry[5].NeededNumber() / 100;
                var aligment = (PMCrossPromoCreativeAligment)entry[6].NeededWholeNumber();
                if (PictureChoice.ForScreenAd(entry[1], height) is { } strip)
                    strips.Add(new PMCrossPromoScreenAd(app, chance, domainName + strip, place, height, aligment) { Id = id });

                continue;
            }

            string? path = type switch
            {
                PMCrossPromoCreativeType.banner => PictureChoice.ForBanner(entry[1]),
                PMCrossPromoCreativeType.rect => PictureChoice.ForRect(entry[1]),
                PMCrossPromoCreativeType.fullscreen => PictureChoice.ForFullScreen(entry[1]),
                _ => null
            };
            if (path != null)
                (type == PMCrossPromoCreativeType.banner ? banners : creatives).Add(new PMCrossPromoCreative(app, chance, domainName + path, type) { Id = id });
        }
    }

    /// <summary>Of each kind only the last list counts.</summary>
    private static void ReadMedia(PMCrossPromoApplication app, JsonElement media)
    {
        foreach (var kind in media.EnumerateObject())
        {
            var segment = kind.Value.EnumerateObject().LastOrDefault();
            if (segment.Value.ValueKind == JsonValueKind.Undefined)
                continue; // it is empty

            if (kind.Name == "videoAds")
                app.videoAds = [.. segment.Value.EnumerateArray().Select(ReadVideo)];
            else if (kind.Name == "interstitialVideoAds")
                app.interstitialVideoAds = [.. segment.Value.EnumerateArray().Select(ReadVideo)];
            else if (kind.Name == "playableAds_inter")
                PMCrossPromoPlayableDataCollection.playableAds_inter = [.. segment.Value.EnumerateArray().Select(ReadPlayable)];
            else if (kind.Name == "playableAds_video")
                PMCrossPromoPlayableDataCollection.playableAds_video = [.. segment.Value.EnumerateArray().Select(ReadPlayable)];
        }
    }

    private static PMCrossPromoVideoData ReadVideo(JsonElement entry) => new()
    {
        chance = entry.TryGetProperty("chance", out var chance) ? chance.NeededNumber() / 100 : 0,
        videoURL = entry.Text("videoURL"),
        videoDuration = entry.TryGetProperty("videoDuration", out var duration) ? duration.NeededWholeNumber() : 0,
        videoExitTime = entry.TryGetProperty("videoExitTime", out var exit) ? exit.NeededWholeNumber() : 0,
        loop = entry.Text("loop")
    };

    private static PMCrossPromoPlayableData ReadPlayable(JsonElement entry) =>
        new(entry.TryGetProperty("chance", out var chance) ? chance.NeededNumber() : 0, entry.Text("playableURL") ?? "");
}
