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
    private string? named;

    /// <summary>Of <see cref="DriverActions"/>, one for each sign.</summary>
    public string[] actions = [];
    public KeySign[] signs = [];

    /// <summary>The same for the other hand. Empty where one is enough.</summary>
    public KeySign[] otherSigns = [];
    public Label words = null!;

    /// <param name="row">Several stand side by side.</param>
    /// <param name="text">Key.</param>
    /// <param name="actions">Whose keys are shown.</param>
    internal static KeyHint Make(Area row, string text, params string[] actions) => Make(row, text, actions, forBothHands: false);

    /// <summary>With all keys that drive the car.</summary>
    internal static KeyHint MakeForBothHands(Area row, string text, string[] actions) => Make(row, text, actions, forBothHands: true);

    private static KeyHint Make(Area row, string text, string[] actions, bool forBothHands)
    {
        var line = row.Row(8);
        line.Object.Active = false;
        KeySign[] signs = [.. actions.Select(_ => Sign())], otherSigns = forBothHands ? [.. actions.Select(_ => Sign())] : [];
        var words = line.Text(text, TextStyles.Bold(26)).Wish(least: 0);
        return line.Object.Add<KeyHint>(hint => (hint.actions, hint.signs, hint.otherSigns, hint.words) = (actions, signs, otherSigns, words));

        KeySign Sign()
        {
            var sign = line.Add<KeySign>("Key");
            sign.Height = 40;
            return sign;
        }
    }

    /// <summary>The same as a sentence that names the key itself, at {0}.</summary>
    internal static KeyHint Tell(Area row, string text, string action)
    {
        var line = row.Row(0);
        line.Object.Active = false;
        var words = line.Text(text, TextStyles.Bold(24)).Wish(least: 0); // has to fit between the small map and the car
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
        if (signs.Length == 0 && KeyNames.Of(actions[0]) is var told && told != named)
        {
            named = told;
            words.SetParameters(told);
        }

        for (int i = 0; i < signs.Length; i++)
        {
            var source = DriverKey.ShownSourceOf(actions[i]);
            signs[i].Object.Active = source != null; // another action may have taken its only key
            if (source != null && signs[i].Source != source)
                signs[i].Source = source;
        }

        for (int i = 0; i < otherSigns.Length; i++)
        {
            var other = DriverKey.Shown == InputDevice.Keyboard ? DriverKey.OtherKeyOf(actions[i]) : null;
            otherSigns[i].Object.Active = other != null;
            if (other is { } source && otherSigns[i].Source != source)
                otherSigns[i].Source = source;
        }
    }
}
