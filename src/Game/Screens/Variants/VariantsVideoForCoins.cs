using ExponeaImplementation;
using Velmorin.Advertisements;
using VideoAdBehaviours;

/// <summary>Coins for a video; the more of them, the further the player has come.</summary>
public class VariantsVideoForCoins : Variants
{
    /// <summary>The place in the game.</summary>
    public string wideoKey = "";

    /// <summary>They say how many coins.</summary>
    public ILabel[] itemValueCountLabel = [];

    /// <summary>Played when it was seen to its end; empty: none.</summary>
    [KeyOf(KeyKind.Sound)]
    public string audioKey = "";

    private static float Progress => Core.GetModule<GameProgress>()?.gameProgress ?? 1;

    private int Amount => VideoForCurrencyMultiplied.GetVideoReward(wideoKey, Progress);

    protected override void Created()
    {
        base.Created();
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        if (!on)
            return;

        if (Core.Adverts.Videos.IsAvailable(wideoKey))
            Report("offered", PropertyKeys.WhereIsButton.Value);

        ShowAmount();
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        base.Destroyed();
    }

    protected override void OnClick()
    {
        base.OnClick();
        string place = PropertyKeys.WhereIsButton.Value;
        VideoForCurrencyMultiplied.Show(wideoKey, Progress, result =>
        {
            Report("played", place);
            if (result == VideoPlaybackResult.Finished && audioKey != "" && Core.Audio.Play(audioKey) is { } sound)
                sound.IgnoreListenerPause = true;

            UnpaidClip.Tell(result);
            Report(result.ToString().ToLowerInvariant(), place);
        });
    }

    private void HandlePurchase(string item) => ShowAmount();

    private void ShowAmount()
    {
        string amount = TextUtils.IntFormater(Amount);
        foreach (var label in itemValueCountLabel)
        {
            if (label is Label { UseNonLocalizedTextInput: false } localized)
                localized.SetParameter(0, amount);
            else
                label.SetTextDirectly(amount);
        }
    }

    private void Report(string action, string place) => ExponeaWrapper.ReportAd(action, place, "coins", Amount, "video");
}
