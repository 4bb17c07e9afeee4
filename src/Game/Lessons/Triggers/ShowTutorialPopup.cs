using VirovovIror.Levels;

namespace VirovovIror.Tutorial;

/// <summary>Opens words that the player has to confirm, at the beginning of each run.</summary>
public class ShowTutorialPopup : LevelElement
{
    // Texts by key.
    public string headerKey = "";
    public string infoMessageKey = "";

    protected override void Created()
    {
        base.Created();
        if (GameManager.Instance is not { } level)
            return;

        Listen(() => level.LevelLoaded += Open, () => level.LevelLoaded -= Open);
        Listen(() => level.EndGameAnimationStarted += Close, () => level.EndGameAnimationStarted -= Close);
    }

    protected override void Destroyed()
    {
        Close();
        base.Destroyed();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["header"] = headerKey;
        elementParameters["info"] = infoMessageKey;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        headerKey = elementParameters.Read("header", headerKey);
        infoMessageKey = elementParameters.Read("info", infoMessageKey);
    }

    private static void Close() => Core.UI?.HideWindow(WindowKeys.Intro);

    private void Open() => RunTask(OpenWhenSeen());

    /// <summary>Behind the words lies a picture of the level, not of its loading.</summary>
    private IEnumerator<Wait> OpenWhenSeen()
    {
        yield return Wait.Until(() => Core.UI.DefinedWindows.LoadingWindow.IsHidden);
        if (GameManager.Instance is { GameState: GameState.WaitingForPlayer or GameState.Playing })
            Core.UI.GetWindow<IntroModal>(WindowKeys.Intro)?.Show(headerKey, infoMessageKey);
    }
}
