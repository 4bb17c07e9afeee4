using System.Globalization;

namespace PM;

// What the parameters mean.
public abstract partial class PlatformPluginManager
{
    private const string EmptySequence = ";Empty;";

    private readonly bool[] functionalityMatrix = new bool[Enum.GetValues<PMFunctionality>().Length];
    private readonly Dictionary<string, AdSequenceReader> adSequences = [];
    private AdSequenceReader adSequence = new();
    private float delayBetweenAds;

    /// <summary>Seconds between two looks for a loaded video.</summary>
    private float autoCacheDelay = 1.5f;

    private int[] actualVersionParts = [];
    private int[] actualVersionOnAppstoreParts = [];

    /// <summary>This program is newer than the one in the shop: it is still being looked at there.</summary>
    public bool IsInReview() => CompareVersion(actualVersionParts, actualVersionOnAppstoreParts) > 0;

    public bool DoIHaveNewestVersion() => CompareVersion(actualVersionParts, actualVersionOnAppstoreParts) >= 0;

    public bool IsFunctionalityEnable(PMFunctionality functionality) => functionalityMatrix[(int)functionality];

    public bool IsFunctionalityEnableInReview(PMFunctionality functionality) => functionalityMatrix[(int)functionality];

    private void SetConfiguration()
    {
        SetMainParameters();
        LoadSequences();
        providers.PluginManagerIsStarted();
    }

    private void SetMainParameters()
    {
        if (GetRemoteParameter("PM_DEBUG_ON") is { Length: > 0 })
            PMLogger.DEBUG = Says("PM_DEBUG_ON", "TRUE");

        SetNumber("PM_VIDEO_DELAY", ref autoCacheDelay);
        SetNumber("DELAY_BETWEEN_ADS", ref delayBetweenAds);

        // Without a shop there is nothing newer than this program, and nobody who reviews it.
        actualVersionParts = ParseVersion(Application.Version);
        actualVersionOnAppstoreParts = GetRemoteParameter("ACTUAL_VERSION_ON_APPSTORE") is { Length: > 0 } version
            ? ParseVersion(version)
            : actualVersionParts;

        Switch("ENABLE_VIDEO", PMFunctionality.videos);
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
        foreach (var (key, value) in remoteParameters)
        {
            if (VariantOf(key, "AD_VARIANT_") is { } advert)
                adSequences[advert] = Sequence(value, advert);
            else if (VariantOf(key, "VIDEO_VARIANT_") is { } video)
                freePoints.AddVideoAdsSequence(video, value);
            else if (VariantOf(key, "OFFER_WALL_VARIANT_") is { } wall)
                freePoints.AddOfferWallsSequence(wall, value);
        }
    }

    private void Switch(string key, PMFunctionality functionality)
    {
        if (GetRemoteParameter(key) is { Length: > 0 })
            functionalityMatrix[(int)functionality] = Says(key, "TRUE");
    }

    private void SetNumber(string key, ref float field)
    {
        if (float.TryParse(GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value))
            field = value;
    }

    private static AdSequenceReader Sequence(string text, string variant)
    {
        var sequence = new AdSequenceReader();
        sequence.LoadAdSequence(text, variant, PMSequenceType.interstitial);
        return sequence;
    }

    private static string? VariantOf(string key, string stem) => key.StartsWith(stem) && key.Length > stem.Length ? key[stem.Length..] : null;
}
