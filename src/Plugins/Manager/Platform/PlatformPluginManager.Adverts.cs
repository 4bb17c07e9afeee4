using System.Runtime.CompilerServices;
using Velmorin.Hosting;

namespace PM;

// Full-screen adverts between other things. The game covers itself at each "will show", so each gets exactly one end or failure.
public abstract partial class PlatformPluginManager
{
    /// <summary>Seconds in which an accepted advert may be neither on the screen nor over.</summary>
    private const float longestSilence = 10;

    /// <summary>So many are loaded ahead for one place.</summary>
    private const int loadsAtOnce = 2;
    private const float loadTime = 1.5f; // seconds that a load is shown as running

    private readonly Dictionary<string, (string Text, AdSequenceReader Sequence)> namedSequences = [];

    /// <summary>Held from the acceptance of an advert to its end.</summary>
    private readonly PMSemafor adShowed = new("adverts");
    private Ad lastAd = new("");
    private bool isCachedAd;
    private bool tryToShowFirstAd = true;

    /// <summary>Failures since the last request.</summary>
    private int failCounter;

    /// <summary>"Will show" without an answer yet. An end without a beginning is dropped.</summary>
    private int openShows;

    /// <summary>Number of the last accepted advert.</summary>
    private int shows;

    /// <summary>Shown between other things; "Empty": nothing yet.</summary>
    public static Ad LastAd => instance?.lastAd is { Name.Length: > 0 } ad ? ad : new Ad("Empty");

    /// <summary>The game has no places for strips; whoever shows one does so by itself.</summary>
    public static Ad LastBanner => new("Empty");

    /// <summary>The clip that the player sees now.</summary>
    public static Ad LastVideo => instance?.freePoints.actualVideo ?? new Ad("Empty");

    public virtual void ShowAdIfPossible(bool rateIsAppAvailable) => Show(adSequence, "AD_SEQUENCE", isCached: false, alwaysShow: false);

    public virtual void ShowAdWithVariant(string adVariant, bool alwaysShow) => Show(GetVariant(adVariant), adVariant, isCached: false, alwaysShow);

    /// <summary>Only what is loaded already.</summary>
    public virtual void ShowCachedAdWithVariant(string adVariant) => Show(GetVariant(adVariant), adVariant, isCached: true, alwaysShow: false);

    public virtual void CacheAdWithVariant(string adVariant)
    {
        if (Prefs.GetInt(BlockKey) == 1)
        {
            PMLogger.Log("After Buying Inapp cache is disabled");
            return;
        }

        var sequence = GetVariant(adVariant);
        sequence.SortByPriorities();
        int handled = 0;
        for (int tries = sequence.Count; tries > 0 && handled < loadsAtOnce; tries--)
        {
            var ad = sequence.GetNextAd();
            if (IsAdCached(ad))
            {
                InterstitialSemafor.UnBanAd(ad.Name);
                handled++;
            }
            else if (IsCacheAvaileable(ad))
            {
                CacheAd(ad);
                InterstitialSemafor.BanAd(ad.Name);
                handled++;
            }
        }
    }

    /// <summary>One that may still be shown today. The empty one is always there, and nothing to cover the game for.</summary>
    public virtual bool IsAdCached(string adVariant)
    {
        var sequence = GetVariant(adVariant);
        return Enumerable.Range(0, sequence.Count).Select(sequence.Item)
            .Any(ad => !ad.LimitReached() && IsAdCached(ad) && Provider<IAdsProvider>(ad) is not EmptyAdProvider);
    }

    public bool IsAdVisible() => adShowed.IsBlocked || moreGamesShowed || PMCrossPromoMechanism.FirstInterstitialOn;

    /// <summary>Also takes away the one that is on the screen, when its network can.</summary>
    public virtual void BlockAllAds()
    {
        blockAllAds = true;
        bannersMechanism.HideBannerIfShowed();
        if (adShowed.IsBlocked)
            Provider<IKillShowedAd>(lastAd)?.KillShowedAd();
    }

    /// <summary>The provider takes the advert and will tell its end.</summary>
    protected abstract bool TryShowAd(Ad ad);

    protected abstract bool TryShowMoreGames(Ad ad);

    /// <summary>Null, and a line in the log, when it does not live or cannot do that.</summary>
    /// <param name="ad">Names it.</param>
    /// <param name="asker">For the log.</param>
    protected T? Provider<T>(Ad ad, [CallerMemberName] string asker = "") where T : class
    {
        bool lives = providers.ContainsKey(ad.Name);
        if (lives && providers[ad.Name] is T provider)
            return provider;

        PMLogger.Log($"{asker} :: {(lives ? $"provider {ad.Name} doesn't implement " : $"adsProviders don't contains ad with name {ad.Name}")}");
        return null;
    }

    protected void EndOfAd()
    {
        StopTracking();
        adShowed.Unblock();
        bannersMechanism.BannerCanBeShowed();
        Tell(isShown: true);
    }

    /// <summary>Another one takes its place, once, unless the player drives.</summary>
    protected void AdFail()
    {
        StopTracking();
        if (!adShowed.IsBlocked)
            return;

        adShowed.Unblock();
        if (!PMCrossPromoMechanism.CancelFail && GetGameState() != PMGameState.gameplay && TryShowInstead())
            return;

        failCounter++;
        bannersMechanism.BannerCanBeShowed();
        Tell(isShown: false);
    }

    protected void EndOfMoreGames() => EndOfAd();

    /// <summary>Once in a run, with the first provider that can.</summary>
    protected void TryShowFirstAd()
    {
        bool isDue = tryToShowFirstAd && GetParameter("PM_CP_START_ON") != "TRUE" && GetRemoteParameter("PM_AD_ON_START") == "TRUE";
        tryToShowFirstAd = false;
        if (isDue)
            ShowAdWithVariant("GAME_START", alwaysShow: false);
    }

    private PMAdSemafor InterstitialSemafor => field ??= new PMAdSemafor("INTERSTITIAL", tries: 3);

    private AdSequenceReader SaveAdsSequence => NamedSequence("SAVE_ADS_SEQUENCE", PMSequenceType.interstitial);

    private void Show(AdSequenceReader sequence, string reportedVariant, bool isCached, bool alwaysShow)
    {
        openShows++;
        OnInterstitialWillShow();
        if (IsShowingAdsPossible(PMFunctionality.interestitials, alwaysShow: alwaysShow))
        {
            if (isCached)
                sequence.SortByPriorities();

            failCounter = 0;
            if (TryEach(sequence, isCached ? TryInvokeCachedAd : TryInvokeAd) is { } ad)
            {
                (lastAd, isCachedAd) = (ad, isCached);
                LogEvent("SHOW_INTERSTITIAL", new Dictionary<string, string> { ["variant"] = reportedVariant, ["AD"] = ad.Name });
                return;
            }

            if (isCached && TryShowCachedSaveAA())
                return;
        }

        AtFrameEnd(() => Tell(isShown: false));
    }

    private static Ad? TryEach(AdSequenceReader sequence, Func<Ad, bool> tryShow)
    {
        for (int tries = sequence.Count + 2; tries > 0; tries--)
        {
            var ad = sequence.GetNextAd();
            if (tryShow(ad))
                return ad;
        }

        return null;
    }

    private bool TryInvokeAd(Ad ad)
    {
        if (Provider<IProvider>(ad) == null)
            return false;

        if (TryShowAd(ad))
            return Accept(ad);

        PMLogger.Log($"{nameof(TryInvokeAd)} :: impossible to show ad with name {ad.Name}");
        return false;
    }

    private bool TryInvokeCachedAd(Ad ad)
    {
        if (!IsAdCached(ad))
        {
            PMLogger.Log($"{nameof(TryInvokeCachedAd)} :: provider {ad.Name} is not cached ");
            return false;
        }

        InterstitialSemafor.UnBanAd(ad.Name);
        return TryInvokeAd(ad);
    }

    private bool Accept(Ad ad)
    {
        adShowed.Block();
        lastTimeOfShowingAd = Clock.RealNow;
        PMActivityTracker.StartTrackPluginActivityAndGetId(PMActivityType.show_interstitial, ad.Name);
        PMLogger.Log($"TRY SHOW AD {ad.Name}");
        RunTask(Watch(++shows, Provider<IAdsProvider>(ad)));
        return true;
    }

    /// <summary>A provider that says yes and then nothing must not leave the game covered.</summary>
    private IEnumerator<Wait> Watch(int show, IAdsProvider? provider)
    {
        double silentSince = Clock.RealNow;
        while (show == shows && adShowed.IsBlocked)
        {
            if (provider?.IsAdShowed == true)
                silentSince = Clock.RealNow;
            else if (Clock.RealNow - silentSince > longestSilence)
                AdFail();

            yield return Wait.RealSeconds(0.5f);
        }
    }

    /// <summary>Its provider can load, and has not failed too often lately.</summary>
    private bool IsCacheAvaileable(Ad ad)
    {
        const string asker = "IsCacheAvailable";
        if (Provider<ICachedInterstitial>(ad, asker) == null)
            return false;

        if (!InterstitialSemafor.IsAdBanned(ad.Name))
            return true;

        PMLogger.Log($"{asker} :: provider {ad.Name} is blocked, to manny time try cache without success ");
        return false;
    }

    private void CacheAd(Ad ad)
    {
        int activity = PMActivityTracker.StartTrackPluginActivityAndGetId(PMActivityType.cache_interstitial, ad.Name);
        Core.BehaviourHost.InvokeAfterRealtime(() => PMActivityTracker.StopTrackPluginActivity(activity), loadTime);
        Provider<ICachedInterstitial>(ad)!.CacheInterstitial(ad.Variant);
    }

    private bool IsAdCached(Ad ad) => Provider<ICachedInterstitial>(ad)?.IsInterstitialCached() == true;

    /// <summary>The game's own promotion, when there is one.</summary>
    private bool TryShowCachedSaveAA()
    {
        var ad = new Ad("AA", SaveAdsSequence);
        if (Says("PM_SAVE_CP", "FALSE") || !TryInvokeCachedAd(ad))
            return false;

        (lastAd, isCachedAd) = (ad, true);
        return true;
    }

    private bool TryShowInstead()
    {
        PMLogger.Log($"TRY SHOW SAVE AD with actual ad with fail ={lastAd.Name}");
        if (!Says("PM_SAVE_CP", "FALSE"))
            return failCounter++ <= 0 && TryShowCachedSaveAA();

        if (isCachedAd || Says("DOUBLE_ADS", "TRUE"))
            return false;

        if (SaveAdsSequence is { Count: > 0 } sequence)
        {
            if (failCounter >= sequence.Count)
                return false;

            failCounter = sequence.Count;
            return TryEach(sequence, TryInvokeAd) != null;
        }

        // Two networks in turn.
        if (failCounter++ > 1)
            return false;

        lastAd = new Ad(lastAd.Name == "CB" ? "RM" : "CB");
        return TryInvokeAd(lastAd);
    }

    private void StopTracking() => PMActivityTracker.StopTrackPluginActivity(PMActivityType.show_interstitial, lastAd.Name);

    private void Tell(bool isShown)
    {
        if (openShows == 0)
            return;

        openShows--;
        if (isShown)
            OnEndOfAd();
        else
            OnAdFail();
    }

    /// <summary>A place without adverts of its own has the usual ones.</summary>
    private AdSequenceReader GetVariant(string adVariant)
    {
        if (adVariant == "STANDARD")
            return adSequence;

        if (adSequences.TryGetValue(adVariant, out var own))
            return own;

        PMLogger.Log(
            $"There is no sequence on server with this name {adVariant}, please check xml with configuration application will use standard sequence");
        return adSequence;
    }

    /// <summary>The sequence names more than the empty one.</summary>
    private bool HasAdverts(string adVariant)
    {
        var sequence = GetVariant(adVariant);
        return Enumerable.Range(0, sequence.Count).Any(i => Provider<IAdsProvider>(sequence.Item(i)) is not (null or EmptyAdProvider));
    }

    /// <summary>Kept as long as its text stays, so that all take their turns.</summary>
    private AdSequenceReader NamedSequence(string key, PMSequenceType type)
    {
        string text = GetRemoteParameter(key);
        if (namedSequences.TryGetValue(key, out var known) && known.Text == text)
            return known.Sequence;

        var sequence = new AdSequenceReader();
        sequence.LoadAdSequence(text, "default", type);
        namedSequences[key] = (text, sequence);
        return sequence;
    }
}
