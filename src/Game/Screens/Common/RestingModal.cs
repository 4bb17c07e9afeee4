namespace VirovovIror.UI;

/// <summary>The drive rests while it is read, and goes on only if it did before.</summary>
public class RestingModal : ModalWindow
{
    private GameManager? resting;

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (GameManager.Instance is not { IsPaused: false } level)
            return;

        resting = level;
        level.PauseLevel(true, false);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        resting.Alive()?.PauseLevel(false);
        resting = null;
    }
}
