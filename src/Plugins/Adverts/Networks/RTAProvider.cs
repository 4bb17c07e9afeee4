using PM;

/// <summary>The question how many stars the game is worth, in the place of an advert. However the player answers, the advert is over.</summary>
public sealed class RTAProvider : AdvertProvider, IAdsProvider
{
    protected override string Code => "RTA";

    public event AdAction? RTAWasOpenEvent;

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        IsAdShowed = true;
        WhenCovered(() =>
        {
            PlatformPluginManager.instance!.AskForStars();
            Tell(RTAWasOpenEvent);
        });
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    protected override void Initialize(string?[] ids)
    {
        PluginManager.RateThisAppSuccessEvent += Finish;
        PluginManager.RateThisAppFailEvent += Finish;
        CloseWithLevel(PluginManager.CloseRateThisApp);
    }

    private void Finish()
    {
        if (!IsAdShowed)
            return;

        IsAdShowed = false;
        AtFrameEnd(OnEndOfAd);
    }
}
