using System.Globalization;
using System.Text;

namespace PM;

// Texts, and what is written as text.
public static partial class UtilPMGUI
{
    /// <summary>Stands between the parts of a colour; no text that people write has it.</summary>
    public const char separator = '\u001E';

    /// <summary>Without its cover.</summary>
    public static string ColorToString(Color color) => string.Create(CultureInfo.InvariantCulture, $"{color.R}{separator}{color.G}{separator}{color.B}");

    /// <summary>White when it is none.</summary>
    public static Color ColorFromString(string text)
    {
        string[] parts = text.Split(separator);
        return parts.Length >= 3 && Read(parts[0], out float red) && Read(parts[1], out float green) && Read(parts[2], out float blue)
            ? new Color(red, green, blue)
            : Color.White;

        static bool Read(string part, out float value) => float.TryParse(part, CultureInfo.InvariantCulture, out value);
    }

    /// <summary>Breaks a text that is too long at its blanks, and a word that is too long anywhere. Each line ends with a break.</summary>
    /// <param name="text">One line.</param>
    /// <param name="textWidth">Signs in a line, at least 1.</param>
    public static string Wrap(string text, int textWidth)
    {
        if (textWidth >= text.Length)
            return text;

        var lines = new StringBuilder();
        for (var rest = text.AsSpan(); rest.Length > 0;)
        {
            int length = rest.Length < textWidth ? rest.Length : rest[..textWidth].LastIndexOf(' ');
            if (length <= 0)
                length = Math.Clamp(textWidth, 1, rest.Length);

            lines.Append(rest[..length]).Append('\n');
            rest = rest[length..];
        }

        return lines.ToString();
    }

    /// <summary>Without the mark that some programs put before a text.</summary>
    public static string StripBOM(string text) => text.TrimStart('\uFEFF');

    public static int BoolToInt(bool value) => value ? 1 : 0;

    public static bool IntToBool(int value) => value != 0;
}
