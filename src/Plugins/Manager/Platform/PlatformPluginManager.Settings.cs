using System.Globalization;

namespace PM;

// What the parameters mean. One that is missing leaves its setting as it was.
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
        if (OutsideChoice.Current.IsTrial && TryParseBool(PMParameters.PM_DEBUG_ON, out bool isDebugOn))
            SwitchDebugLog(isDebugOn);

        if (TryGetEnum(GetParameter(PMParameters.PM_LOG_LEVEL), out PMLogLevel level))
            PMLogger.LogLevel = level;

        SetNumber("PM_VIDEO_DELAY", ref autoCacheDelay, unreadable: 1.5f);
        SetNumber("DELAY_BETWEEN_ADS", ref delayBetweenAds);
        SetNumber("PM_CONFIG_REFRESH_DELAY", ref configRefreshDelay, unreadable: 10);
        SetNumber("PM_BACKGROUND_AD_DELAY", ref pmBackgroundDelayAd, unreadable: 30);
        SetNumber("PM_BCKG_RATE_DELAY", ref backgroundRateTime, unreadable: 1);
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

    /// <summary>The player hears of each newer version once, and only in the menu.</summary>
    private void NoteNewerVersion()
    {
        const string savedVersion = "actualVersionOnAppstore";
        if (DoIHaveNewestVersion())
            return;

        string version = GetRemoteParameter("ACTUAL_VERSION_ON_APPSTORE");
        if (Prefs.GetText(savedVersion) != version)
        {
            Prefs.Set(savedVersion, version);
            Prefs.Set(AndroidEtceteraProvider.VersionsToldKey, 0);
        }

        RunTask(Tell());

        IEnumerator<Wait> Tell()
        {
            yield return Wait.Until(() => Core.IsInitialized && gameState != PMGameState.gameplay && IOwnThings.Current?.IsMenuOpen != false);
            if (Prefs.GetInt(AndroidEtceteraProvider.VersionsToldKey) == 0)
                ShowUpdatePopup();
        }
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
        var here = new Dictionary<string, string>();
        var localizedSequenceNames = new HashSet<string>();
        foreach (var (key, value) in parameters)
        {
            if (TryParseSequenceName(key, out string name, localizedSequenceNames))
                here[name] = value;
        }

        return here;
    }

    /// <summary>False: it is meant for others, or this country has one of its own.</summary>
    /// <param name="unparsedSequenceName">The key as it stands there.</param>
    /// <param name="parsedSequenceName">Without its country.</param>
    /// <param name="localizedSequenceNames">Those that this country has. Grows.</param>
    private bool TryParseSequenceName(string unparsedSequenceName, out string parsedSequenceName, HashSet<string> localizedSequenceNames)
    {
        parsedSequenceName = unparsedSequenceName;
        if (!unparsedSequenceName.Contains(CountryMark))
            return !localizedSequenceNames.Contains(unparsedSequenceName);

        string ending = CountryMark + GetDeviceLocalization();
        if (!unparsedSequenceName.EndsWith(ending, StringComparison.Ordinal))
            return false;

        parsedSequenceName = unparsedSequenceName[..^ending.Length];
        localizedSequenceNames.Add(parsedSequenceName);
        return true;
    }

    /// <summary>Whoever switches it on from outside also wants to read it here.</summary>
    private static void SwitchDebugLog(bool on)
    {
        if (!on)
            PMLogger.LogWarning("Config disabling DEBUG log");

        PMLogger.DEBUG = on;
        if (!on)
            return;

        Console.Open();
        PMLogger.Log("Config enabling DEBUG log, remote parameter is TRUE");
    }

    /// <summary>By name, in any letters, or by number.</summary>
    private static bool TryGetEnum<T>(string enumValueString, out T value) where T : struct, Enum =>
        Enum.TryParse(enumValueString, ignoreCase: true, out value) && Enum.IsDefined(value);

    private bool TryParseBool(string key, out bool value) => bool.TryParse(GetRemoteParameter(key), out value);

    /// <summary>Times and counts: nothing below 0.</summary>
    private bool TryParseFloat(string key, out float value) =>
        float.TryParse(GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out value) && value is >= 0 and < float.PositiveInfinity;

    private void Switch(string key, PMFunctionality functionality)
    {
        if (TryParseBool(key, out bool isOn))
            functionalityMatrix[(int)functionality] = isOn;
    }

    /// <param name="key">Missing: the setting stays as it was.</param>
    /// <param name="field">The setting.</param>
    /// <param name="unreadable">Holds when there is something, but no number. Null: then it stays, too.</param>
    private void SetNumber(string key, ref float field, float? unreadable = null)
    {
        if (TryParseFloat(key, out float value))
            field = value;
        else if (unreadable is { } usual && GetRemoteParameter(key) != "")
            field = usual;
    }

    private static AdSequenceReader Sequence(string text, string variant, PMSequenceType type = PMSequenceType.interstitial)
    {
        var sequence = new AdSequenceReader();
        sequence.LoadAdSequence(text, variant, type);
        return sequence;
    }

    /// <summary>
    /// The name behind the stem. A key belongs to a stem that it holds anywhere, but its name always begins at the same sign: "XAD_VARIANT_PAUSE"
    /// is for the place "_PAUSE". The keys come from outside, and so does the rule.
    /// </summary>
    private static string? VariantOf(string key, string stem) =>
        key.Contains(stem.TrimEnd('_')) && key.Length > stem.Length ? key[stem.Length..] : null;
}
