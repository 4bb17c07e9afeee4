using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.Radio;

/// <summary>The radio on the driving display: a button, and a line that names each new song for a while.</summary>
public class RadioButtonContainer : Behaviour
{
    private const float offOpacity = 0.35f;

    public Label SongNameLabel = null!;

    /// <summary>Brings the line in, and takes it away again.</summary>
    public Effect BackgroundPanel = null!;

    /// <summary>Holds the switch that opens the radio.</summary>
    public ElementGroup DisplayWindowButton = null!;

    /// <summary>On the switch while the radio's window has a picture to show.</summary>
    public SceneObject NotificationIcon = null!;

    /// <param name="isOn">False: there is no radio to open, and it looks so.</param>
    public void SwitchDisplayWindowButton(bool isOn) => (DisplayWindowButton.Interactive, DisplayWindowButton.Opacity) = (isOn, isOn ? 1 : offOpacity);

    public void SetSongName(string text)
    {
        SongNameLabel.UseNonLocalizedTextInput = true;
        SongNameLabel.SetTextDirectly(text);
        if (text != "")
            BackgroundPanel.Play();
    }

    public void SetSongNameLocalized([KeyOf(KeyKind.Text)] string key)
    {
        SongNameLabel.UseNonLocalizedTextInput = false;
        SongNameLabel.SetText(key);
        BackgroundPanel.Play();
    }
}
