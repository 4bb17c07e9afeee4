using System.Globalization;

namespace PM;

// What the parameters mean. One that is missing or unreadable leaves its setting as it was.
public abstract partial class PlatformPluginManager
{
    private const string EmptySequence = ";Empty;";

    /// <summary>Before the country at the end of a key: the same for players there alone.</summary>
    private const string CountryMark = "___";

    private readonly bool[] functionalityMatrix = new bool[Enum.GetValues<PMFunctionality>().Length];
    private readonly Dictionary<string, AdSequenceReader> adSequences = [];
    private AdSequenceReader adSequence = new();
    private float delayBetweenAds = 5;

    /// <summary>Seconds between two looks for a loaded video.</summary>
    private float autoCacheDelay = 1.5f;

    private int[] actualVersionParts = [];
    private int[] actualVersionOnAppstoreParts = [];

    /// <summary>What is new in the version that the shop has.</summary>
    protected string updateString = "";

    /// <summary>This program is newer than the one in the shop: it is still being looked at there.</summary>
    public bool IsInReview() => CompareVersion(actualVersionParts, actualVersionOnAppstoreParts) > 0;

    public bool DoIHaveNewestVersion() => CompareVersion(actualVersionParts, actualVersionOnAppstoreParts) >= 0;

    public bool IsFunctionalityEnable(PMFunctionality functionality) => functionalityMatrix[(int)functionality];

    public bool IsFunctionalityEnableInReview(PMFunctionality functionality) => functionalityMatrix[(int)functionality];

    /// <summary>What holds before any configuration.</summary>
    private void SetUsualFunctions()
    {
        foreach (var usual in (PMFunctionality[])[PMFunctionality.banners, PMFunctionality.interestitials, PMFunctionality.game_center, PMFunctionality.facebook])
            functionalityMatrix[(int)usual] = true;
    }

    private void SetConfiguration()
    {
        SetMainParameters();
        LoadSequences();
        providers.PluginManagerIsStarted();
        SetPromotion();
        LoadNotificationsFromServer();
    }

    private void SetMainParameters()
    {
        // Only for developers: a document from outside must not make everybody's log grow.
        if (OutsideChoice.Current.IsTrial && GetRemoteParameter(PMParameters.PM_DEBUG_ON) is { Length: > 0 })
            PMLogger.DEBUG = Says(PMParameters.PM_DEBUG_ON, "TRUE");

        if (Enum.TryParse(GetParameter(PMParameters.PM_LOG_LEVEL), ignoreCase: true, out PMLogLevel level) && Enum.IsDefined(level))
            PMLogger.LogLevel = level;

        SetNumber("PM_VIDEO_DELAY", ref autoCacheDelay);
        SetNumber("DELAY_BETWEEN_ADS", ref delayBetweenAds);
        SetNumber("PM_CONFIG_REFRESH_DELAY", ref configRefreshDelay);
        SetNumber("PM_BACKGROUND_AD_DELAY", ref pmBackgroundDelayAd);
        SetNumber("PM_BCKG_RATE_DELAY", ref backgroundRateTime);
        if (GetRemoteParameter("UPDATE_DESCRIPTION") is { Length: > 0 } news)
            updateString = news;

        BlockedProviders = GetRemoteParameter($"PM_BLOCK_AD_API_{PMNativeUtils.SystemLevel}") is { Length: > 0 } blocked ? blocked.Split(';') : BlockedProviders;

        // Without a shop there is nothing newer than this program, and nobody who reviews it.
        actualVersionParts = ParseVersion(Application.Version);
        actualVersionOnAppstoreParts = GetRemoteParameter("ACTUAL_VERSION_ON_APPSTORE") is { Length: > 0 } version
            ? ParseVersion(version)
            : actualVersionParts;

        Switch("ENABLE_VIDEO", PMFunctionality.videos);
        Switch("ENABLE_ICONS", PMFunctionality.interactive_icons);
        Switch("ENABLE_INTERACTIVE_ICONS", PMFunctionality.interactive_icons);
        Switch("ENABLE_OFFER_WALLS", PMFunctionality.offer_walls);
        Switch("ENABLE_INTERESTITIALS", PMFunctionality.interestitials);
        Switch("ENABLE_MORE_GAMES", PMFunctionality.more_games);
        Switch("ENABLE_BANNERS", PMFunctionality.banners);
        Switch("ENABLE_GAME_CENTER", PMFunctionality.game_center);
    }

    private void LoadSequences()
    {
        adSequence = Sequence(GetRemoteParameter("AD_SEQUENCE") is { Length: > 0 } text ? text : EmptySequence, "default");
        bannersMechanism.AddSequence("DEFAULT", Sequence(
            GetRemoteParameter("BANNER_SEQUENCE") is { Length: > 0 } banners ? banners : EmptySequence, "default", PMSequenceType.banner));
        foreach (var (key, value) in ForHere(remoteParameters))
        {
            if (VariantOf(key, "AD_VARIANT_") is { } advert)
                adSequences[advert] = Sequence(value, advert);
            else if (VariantOf(key, "BANNER_VARIANT_") is { } banner)
                bannersMechanism.AddSequence(banner, Sequence(value, banner, PMSequenceType.banner));
            else if (VariantOf(key, "VIDEO_VARIANT_") is { } video)
                freePoints.AddVideoAdsSequence(video, value);
            else if (VariantOf(key, "OFFER_WALL_VARIANT_") is { } wall)
                freePoints.AddOfferWallsSequence(wall, value);
        }
    }

    /// <summary>Those of the player's country take the place of the general ones, wherever they stand; those of others are left out.</summary>
    private Dictionary<string, string> ForHere(IReadOnlyDictionary<string, string> parameters)
    {
        string ending = CountryMark + GetDeviceLocalization();
        var here = parameters.Where(pair => !pair.Key.Contains(CountryMark)).ToDictionary();
        foreach (var (key, value) in parameters.Where(pair => pair.Key.EndsWith(ending, StringComparison.Ordinal)))
            here[key[..^ending.Length]] = value;

        return here;
    }

    private void Switch(string key, PMFunctionality functionality)
    {
        if (GetRemoteParameter(key).ToUpperInvariant() is "TRUE" or "FALSE")
            functionalityMatrix[(int)functionality] = Says(key, "TRUE");
    }

    private void SetNumber(string key, ref float field)
    {
        if (float.TryParse(GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && value is >= 0 and < float.PositiveInfinity)
            field = value;
    }

    private static AdSequenceReader Sequence(string text, string variant, PMSequenceType type = PMSequenceType.interstitial)
    {
        var sequence = new AdSequenceReader();
        sequence.LoadAdSequence(text, variant, type);
        return sequence;
    }

    private static string? VariantOf(string key, string stem) => key.StartsWith(stem) && key.Length > stem.Length ? key[stem.Length..] : null;
}
