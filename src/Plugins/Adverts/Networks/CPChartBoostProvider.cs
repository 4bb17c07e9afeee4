/// <summary>Videos at the place "CrossPromo", shown by <see cref="ChartBoostProvider"/>, which also tells how they end.</summary>
public sealed class CPChartBoostProvider : AdvertProvider, IVideoAds, IFrontProvider
{
    private const string location = "CrossPromo";

    public IProvider? Behind => ChartBoostProvider.Instance;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "CB";

    public bool IsVideoAvailable() => ChartBoostProvider.Instance?.HasVideo(location) == true;

    public void CacheVideo(string variant) => ChartBoostProvider.Instance?.CacheVideoAt(location, variant);

    public void ShowVideoForCoin(string variant)
    {
        if (ChartBoostProvider.Instance is { } provider)
            provider.ShowVideoAt(location, variant);
        else
            AtFrameEnd(OnFailWhileWathchingVideo);
    }

    protected override void Initialize(string?[] ids) { }
}
