namespace VirovovIror.UI;

/// <summary>Where people drive on the left.</summary>
internal static class LeftHandTraffic
{
    private static readonly IReadOnlySet<string> regions = new HashSet<string>
    {
        "GB", "IE", "CY", "MT", "AU", "NZ", "WS", "IN", "PK", "LK", "BD", "PG", "BN", "HK", "LS", "BW", "KE",
        "TZ", "UG", "ZM", "ZW", "JP", "ID", "TH", "MO", "MV", "MU", "JM", "DM", "GY", "SR", "ZA", "NA", "SZ"
    }.AsReadOnly();

    /// <param name="region">Two capital letters.</param>
    public static bool IsUsedIn(string region) => regions.Contains(region);
}
