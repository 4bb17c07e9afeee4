using Kerbline.Content.Adverts;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Says that a clip which was left brings nothing, and offers it once more when it was for coins and another one is left.</summary>
public sealed class ClipStoppedWindow : ModalWindow
{
    private string last = AdvertPlaces.FreeCoins;

    public Label title = null!, text = null!;
    public SceneObject again = null!;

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

    protected override void OnWillShow()
    {
        base.OnWillShow();
        string said = last is AdvertPlaces.FreeCoins or AdvertPlaces.DoubleReward or AdvertPlaces.SignCoins ? "clipStopped" : "clipLeftEarly";
        title.SetText(said);
        text.SetText(said + "Text");
        again.Active = last is (AdvertPlaces.FreeCoins or AdvertPlaces.DoubleReward) && Core.Adverts.Videos.IsAvailable(last);
    }

    private void Remember(string key) => last = key;
}
