using System.Globalization;
using System.Text;
using OBRIN;

namespace Kerbline.Contracts;

/// <summary>What players call themselves, as others can be shown it: one short line that stays in its place.</summary>
public static class PlayerNames
{
    /// <summary>Accents of one letter; no language writes more, and a heap of them covers the lines above.</summary>
    private const int mostMarks = 3;

    /// <summary>Null when nothing that can be seen is left.</summary>
    public static string? Clean(string? text)
    {
        var clean = new StringBuilder();
        int marks = 0;
        foreach (char letter in text ?? "")
        {
            marks = char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (!char.IsControl(letter) && !IsDirection(letter) && marks <= mostMarks)
                clean.Append(letter);
        }

        string name = clean.ToString().Trim();
        if (name.Length > PlayerChange.LongestName)
        {
            int[] signs = StringInfo.ParseCombiningCharacters(name); // a flag or a face has several letters
            name = name[..signs.Last(start => start <= PlayerChange.LongestName)].Trim();
        }

        return name.EnumerateRunes().Any(IsVisible) ? name : null;
    }

    /// <summary>Such signs turn the text round them, or end its line.</summary>
    private static bool IsDirection(char letter) =>
        letter is '\u061C' or '\u200E' or '\u200F' or (>= '\u2028' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    private static bool IsVisible(Rune sign) =>
        (Rune.IsLetter(sign) || Rune.IsNumber(sign) || Rune.IsPunctuation(sign) || Rune.IsSymbol(sign))
        && sign.Value is not (0x115F or 0x1160 or 0x2800 or 0x3164 or 0xFFA0); // letters without a picture
}
