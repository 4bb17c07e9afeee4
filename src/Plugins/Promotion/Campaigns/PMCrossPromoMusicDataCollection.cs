/// <summary>Songs that promote something, for the radio. Documents only add to them.</summary>
public static class PMCrossPromoMusicDataCollection
{
    public static List<PMCrossPromoMusicData> musicData => songs.Value;

    private static readonly PerRun<List<PMCrossPromoMusicData>> songs = new(() => []);
}

public sealed record PMCrossPromoMusicData(
    string? songUrl, string? title, string? artist, string? album, IReadOnlyDictionary<string, string?>? additionalLinks, string? bannerUrl);
