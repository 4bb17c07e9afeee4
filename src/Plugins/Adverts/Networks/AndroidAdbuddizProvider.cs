using Kerbline.Plugins.Outside;
using PM;

/// <summary>AdBuddiz: interstitials. The network never says when one is over, so that is worked out.</summary>
public sealed class AndroidAdbuddizProvider : NetworkProvider, IAdsProvider
{
    private const string unit = "fullscreen";
    private const float length = 5; // seconds

    private double endAdTime;

    protected override string Code => "AdBuddiz";

    public bool ShowAd(string variant)
    {
        if (!Network.IsLoaded(unit))
        {
            Load();
            return false;
        }

        ShowInterstitial(unit, variant);
        endAdTime = Clock.RealNow + length;
        RunTask(InstantFinish());
        return true;
    }

    public bool ShowMoreGames(string variant) => ShowAd(variant);

    internal void Load() => Network.Load(unit, AdvertKind.Interstitial);

    protected override void Initialize(string?[] ids) => new SceneObject("AdBuddizListener", Transform.Parent).Add<AdBuddizListener>().Begin(this);

    protected override void HearInterstitial(AdvertNews news, string of)
    {
        if (news == AdvertNews.LoadFailed)
            ForeignMessages.Send("AdBuddizListener", nameof(AdBuddizListener.failToLoadAd), Network.Error);
    }

    private IEnumerator<Wait> InstantFinish()
    {
        while (Clock.RealNow < endAdTime)
            yield return Wait.Frame;

        if (!IsAdShowed)
            yield break;

        IsAdShowed = false;
        OnEndOfAd();
        Load(); // its program always keeps one
    }
}

/// <summary>Hears the network by its name.</summary>
public sealed class AdBuddizListener : Behaviour
{
    internal void Begin(AndroidAdbuddizProvider provider) => provider.Load();

    [Callable]
    public void failToLoadAd(string cause) => ShortMessage.Show(cause);
}
