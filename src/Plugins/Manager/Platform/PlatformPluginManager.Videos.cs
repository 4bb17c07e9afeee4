namespace PM;

// Videos that pay, and offer walls.
public abstract partial class PlatformPluginManager
{
    private readonly HashSet<string> awaitedVideos = [];
    private string variantBeforeConsent = "";

    public virtual bool IsAnyVideoAdAvaileable(string variant) =>
        (IsFunctionalityEnable(PMFunctionality.videos) || !IsInReview()) && freePoints.IsAnyVideoAdAvailable(variant);

    /// <summary>Answered by exactly one of success, cancel and failure, at the end of the frame at the earliest.</summary>
    public virtual void ShowVideoForCoin(string variant, bool ignoreBlockAllAds)
    {
        if (!consentManager.ConsentsReady)
            AtFrameEnd(OnFailWhileWathchingVideo);
        else if (IsConsentForVideosMissing)
            AskForVideoConsent(variant);
        else
            StartVideo(variant, ignoreBlockAllAds);
    }

    /// <summary>Looks until a video is there, or once where the configuration wants no more; only for places that have one.</summary>
    public virtual void CacheVideo(string variant)
    {
        if (freePoints.HasVideos(variant) && awaitedVideos.Add(variant))
            RunTask(TryCacheUntilSuccess(variant));
    }

    public virtual void ShowOfferWall(string variant)
    {
        if (IsShowingAdsPossible(PMFunctionality.offer_walls))
            freePoints.ShowOfferWall(variant);
        else
            AtFrameEnd(OnFailWhileShowingOfferWall);
    }

    public virtual void GetOfferWallPoints(string variant) => freePoints.GetOfferWallPoints(variant);

    private bool IsConsentForVideosMissing =>
        consentManager.IsConsentRequired(ConsentType.advertisements) && !consentManager.HasConsent(ConsentType.advertisements);

    private void StartVideo(string variant, bool ignoreBlockAllAds)
    {
        if (IsShowingAdsPossible(PMFunctionality.videos, ignoreBlockAllAds: ignoreBlockAllAds))
            freePoints.ShowVideoForCoin(variant);
        else
            AtFrameEnd(OnFailWhileWathchingVideo);
    }

    /// <summary>The video comes after the answer; of several that wait for it, the last one.</summary>
    private void AskForVideoConsent(string variant)
    {
        variantBeforeConsent = variant;
        consentManager.ConsentsReadyEvent -= WaitForVideoConsent;
        consentManager.ConsentsReadyEvent += WaitForVideoConsent;
        consentManager.ShowConsent(ConsentType.advertisements);
    }

    private void WaitForVideoConsent()
    {
        consentManager.ConsentsReadyEvent -= WaitForVideoConsent;
        if (IsConsentForVideosMissing)
            AtFrameEnd(consentManager.IsUnanswered ? OnVideoWatchingCancelled : OnFailWhileWathchingVideo);
        else
            StartVideo(variantBeforeConsent, ignoreBlockAllAds: false);
    }

    private IEnumerator<Wait> TryCacheUntilSuccess(string variant)
    {
        while (!IsAnyVideoAdAvaileable(variant) && autoCacheDelay > 0)
            yield return Wait.RealSeconds(autoCacheDelay);

        awaitedVideos.Remove(variant);
    }
}
