using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The key of one of the driver's actions, as the player has chosen it, on the device that he used last.</summary>
public sealed class ActionKey : Sign
{
    private static readonly TextStyle letters = TextStyles.Strong(22);

    private string shown = "";
    private string text = "";

    /// <summary>One of <see cref="DriverActions"/>.</summary>
    public string action = "";

    protected override void Frame()
    {
        string label = DriverKey.ShownSourceOf(action)?.Label ?? "";
        if (label == shown)
            return;

        shown = label;
        text = Short(label);
        Redraw();
    }

    protected override void Paint(Painter painter, Vector2 size) =>
        painter.Text(text, letters, new Vector2(size.X / 2, size.Y / 2 - 0.356f * letters.Size), Color.White, TextAlign.Centre);

    /// <summary>Whole words read better in small letters, and only short ones fit.</summary>
    private static string Short(string label)
    {
        const int longest = 5;
        const string right = "RIGHT "; // without another word that is the arrow
        if (label.StartsWith(right, StringComparison.Ordinal))
            return "R" + Short(label[right.Length..]);

        if (label.Equals("Backspace", StringComparison.OrdinalIgnoreCase))
            return "Bksp"; // as on small keyboards

        string written = label.Length > 2 && label.All(char.IsAsciiLetter) ? label[..1] + label[1..].ToLowerInvariant() : label;
        if (written.Length <= longest)
            return written;

        return written is [.., ' ', var arrow] ? $"{arrow}" : written[..longest]; // all four of the cross begin alike
    }
}
