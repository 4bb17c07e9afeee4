using System.Globalization;
using System.Text;
using Kerbline.Engine.Interface;

namespace Velmorin.Utility;

/// <summary>Letter case, fonts and line preparation of shown texts.</summary>
public static class TextUtility
{
    public static Font DefaultFont => Font.Default;

    /// <summary>In the way of the language that the texts are in, whatever the system speaks.</summary>
    public static string ToCase(string item, TextCaseFormat format) => format switch
    {
        TextCaseFormat.Upper => item.ToUpper(TextCulture),
        TextCaseFormat.Lower => item.ToLower(TextCulture),
        TextCaseFormat.Sentence => ToSentenceCase(item, '.'),
        TextCaseFormat.Title => TextCulture.TextInfo.ToTitleCase(item.ToLower(TextCulture)),
        _ => item,
    };

    /// <summary>
    /// Small letters, and a capital at the start of each piece between delimiters. A blank after a delimiter is itself the first
    /// character of its piece.
    /// </summary>
    public static string ToSentenceCase(string item, char delimiter)
    {
        string text = item.Trim();
        return text.Contains(delimiter)
            ? string.Join(delimiter, text.Split(delimiter).Select(Capitalize)).TrimEnd(delimiter)
            : Capitalize(text);
    }

    /// <summary>
    /// The font itself when the whole text can be shown with it, else the game's own font and a line in the log.
    /// </summary>
    public static Font ValidateText(Font sourceFont, string text) =>
        FindMissing(text, sourceFont.CanShow) ? DefaultFont : sourceFont;

    /// <summary>
    /// Warns of the first character that cannot be shown; true when there is one. Line ends and marks need no picture.
    /// </summary>
    internal static bool FindMissing(string text, Func<int, bool> has)
    {
        foreach (var rune in text.EnumerateRunes())
        {
            if (Rune.IsControl(rune) || Rune.GetUnicodeCategory(rune) == UnicodeCategory.Format || has(rune.Value))
                continue;

            Log.WarningFormat("Unsupported character {0} ({1}) in text \"{2}\"", rune, rune.Value, text);
            return true;
        }

        return false;
    }

    /// <summary>Right-to-left text loses empty lines at its start; then the letter case is applied.</summary>
    public static string GetNonWrappedVisualStringFromBdiString(string text, bool rightToLeft, TextCaseFormat caseFormat) =>
        ToCase(rightToLeft ? FormatArabicText(text) : text, caseFormat);

    private static string FormatArabicText(string text) =>
        string.Join('\n', text.ReplaceLineEndings("\n").Split('\n').SkipWhile(line => line == ""));

    private static string Capitalize(string piece)
    {
        string small = piece.ToLower(TextCulture);
        return small == "" ? "" : char.ToUpper(small[0], TextCulture) + small[1..];
    }

    /// <summary>Two languages have an i of their own; all others agree about capitals.</summary>
    private static CultureInfo TextCulture => Core.Locale?.ActiveLanguage.Name switch
    {
        "Turkish" => CultureInfo.GetCultureInfo("tr"),
        "Azerbaijani" => CultureInfo.GetCultureInfo("az"),
        _ => CultureInfo.InvariantCulture
    };
}
