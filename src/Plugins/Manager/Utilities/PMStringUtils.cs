namespace PM;

public static class PMStringUtils
{
    private static readonly char[] blanks = [' ', '\n', '\t'];

    public static bool HasWhitespaces(string text) => text.AsSpan().IndexOfAny(blanks) >= 0;

    public static string RemoveWhitespaces(string text) => string.Concat(text.Where(sign => !blanks.Contains(sign)));

    /// <summary>Each end loses signs of its own.</summary>
    public static string? TrimString(string? text, string trimCharsBeginning, string trimCharsEnd) =>
        string.IsNullOrEmpty(text) ? null : text.TrimStart([.. trimCharsBeginning]).TrimEnd([.. trimCharsEnd]);

    /// <summary>Nobody can press them any more.</summary>
    public static string ChangeLinkPrefixes(string message) => message.Replace("http", "htpt").Replace("ftp", "fpt").Replace("www", "wuwu");
}
