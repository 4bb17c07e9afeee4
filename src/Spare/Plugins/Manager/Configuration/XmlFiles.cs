using System.Xml;

namespace PM;

/// <summary>Configuration documents that lie on this computer.</summary>
public static class XmlFiles
{
    extension(XmlLoader)
    {
        /// <summary>Null, and a line in the log, when it is missing or unreadable.</summary>
        public static IReadOnlyDictionary<string, string>? LoadXmlFromFile(string filePath)
        {
            PMLogger.Log($"LoadXmlFromFile: {filePath}");
            return ConfigurationText.Read(Files.ReadText(filePath) ?? "", filePath);
        }

        /// <summary>The next value; only "true" is true.</summary>
        public static bool CheckXMLNodeValue(XmlReader reader)
        {
            reader.Read();
            if (reader.Value is not ("true" or "false"))
                Log.Warning($"Bad value in XML node. Value: {reader.Value} (should be true/false).");

            return reader.Value == "true";
        }
    }
}
