namespace VirovovIror.Radio;

/// <summary>One button for both: it shows what a press would do.</summary>
public sealed class RadioPlayStopButton
{
    public SceneObject? PlayButtonSprite;
    public SceneObject? StopButtonSprite;

    /// <param name="play">The radio plays, so the button offers to stop it.</param>
    public void SetGraphic(bool play)
    {
        PlayButtonSprite?.Active = !play;
        StopButtonSprite?.Active = play;
    }
}
