using System.Xml;

namespace PM;

/// <summary>The flat texts of a property list, for whoever wants no more. What holds other values is empty.</summary>
public static class PlistSimpleReader
{
    /// <summary>Null: this is no property list. Throws as <see cref="PlistReader.LoadPlist"/> does.</summary>
    public static Dictionary<string, string>? LoadPlist(string plistText) => PlistReader.FirstOf(plistText) is { } first ? ParsePlist(first) : null;

    private static Dictionary<string, string> ParsePlist(XmlNode plistNode) => plistNode.ChildNodes.Cast<XmlNode>()
        .Chunk(2)
        .Where(pair => pair.Length == 2)
        .ToDictionary(pair => pair[0].InnerText, pair => GetPlistValue(pair[1]));

    private static string GetPlistValue(XmlNode plistValue) => plistValue.Name switch
    {
        "dict" or "array" => "",
        "true" or "false" => plistValue.Name,
        _ => plistValue.InnerText
    };
}
