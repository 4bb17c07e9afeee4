using Kerbline.Content.Adverts;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Offers the clip once more that the player has just left.</summary>
public sealed class ClipStoppedWindow : ModalWindow
{
    private string last = "";

    [Callable]
    public void WatchAgain()
    {
        if (last == AdvertPlaces.FreeCoins)
            CommonCommands.WatchForCoins(last);
        else
            AddCurrencyRewardAtEndOfGame.Instance?.WatchVideoForDoubleReward();
    }

    protected override void Initialize()
    {
        base.Initialize();
        Core.Adverts.Videos.PlaybackWillStart += Remember;
    }

    protected override void Destroyed()
    {
        Core.Adverts?.Videos.PlaybackWillStart -= Remember;
        base.Destroyed();
    }

    private void Remember(string key) => last = key;
}
