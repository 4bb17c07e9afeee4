using Velmorin.Hosting;

namespace Velmorin.Advertisements;

internal sealed class MoreGames : IMoreGames
{
    public event Action? WillShow;

    public void Show()
    {
        EachHandler.Call(WillShow);
        Core.Plugins.Ads.Interstitial.ShowMoreGames();
    }

    public bool IsAvailable() => Core.Plugins.Ads.Interstitial.IsMoreGamesAvailable();
}
