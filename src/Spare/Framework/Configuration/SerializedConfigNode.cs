namespace Velmorin.Data.Config;

/// <summary>A section that holds a graph of any objects, as a tool has stored it.</summary>
public abstract class SerializedConfigNode : ConfigNode
{
    /// <summary>Sorted by guid, as plain text.</summary>
    public List<GenericObjectNode> genericObjectNodes = [];
    public List<GenericObjectNode> genericObjectNodesRoots = [];

    public IReadOnlyList<GenericObjectNode> GenericObjects => genericObjectNodes;

    public IReadOnlyList<GenericObjectNode> RootGenericObjects => genericObjectNodesRoots;

    public GenericObjectNode? GetGenericObjectNodeWithGuid(string guid)
    {
        int place = genericObjectNodes.BinarySearch(
            new GenericObjectNode { guid = guid },
            Comparer<GenericObjectNode>.Create((one, other) => string.CompareOrdinal(one.guid, other.guid)));
        return place < 0 ? null : genericObjectNodes[place];
    }
}

/// <summary>One object, or one value, of the graph.</summary>
public class GenericObjectNode
{
    public string guid = "";
    public string path = "";
    public string value = "";
    public string type = "";
    public List<GenericObjectNodeChild> children = [];
}

public class GenericObjectNodeChild
{
    public string name = "";
    public string guid = "";
}
