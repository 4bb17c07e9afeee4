using System.Xml;

namespace PM;

/// <summary>
/// Reads configuration documents: XML with the root "config"; each element below it is a key, its text the value. The first of a name
/// counts.
/// </summary>
public static class ConfigurationText
{
    private const int MostCharacters = 1 << 20, MostLevels = 100;

    /// <summary>Null, and a line in the log, when it is unreadable.</summary>
    public static IReadOnlyDictionary<string, string>? Read(string text, string origin)
    {
        if (Parse(text, origin) is not { } document)
            return null;

        var values = new Dictionary<string, string>();
        if (document.DocumentElement is { Name: "config" } root)
        {
            foreach (XmlNode entry in root.ChildNodes)
                values.TryAdd(entry.Name.Trim(), entry.InnerText.Trim());
        }

        return values;
    }

    /// <summary>Null, and a line in the log, when it is unreadable.</summary>
    public static XmlDocument? Parse(string text, string origin)
    {
        try
        {
            // Documents come from outside: they may name no other files, and must end.
            var rules = new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, MaxCharactersInDocument = MostCharacters };
            using (var levels = XmlReader.Create(new StringReader(text), rules))
            {
                while (levels.Read())
                {
                    if (levels.Depth > MostLevels)
                        throw new XmlException("It has too many levels."); // whoever reads its texts goes down them all
                }
            }

            var document = new XmlDocument { XmlResolver = null };
            using var reader = XmlReader.Create(new StringReader(text), rules);
            document.Load(reader);
            return document;
        }
        catch (XmlException e)
        {
            Log.Error($"The configuration {origin} cannot be read: {e.Message}");
            return null;
        }
    }
}
