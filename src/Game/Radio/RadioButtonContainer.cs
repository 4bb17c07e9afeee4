using Velmorin;
using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.Radio;

/// <summary>The radio on the driving display: a button, and a line that names each new song for a while.</summary>
public class RadioButtonContainer : Behaviour
{
    public Label SongNameLabel = null!;

    /// <summary>Brings the line in, and takes it away again.</summary>
    public Effect BackgroundPanel = null!;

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
