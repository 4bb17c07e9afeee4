namespace TarvoExtension;

public static class StringExtensions
{
    /// <summary>Lists in parameters may have a separator too many.</summary>
    public static string[] SplitWithoutEmpty(this string text, char separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
