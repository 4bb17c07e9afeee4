using System.Xml;

namespace PM;

/// <summary>Reads settings that another program has written as an XML property list.</summary>
public static class PlistReader
{
    private const string Root = "plist";

    /// <summary>Null: this is no property list.</summary>
    /// <exception cref="XmlException">It cannot be read at all.</exception>
    /// <exception cref="ArgumentException">A key stands there twice.</exception>
    public static Dictionary<string, PlistValue>? LoadPlist(string plistText) =>
        FirstOf(plistText) is { } first ? ParseDict(first) : null;

    /// <summary>What the list holds; null: this is none.</summary>
    internal static XmlNode? FirstOf(string plistText)
    {
        // Such lists name a document type, which is passed over: nothing is fetched for it.
        var rules = new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null };
        var document = new XmlDocument { XmlResolver = null };
        using var reader = XmlReader.Create(new StringReader(plistText), rules);
        document.Load(reader);
        return document.DocumentElement is { Name: Root, FirstChild: { } first } ? first : null;
    }

    /// <summary>Keys and values take turns; a key without one is left out.</summary>
    private static Dictionary<string, PlistValue> ParseDict(XmlNode plistDict)
    {
        var values = new Dictionary<string, PlistValue>();
        foreach (var pair in plistDict.ChildNodes.Cast<XmlNode>().Chunk(2).Where(pair => pair.Length == 2))
            values.Add(pair[0].InnerText, GetPlistValue(pair[1]));

        return values;
    }

    private static PlistValue GetPlistValue(XmlNode value) => value.Name switch
    {
        "dict" => new PlistValue(PlistValueType.dict_value) { dict = ParseDict(value) },
        "array" => new PlistValue(PlistValueType.array_vaule) { array = ParseArray(value) },
        "true" or "false" => new PlistValue(PlistValueType.boolean_vaule) { bValue = value.Name == "true" },
        _ => new PlistValue(GetValueType(value.Name)) { sValue = value.InnerText }
    };

    private static PlistValue[] ParseArray(XmlNode plistArray) => [.. plistArray.ChildNodes.Cast<XmlNode>().Select(GetPlistValue)];

    private static PlistValueType GetValueType(string name) => name switch
    {
        "real" => PlistValueType.number_value,
        "date" => PlistValueType.date_value,
        "data" => PlistValueType.data_value,
        _ => PlistValueType.string_vaule
    };
}

/// <summary>One value; only the member for its type is set.</summary>
public sealed record PlistValue(PlistValueType type)
{
    public bool bValue { get; init; }

    public string sValue { get; init; } = "";

    public PlistValue[] array { get; init; } = [];

    public IReadOnlyDictionary<string, PlistValue> dict { get; init; } = new Dictionary<string, PlistValue>();
}

public enum PlistValueType
{
    dict_value = 0,
    array_vaule = 1,
    number_value = 2,
    boolean_vaule = 3,
    string_vaule = 4,
    date_value = 5,
    data_value = 6,
}
