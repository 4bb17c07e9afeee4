using PM;

/// <summary>Something that a campaign promotes: on this computer a pack or a vehicle of the game.</summary>
public sealed class PMCrossPromoApplication(string appId)
{
    private Ad? lastKeyword;
    private DateTime lastDisplayTime;

    /// <summary>Also part of saved keys.</summary>
    public string AppId => appId;

    public IReadOnlyList<PMCrossPromoCreative> creatives = [];
    public IReadOnlyList<PMCrossPromoCreative> banners = [];
    public IReadOnlyList<PMCrossPromoScreenAd> screenAds = [];
    public IReadOnlyList<PMCrossPromoVideoData>? videoAds;
    public IReadOnlyList<PMCrossPromoVideoData>? interstitialVideoAds;

    /// <summary>Not before.</summary>
    public DateTime startTime;

    public PMCrossPromoFrequention frequency = PMCrossPromoFrequention.everytime;

    /// <summary>Seconds.</summary>
    public int specifiedFrequenctionTime = 1;
    public string trackingLink = "";

    /// <summary>Opened instead of a page in the shop; empty: there is none.</summary>
    public string link = "";

    /// <summary>Given by the logic that owns it.</summary>
    public int id = -1;

    /// <summary>Null: any will do.</summary>
    public IReadOnlySet<string>? keywords;

    /// <summary>Smaller ones first. A new one begins a new history of displays.</summary>
    public int Priority
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            RefreshLastDisplayTime();
        }
    }

    /// <summary>For which the last choice was made.</summary>
    public Ad? LastKeyword { set => lastKeyword = value; }

    public PMCrossPromoCreative? GetCreative() => PromotionLuck.Choose(creatives, creative => creative.PercentageChance);

    public PMCrossPromoCreative? GetBanner() => PromotionLuck.Choose(banners, banner => banner.PercentageChance);

    public PMCrossPromoScreenAd? GetScreenAd() => PromotionLuck.Choose(screenAds, strip => strip.PercentageChance);

    public PMCrossPromoVideoData? GetVideo() => PromotionLuck.Choose(videoAds, video => video.chance);

    public PMCrossPromoVideoData? GetInterstitialVideo() => PromotionLuck.Choose(interstitialVideoAds, video => video.chance);

    public bool IsAnyInterstitial() => creatives.Count > 0;

    public bool IsAnyBanner() => banners.Count > 0;

    public bool IsAnyScreenAd() => screenAds.Count > 0;

    public bool IsAnyVideoAd() => videoAds is { Count: > 0 };

    public bool IsAnyInterstitialVideo() => interstitialVideoAds is { Count: > 0 };

    public bool AppIsInstalled() => PluginManager.AppIsInstalled(appId);

    /// <summary>It has not been shown too recently.</summary>
    public bool CanBeDisplayed()
    {
        var since = Now - lastDisplayTime;
        return frequency switch
        {
            PMCrossPromoFrequention.once_per_specified_time => since.TotalSeconds >= specifiedFrequenctionTime,
            PMCrossPromoFrequention.once_per_hour => since.TotalHours >= 1,
            PMCrossPromoFrequention.once_per_day => since.TotalDays >= 1,
            _ => true
        };
    }

    public void WasDisplayed()
    {
        lastKeyword?.AdShowed();
        lastDisplayTime = Now;
        PMUtils.PlayerPrefsSetDate(DisplayKey, lastDisplayTime);
    }

    public void RefreshLastDisplayTime() => lastDisplayTime = PMUtils.PlayerPrefsGetDate(DisplayKey, DateTime.MinValue);

    internal static DateTime Now => Clock.Wall.GetLocalNow().DateTime;

    private string DisplayKey => $"PMCP_{appId}_{Priority}";
}

/// <summary>How often the same thing may be shown.</summary>
public enum PMCrossPromoFrequention
{
    once_per_specified_time = -1,
    everytime = 1,
    once_per_hour = 2,
    once_per_day = 3,
}
