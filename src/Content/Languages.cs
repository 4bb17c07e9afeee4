using System.Globalization;
using Kerbline.Engine.Interface;

namespace Kerbline.Content;

public static class Languages
{
    /// <summary>Those that have texts.</summary>
    public static IReadOnlyList<string> Letters { get; } = ["en", "zh"];

    /// <summary>
    /// English where no font of this computer can show the language that the system has: a player could not even read the way to
    /// another one.
    /// </summary>
    public static void KeepReadable()
    {
        if (!Core.Locale.ActiveLanguage.TranslatedName.All(letter => Font.Default.CanShow(letter)))
            Choose("en");
    }

    /// <summary>Changes the language of all texts. Nothing without a choice, or while the framework does not run.</summary>
    /// <param name="letters">Two letters, as in "zh".</param>
    public static void Choose(string? letters)
    {
        if (letters != null && Core.Locale is { IsInitialized: true } locale)
            locale.SetActiveLanguage(CultureInfo.GetCultureInfo(letters).EnglishName);
    }
}
