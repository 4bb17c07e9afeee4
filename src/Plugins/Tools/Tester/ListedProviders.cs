namespace PM;

/// <summary>What each page of providers lists, and how it tells that one of them could not show anything.</summary>
internal static class ListedProviders
{
    private const string Nothing = "empty";

    /// <summary>By tag. The one that stands for no advert is none.</summary>
    public static IReadOnlyList<(string Tag, IProvider Provider)> Made(PMProvidersManager registry) =>
        [.. registry.GetProviders().Where(pair => IsReal(pair.Key)).OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => (pair.Key, pair.Value))];

    /// <summary>Described, and still to come.</summary>
    public static IReadOnlyList<PMProvider> Waiting(PMProvidersManager registry) =>
    [
        .. registry.GetProvidersData().Values.Where(data => IsReal(data.tag) && !registry.GetProviders().ContainsKey(data.tag))
            .OrderBy(data => data.tag, StringComparer.Ordinal)
    ];

    /// <summary>The line about it, which the log has, too.</summary>
    public static string Tell(string what, string tag, bool isDone)
    {
        string line = $"ShowAd {what} {(isDone ? "SUCCESS" : "FAIL")} for {tag}";
        Log.Info(line);
        if (!isDone)
            PluginManager.ShowPopup("ShowAd FAIL", $"ShowAd {what} FAILED for {tag}\nCheck log for more info.", "OK");

        return line;
    }

    private static bool IsReal(string tag) => !tag.Equals(Nothing, StringComparison.OrdinalIgnoreCase);
}
