using System.Globalization;
using System.Text;

namespace Kerbline.Engine.Interface;

/// <summary>What single characters mean for the setting of a text.</summary>
internal static class TextSigns
{
    private const int narrowSpace = 0x202F;
    private const int hardSpace = 0xA0;

    /// <summary>Reads the next character. False for marks that draw nothing and take no room.</summary>
    public static bool Read(ReadOnlySpan<char> text, out int character, out int length)
    {
        character = text[0];
        length = 1;
        if (character is >= ' ' and < 0x7F)
            return true;

        Rune.DecodeFromUtf16(text, out var rune, out length); // half characters become the sign for unreadable ones
        character = rune.Value == narrowSpace ? hardSpace : rune.Value;
        if (character == '\t')
            character = ' ';

        return !DrawsNothing(character);
    }

    /// <summary>Controls, signs of direction, joiners and choices of variants.</summary>
    public static bool DrawsNothing(int character) => character switch
    {
        '\t' => false,
        < ' ' => true,
        < 0x7F => false,
        < 0xA0 or 0xAD => true,
        < 0x200B => false,
        <= 0x200F or >= 0x2028 and <= 0x202E or >= 0x2060 and <= 0x206F or >= 0xFE00 and <= 0xFE0F or 0xFEFF => true,
        _ => false,
    };

    /// <summary>Chinese, Japanese, Korean: letters as wide as high, between which lines may break.</summary>
    public static bool IsSquare(int character) =>
        character is >= 0x2E80 and <= 0xA4CF or >= 0xAC00 and <= 0xD7AF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF
            or >= 0x20000 and <= 0x3FFFF;

    /// <summary>A line may end after the first of the two.</summary>
    public static bool CanBreak(int before, int after)
    {
        if (before is ' ' or '\t' or 0x200B)
            return after is not (' ' or '\t');

        if (before is '-' or 0x2013 or 0x2014)
            return IsLetter(after);

        return (IsSquare(before) || IsSquare(after)) && after != ' ' && !ClosesSomething(after) && !OpensSomething(before);
    }

    /// <summary>Digits and what stands between them: such texts change often, so they are put together from single signs.</summary>
    public static bool IsNumber(ReadOnlySpan<char> text)
    {
        const int longest = 16;
        if (text.Length is 0 or > longest)
            return false;

        foreach (char character in text)
        {
            if (character is not (>= '0' and <= '9' or '.' or ',' or ':' or '+' or '-' or '−' or '%' or ' ' or '/'))
                return false;
        }

        return true;
    }

    public static bool IsLetter(int character) => Rune.IsValid(character) && Rune.IsLetter(new Rune(character));

    private static bool ClosesSomething(int character) => KindOf(character) is UnicodeCategory.ClosePunctuation
        or UnicodeCategory.FinalQuotePunctuation or UnicodeCategory.OtherPunctuation;

    private static bool OpensSomething(int character) => KindOf(character) is UnicodeCategory.OpenPunctuation
        or UnicodeCategory.InitialQuotePunctuation;

    private static UnicodeCategory KindOf(int character) => CharUnicodeInfo.GetUnicodeCategory(character);
}
