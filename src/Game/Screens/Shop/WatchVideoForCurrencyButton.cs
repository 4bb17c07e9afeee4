using Velmorin.Advertisements;
using Velmorin.UI;
using VideoAdBehaviours;

namespace VirovovIror.UI;

/// <summary>Coins for a clip. The better the player's vehicles, the more.</summary>
public class WatchVideoForCurrencyButton : Button
{
    /// <summary>The place in the game.</summary>
    public string wideoKey = "";
    public Label? itemValueCountLabel;

    /// <summary>Played when the clip was seen to its end; empty: none.</summary>
    [KeyOf(KeyKind.Sound)]
    public string audioKey = "";

    private static int Progress => Core.GetModule<GameProgress>()?.gameProgress ?? 1;

    public virtual void UpdateValue()
    {
        string value = TextUtils.IntFormater(VideoForCurrencyMultiplied.GetVideoReward(wideoKey, Progress));
        if (itemValueCountLabel is { UseNonLocalizedTextInput: false })
            itemValueCountLabel.SetParameter(0, value);
        else
            itemValueCountLabel?.SetTextDirectly(value);
    }

    protected override void Created()
    {
        base.Created();
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        base.Destroyed();
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        if (on)
            UpdateValue();
    }

    protected override void OnClick()
    {
        base.OnClick();
        VideoForCurrencyMultiplied.Show(wideoKey, Progress, result =>
        {
            UnpaidClip.Tell(result);
            if (result == VideoPlaybackResult.Finished && audioKey != "" && Core.Audio.Play(audioKey) is { } sound)
                sound.IgnoreListenerPause = true;
        });
    }

    private void HandlePurchase(string item) => UpdateValue();
}
