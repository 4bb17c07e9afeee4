using System.Globalization;

namespace PM;

/// <summary>How a provider has done since somebody first looked at it.</summary>
internal sealed class ProviderFigures
{
    private double askedAt;

    public ProviderFigures(IProvider provider)
    {
        if (provider is IInterstitialTracking interstitials)
        {
            interstitials.GetInterstitialRequestEvent += (_, _) => Ask();
            interstitials.InterstitialCachedSuccessfulEvent += _ => Load();
            interstitials.InterstitialCachedFailEvent += _ => Fail();
            interstitials.InterstitialDisplayEvent += _ => Shown++;
        }

        if (provider is IVideoTracking videos)
        {
            videos.GetVideoRequestEvent += (_, _) => Ask();
            videos.VideoCachedSuccessfulEvent += _ => Load();
            videos.VideoCachedFailEvent += _ => Fail();
            videos.VideoDisplayEvent += _ => Shown++;
        }
    }

    public int Loaded { get; private set; }

    public int Shown { get; private set; }

    public int Failed { get; private set; }

    /// <summary>How long the last answer took.</summary>
    public string Answer { get; private set; } = "-";

    private void Ask() => askedAt = Clock.RealNow;

    private void Load()
    {
        Loaded++;
        Answer = string.Create(CultureInfo.InvariantCulture, $"{Clock.RealNow - askedAt:0.0} s");
    }

    private void Fail()
    {
        Failed++;
        Answer = "no fill";
    }
}
