using System.Globalization;
using System.Text.Json;

namespace PM;

/// <summary>
/// One more configuration document, for some players only: those of a country, a kind of computer, or a program that a shop still looks
/// at. What the first documents say counts more.
/// </summary>
internal static class Campaign
{
    private const int LongestName = 64;

    private static readonly int[] memories = [512, 1024, 2048, 4096]; // MB

    /// <summary>Its name or address; null: the configuration is complete as it is.</summary>
    /// <param name="config">What holds so far.</param>
    /// <param name="country">Two capitals.</param>
    public static string? Choose(IReadOnlyDictionary<string, string> config, string country)
    {
        if (IsInReview(config) && config.TryGetValue("REVIEW_CAMPAIGN", out string? review))
            return review;

        string device = "ADS_CAMPAIGN_" + Device.Model.Replace(',', '_');
        return (TryGetCampaignByTierAndDeviceClass(config, country, out string? tier) ? tier : null)
            ?? ByMemory(config)
            ?? config.GetValueOrDefault(device)
            ?? config.GetValueOrDefault("ADS_CAMPAIGN_" + nameof(PMDeviceType.Unknown))
            ?? ChangeCampaignForLocation(config.GetValueOrDefault("ADS_CAMPAIGN"), config, country)
            ?? ChangeCampaignForLocation(config.GetValueOrDefault("ADS_CAMPAIGN_URL"), config, country)
            ?? config.GetValueOrDefault("OVERRIDED_URL");
    }

    /// <summary>A bare name lies beside the other documents. Null: it would lead somewhere else.</summary>
    public static string? AddressOf(string campaign, string folder)
    {
        if (IsName(campaign))
            return folder == "" ? null : $"{folder}{campaign}.xml";

        return Uri.TryCreate(campaign, UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback)
            ? campaign
            : null;
    }

    public static bool IsName(string campaign) =>
        campaign.Length is > 0 and <= LongestName && campaign.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_');

    private static bool IsInReview(IReadOnlyDictionary<string, string> config) =>
        config.TryGetValue("ACTUAL_VERSION_ON_APPSTORE", out string? version)
        && PlatformPluginManager.CompareVersion(
            PlatformPluginManager.ParseVersion(version), PlatformPluginManager.ParseVersion(Application.Version)) < 0;

    /// <summary>"PM_TIERS" sorts countries into groups: the first group with this one counts.</summary>
    private static bool TryGetCampaignByTierAndDeviceClass(IReadOnlyDictionary<string, string> config, string country, out string? campaign)
    {
        campaign = null;
        if (!config.TryGetValue("PM_TIERS", out string? text))
            return false;

        try
        {
            using var tiers = JsonDocument.Parse(text);
            foreach (var tier in tiers.RootElement.EnumerateObject())
            {
                if (tier.Value.EnumerateArray().Any(code => code.GetString() == country))
                {
                    string key = "ADS_CAMPAIGN_" + tier.Name.ToUpperInvariant();
                    campaign = config.GetValueOrDefault(key + "_") ?? config.GetValueOrDefault(key);
                    break;
                }
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            PMLogger.LogWarning($"Cannot parse PM_TIERS: {e.Message}");
        }

        return campaign != null;
    }

    /// <summary>Of all limits that the memory keeps, the largest one that is named.</summary>
    private static string? ByMemory(IReadOnlyDictionary<string, string> config) => memories
        .Where(limit => limit >= Device.MemoryMegabytes)
        .Select(limit => config.GetValueOrDefault(string.Create(CultureInfo.InvariantCulture, $"ADS_CAMP_MEMORY_{limit}")))
        .LastOrDefault(name => name != null);

    /// <summary>Some countries get another one.</summary>
    private static string? ChangeCampaignForLocation(string? campaign, IReadOnlyDictionary<string, string> config, string country)
    {
        if (campaign == null)
            return null;

        if (config.TryGetValue("LOCATION_CAMPAIGN", out string? other)
            && config.TryGetValue("LOCATIONS_FOR_CHANGE_CAMPAIGN", out string? countries)
            && countries.Split(';').Contains(country, StringComparer.OrdinalIgnoreCase))
            campaign = other;

        return config.GetValueOrDefault("LOCATION_CAMPAIGN_" + country) ?? campaign;
    }
}
