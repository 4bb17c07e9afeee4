namespace Kerbline.Plugins.Outside;

/// <summary>Stands in for the program that plays promotional videos over the whole screen: one at a time, the last that was loaded.</summary>
internal sealed class PromotionPlayer : IForeignClass
{
    private readonly AdvertNetwork network = new("PROMOTION");
    private string source = "";
    private bool isWanted;

    public PromotionPlayer() => network.Told += (news, _, _) => Hear(news);

    /// <summary>Who hears the news of the next one.</summary>
    public static CPVideoType Listener { get => listener.Value; set => listener.Value = value; }

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "LoadStream":
                source = (string)arguments[0]!;
                network.Load(source, AdvertKind.Video);
                return null;
            case "StartVideo":
                isWanted = true;
                Start();
                return null;
            default:
                throw new ArgumentException($"There is no method '{method}'.");
        }
    }

    /// <summary>It comes as soon as it is there.</summary>
    private void Start()
    {
        if (network.IsLoaded(source))
        {
            isWanted = false;
            network.Show(source, "promotion");
        }
        else if (!network.IsLoading(source))
        {
            network.Load(source, AdvertKind.Video);
        }
    }

    private void Hear(AdvertNews news)
    {
        if (news == AdvertNews.Loaded && isWanted)
        {
            Start();
            return;
        }

        bool hasFailed = news == AdvertNews.ShowFailed || news == AdvertNews.LoadFailed && isWanted;
        isWanted &= !hasFailed;
        string? told = hasFailed ? "VideoFail" : news switch
        {
            AdvertNews.Clicked => "VideoClicked",
            AdvertNews.Completed => "VideoSuccess",
            AdvertNews.Left => "VideoCanceled",
            _ => null
        };
        if (told == null)
            return;

        if (Listener == CPVideoType.video)
            ForeignMessages.Send("CrossPromoAdsManager", told, "");
        else
            ForeignMessages.Send("CrossPromoInterstitialVideoAdsManager", "Interstitial" + told, "");
    }

    private static readonly PerRun<CPVideoType> listener = new();
}
