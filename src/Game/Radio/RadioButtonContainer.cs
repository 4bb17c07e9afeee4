using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Effects;
using Velmorin.UI;
using Velmorin.Utility;

namespace VirovovIror.Radio;

/// <summary>The radio on the driving display: a button, and a line that names the song for as long as the radio plays.</summary>
public class RadioButtonContainer : Behaviour
{
    private const float offOpacity = 0.35f;

    private Vector2 speed;
    private bool isLineShown;

    /// <summary>Brings the line in, and takes it away again.</summary>
    public Effect BackgroundPanel = null!;

    /// <summary>Lets the labels run through the line, one behind the other.</summary>
    public ScrollRectSnap ScrollRect = null!;

    /// <summary>Holds the switch that opens the radio.</summary>
    public ElementGroup DisplayWindowButton = null!;

    /// <summary>On the switch while the radio's window has a picture to show.</summary>
    public SceneObject NotificationIcon = null!;

    /// <summary>All say the same.</summary>
    public Label[] SongNameLabel = [];

    /// <param name="isOn">False: there is no radio to open, and it looks so.</param>
    public void SwitchDisplayWindowButton(bool isOn) => (DisplayWindowButton.Interactive, DisplayWindowButton.Opacity) = (isOn, isOn ? 1 : offOpacity);

    public void ShowBackgroundPanel(bool isShown)
    {
        if (isLineShown == isShown)
            return;

        isLineShown = isShown;
        if (isShown)
            BackgroundPanel.Play();
        else
            BackgroundPanel.PlayReverse();
    }

    /// <param name="text">As it stands.</param>
    /// <param name="scrollSpeed">Units a second, to the left.</param>
    public void SetSongName(string text, Vector2 scrollSpeed)
    {
        foreach (var label in SongNameLabel)
        {
            label.UseNonLocalizedTextInput = true;
            label.CaseFormat = TextCaseFormat.Raw;
            label.SetTextDirectly(text);
        }

        SetScrollSpeed(scrollSpeed);
    }

    /// <summary>What the radio does instead, in capitals.</summary>
    public void SetSongNameLocalized([KeyOf(KeyKind.Text)] string key, Vector2 scrollSpeed)
    {
        foreach (var label in SongNameLabel)
        {
            label.UseNonLocalizedTextInput = false;
            label.CaseFormat = TextCaseFormat.Upper;
            label.SetText(key);
        }

        SetScrollSpeed(scrollSpeed);
    }

    /// <summary>From the start of the text.</summary>
    public void SetScrollSpeed(Vector2 scrollSpeed)
    {
        speed = scrollSpeed;
        ScrollRect.RebuildSnap();
        ScrollRect.LerpToNextElementInstantly();
        ScrollRect.SetVelocityDirectly(speed);
    }

    /// <summary>A hidden line stands still.</summary>
    protected override void Switched(bool on)
    {
        if (on)
            ScrollRect.SetVelocityDirectly(speed);
    }
}
