namespace VirovovIror.Tutorial;

/// <summary>Opens words that the player has to confirm, at the beginning of each run.</summary>
public class ShowTutorialPopup : Behaviour
{
    // Texts by key.
    public string headerKey = "";
    public string infoMessageKey = "";

    protected override void Created()
    {
        if (GameManager.Instance is { } level)
            Listen(() => level.LevelLoaded += Open, () => level.LevelLoaded -= Open);
    }

    protected override void Destroyed() => Core.UI?.HideWindow(WindowKeys.Intro);

    private void Open() => Core.UI.GetWindow<IntroModal>(WindowKeys.Intro)?.Show(headerKey, infoMessageKey);
}
