using PM;

/// <summary>Shows the window "More games" for whoever asks the providers for one.</summary>
public sealed class QuorvMoreGamesProvider : AdvertProvider, IAdsProvider, ITouchesDisablingPossible
{
    public const string Tag = "MG";

    private TarvoMoreGamesWindowManager? window;

    /// <summary>It is open, or on its way.</summary>
    public static bool IsShowed => live.Value.Alive() is { IsAdShowed: true };

    protected override string Code => Tag;

    public bool ShowAd(string variant) => false;

    public bool ShowMoreGames(string variant)
    {
        if (IsAdShowed || TarvoMoreGamesWindowManager.Instance is not { } found)
        {
            PMLogger.Log("Unable ShowMoreGames - already shown!");
            return false;
        }

        PMLogger.Log($"ShowMoreGames variant: {variant}");
        Follow(found);
        IsAdShowed = true;
        OnTouchesDisable();
        WhenCovered(found.ShowMoreGames);
        return true;
    }

    protected override void Initialize(string?[] ids) => live.Value = this;

    /// <summary>The window may come later than this.</summary>
    private void Follow(TarvoMoreGamesWindowManager found)
    {
        if (found == window)
            return;

        window = found;
        found.MoreGamesClosed += () => Finish(OnEndOfAd);
        found.MoreGamesFailed += () =>
        {
            PMLogger.Log("Failed to ShowMoreGames");
            Finish(OnNotShown);
        };
    }

    private void OnNotShown()
    {
        PMLogger.LogWarning("Error while showing Our More Games");
        OnAdFail();
    }

    private void Finish(Action tell)
    {
        if (!IsAdShowed)
            return;

        AtFrameEnd(() =>
        {
            IsAdShowed = false;
            tell();
        });
    }

    private static readonly PerRun<QuorvMoreGamesProvider?> live = new();
}
