namespace Kerbline.Plugins.Outside;

/// <summary>Stands in for a library that shows videos of one place and tells a listener about them.</summary>
internal sealed class AdvertLibrary : IForeignClass
{
    private readonly AdvertNetwork network = new("FB");
    private string placement = "";
    private IForeignClass? listener;

    public AdvertLibrary() => network.Told += (news, _, _) => Hear(news);

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "create":
                placement = (string)arguments[0]!;
                return null;
            case "setAdListener":
                listener = (IForeignClass)arguments[0]!;
                return null;
            case "loadAd":
                network.Load(placement, AdvertKind.Video);
                return null;
            case "isAdLoaded":
                return network.IsLoaded(placement);
            case "show":
                network.Show(placement, "");
                return null;
            default:
                throw new ArgumentException($"There is no method '{method}'.");
        }
    }

    private void Hear(AdvertNews news)
    {
        string? told = news switch
        {
            AdvertNews.Loaded => "onAdLoaded",
            AdvertNews.LoadFailed or AdvertNews.ShowFailed => "onError",
            AdvertNews.Opened => "onLoggingImpression",
            AdvertNews.Clicked => "onAdClicked",
            AdvertNews.Completed => "onRewardedVideoCompleted",
            _ => null
        };
        if (told != null)
            listener?.Call(told, network.Error);

        if (news is AdvertNews.Completed or AdvertNews.Left)
            listener?.Call("onRewardedVideoClosed");
    }
}
