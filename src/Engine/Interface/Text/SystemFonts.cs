using System.Text;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Fonts of this computer, for characters that the game's own font lacks: Chinese, Arabic forms, arrows. Answers are kept,
/// because the first question for a script takes some milliseconds.
/// </summary>
internal static class SystemFonts
{
    /// <summary>Chinese letters fill their square, so they look larger than others of the same size.</summary>
    private const float squareShare = 0.92f;

    private static readonly PerRun<Dictionary<(int Character, bool Bold), FontFace?>> answers = new(() => []);
    private static readonly PerRun<Dictionary<(nint Typeface, bool Bold, bool Square), FontFace>> faces = new(() => []);

    /// <summary>Null when no font of this computer has the character.</summary>
    public static FontFace? Find(int character, bool bold)
    {
        if (!answers.Value.TryGetValue((character, bold), out var face))
            answers.Value[(character, bold)] = face = Ask(character, bold);

        return face;
    }

    private static FontFace? Ask(int character, bool bold)
    {
        if (!Rune.IsValid(character))
            return null;

        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        var typeface = SKFontManager.Default.MatchCharacter(null, style, ["zh-Hans"], character);
        if (typeface == null)
            return null;

        bool isSquare = TextSigns.IsSquare(character);
        var key = (typeface.Handle, bold, isSquare);
        if (!faces.Value.TryGetValue(key, out var face))
        {
            bool needsWeight = bold && typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;
            faces.Value[key] = face = new FontFace(typeface, isSquare ? squareShare : 1, needsWeight);
        }

        return face;
    }
}
