using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>What the driver can do, after the keys for it, as he has chosen them and on the device that he used last.</summary>
public sealed class KeyHint : Element
{
    private InputSource? named;

    /// <summary>Of <see cref="DriverActions"/>, one for each sign.</summary>
    public string[] actions = [];
    public KeySign[] signs = [];
    public Label words = null!;

    /// <param name="row">Several stand side by side.</param>
    /// <param name="text">Key.</param>
    /// <param name="actions">Whose keys are shown.</param>
    internal static KeyHint Make(Area row, string text, params string[] actions)
    {
        var line = row.Row(8);
        line.Object.Active = false;
        var signs = new KeySign[actions.Length];
        for (int i = 0; i < signs.Length; i++)
        {
            signs[i] = line.Add<KeySign>("Key");
            signs[i].Height = 40;
        }

        var words = line.Text(text, TextStyles.Bold(26)).Wish(least: 0);
        return line.Object.Add<KeyHint>(hint => (hint.actions, hint.signs, hint.words) = (actions, signs, words));
    }

    /// <summary>The same as a sentence that names the key itself, at {0}.</summary>
    internal static KeyHint Tell(Area row, string text, string action)
    {
        var line = row.Row(0);
        line.Object.Active = false;
        var words = line.Text(text, TextStyles.Bold(26)).Wish(least: 0);
        return line.Object.Add<KeyHint>(hint => (hint.actions, hint.words) = ([action], words));
    }

    protected override void Switched(bool on)
    {
        if (on)
            ShowKeys();
    }

    protected override void Frame() => ShowKeys();

    private void ShowKeys()
    {
        var device = DriverKey.Shown;
        if (signs.Length == 0 && DriverKey.SourceOf(actions[0], device) is { } told && told != named)
        {
            named = told;
            words.SetParameters(SpokenKey.Of(told));
        }

        for (int i = 0; i < signs.Length; i++)
        {
            if (DriverKey.SourceOf(actions[i], device) is { } source && signs[i].Source != source)
                signs[i].Source = source;
        }
    }
}
