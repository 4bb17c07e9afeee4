using VirovovIror.Levels;

namespace VirovovIror.Tutorial;

/// <summary>Opens one of the numbered windows of a lesson, and lets the level rest until it is closed.</summary>
public class TutorialTrigger : LevelElement
{
    /// <summary>Key of each such window, before its number.</summary>
    public const string Window = "Tutorial_";

    private bool triggered;

    public int tutorialIndex;

    /// <summary>Again in the next run.</summary>
    public bool repeatAfterRestart;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        triggered &= !repeatAfterRestart;
    }

    /// <summary>From the moment on in which the vehicle has come: when to open it.</summary>
    protected virtual bool IsTimeToRead => true;

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (triggered || !Layers.Of(LayerNames.Vehicle).Has(other.Object.Layer))
            return;

        triggered = true;
        RunTask(OpenWhenSeen());
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["index"] = tutorialIndex;
        elementParameters["repeat"] = repeatAfterRestart;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        tutorialIndex = elementParameters.Read("index", tutorialIndex);
        repeatAfterRestart = elementParameters.Read("repeat", repeatAfterRestart);
    }

    protected virtual void Open()
    {
        if (Core.UI.GetWindow($"{Window}{tutorialIndex}") is not { } page)
            return;

        page.Show();
        GameManager.Instance?.RestWhile(page);
    }

    /// <summary>Who stands in it from the start enters it while the level is still loading.</summary>
    private IEnumerator<Wait> OpenWhenSeen()
    {
        yield return Wait.Until(() => Core.UI.DefinedWindows.LoadingWindow.IsHidden && IsTimeToRead);
        if (GameManager.Instance is { GameState: GameState.WaitingForPlayer or GameState.Playing })
            Open();
    }
}
