using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Stands in for a library that plays adverts made of mark-up or addresses. Like such a library it answers by name: its news go as texts to
/// an object of the game.
/// </summary>
/// <param name="name">Written on its adverts.</param>
/// <param name="receiver">Name of that object.</param>
/// <param name="displayed">What it calls there when an advert is over.</param>
internal sealed class TagLibrary(string name, string receiver, string displayed)
{
    private AdvertNetwork Network => field ??= Connect();

    public void Load(string placement, AdvertKind kind) => Network.Load(placement, kind);

    public bool IsReady(string placement) => Network.IsLoaded(placement);

    public void Show(string placement) => Network.Show(placement, placement);

    private AdvertNetwork Connect()
    {
        var network = new AdvertNetwork(name);
        network.Told += (news, placement, _) =>
        {
            string? message = news switch
            {
                AdvertNews.Loaded => nameof(PMTagsManager.TagLoadDidSucceed),
                AdvertNews.LoadFailed or AdvertNews.Expired or AdvertNews.ShowFailed => nameof(PMTagsManager.LoadTagDidFail),
                AdvertNews.Completed or AdvertNews.Left => displayed,
                _ => null
            };
            if (message != null)
                ForeignMessages.Send(receiver, message, placement);
        };
        return network;
    }
}
