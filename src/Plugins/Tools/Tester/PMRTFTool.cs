using System.Text;

namespace PM;

/// <summary>Writes log messages into a document that any writing program opens, warnings orange and errors red.</summary>
public static class PMRTFTool
{
    private const string Head = "{\\rtf1\n{\\colortbl;\\red255\\green255\\blue255;\\red255\\green140\\blue0;\\red255\\green0\\blue0;}\n\n";

    /// <param name="folderPath">Made when it is missing.</param>
    /// <param name="fileName">Strokes in it become hyphens.</param>
    /// <param name="entries">Numbered from 0.</param>
    /// <param name="subject">First line.</param>
    /// <param name="firstMessage">Below it.</param>
    public static void SaveLogToRTF(string folderPath, string fileName, IReadOnlyList<ConsoleMessage> entries, string subject, string firstMessage)
    {
        var text = new StringBuilder(Head);
        text.Append($"\\b {Escape(subject)}\\b0 \\\n\\b {Escape(firstMessage)}\\b0 \\\n");
        foreach (var (i, entry) in entries.Index())
        {
            string line = $"[{i}] {PMStringUtils.ChangeLinkPrefixes(Escape(entry.message))}";
            text.Append(entry.type switch
            {
                JournalLevel.Error => $"\\b \\cf3 {line}\\b0 \\\n{Escape(entry.stackTrace)}\\\n",
                JournalLevel.Warning => $"\\b \\cf2 {line}\\b0 \\\n",
                _ => $"\\cf0 {line}\\\n"
            });
        }

        Files.WriteText(Path.Combine(folderPath, fileName.Replace('/', '-')), text.Append('}').ToString());
    }

    private static string Escape(string text) => string.Concat(text.Select(static sign => sign switch
    {
        '\\' or '{' or '}' or '\n' => $"\\{sign}",
        > '~' => $"\\u{(short)sign}?", // the mark is for programs that know no other letters
        _ => $"{sign}"
    }));
}
