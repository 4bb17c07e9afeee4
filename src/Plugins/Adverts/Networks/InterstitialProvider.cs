using Kerbline.Plugins.Outside;

/// <summary>A network with one unit for interstitials, which are loaded before they are shown.</summary>
public abstract class InterstitialProvider : NetworkProvider, IAdsProvider, ICachedInterstitial
{
    protected bool IsInitialized { get; private set; }

    /// <summary>As the network names it.</summary>
    protected abstract string Interstitial { get; }

    /// <summary>For the log, when it is asked to show something.</summary>
    protected abstract string NothingLoaded { get; }

    public bool ShowAd(string variant)
    {
        if (!IsInitialized || IsAdShowed)
            return false;

        if (!IsInterstitialCached())
        {
            Log.Info(NothingLoaded);
            CacheInterstitial(variant);
            return false;
        }

        OnFalseBackFromBackground();
        ShowInterstitial(Interstitial, variant);
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (IsInitialized && !IsAdShowed)
            Load(variant);
    }

    public bool IsInterstitialCached() => IsInitialized && Network.IsLoaded(Interstitial);

    /// <summary>The key of the account or of the application; the network's program part has it already.</summary>
    protected override void Initialize(string?[] ids) => IsInitialized = true;

    protected virtual void Load(string variant) => LoadInterstitial(Interstitial, variant);
}
