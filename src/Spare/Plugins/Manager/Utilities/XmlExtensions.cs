using System.Xml;

namespace TarvoExtension;

/// <summary>Names must be exactly the same. Null: there is none.</summary>
public static class XmlExtensions
{
    public static bool HasAttribute(this XmlNode node, string atr) => node.GetAttribute(atr) != null;

    public static string? GetAttribute(this XmlNode node, string atr) => node.Attributes?[atr]?.Value;

    /// <summary>The first one.</summary>
    public static XmlNode? GetChild(this XmlNode node, string child) => node.GetChildsWithName(child).FirstOrDefault();

    public static List<XmlNode> GetChildsWithName(this XmlNode node, string child) =>
        [.. node.ChildNodes.Cast<XmlNode>().Where(inner => inner.Name == child)];
}
