using System.Globalization;

namespace Kerbline.Content;

public static class Languages
{
    /// <summary>Those that have texts.</summary>
    public static IReadOnlyList<string> Letters { get; } = ["en", "zh"];

    /// <summary>Changes the language of all texts. Nothing without a choice, or while the framework does not run.</summary>
    /// <param name="letters">Two letters, as in "zh".</param>
    public static void Choose(string? letters)
    {
        if (letters != null && Core.Locale is { IsInitialized: true } locale)
            locale.SetActiveLanguage(CultureInfo.GetCultureInfo(letters).EnglishName);
    }
}
