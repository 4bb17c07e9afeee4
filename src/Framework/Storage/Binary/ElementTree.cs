using System.Collections;

namespace DataManagement.Binary;

/// <summary>
/// Takes an object graph apart. The same object met twice is kept once; two that are only equal stay two.
/// </summary>
internal sealed class ElementTree
{
    /// <summary>Far beyond any record of ours; a chain without end must not fill the stack.</summary>
    public const int DeepestLevel = 100;

    private readonly Dictionary<object, Element> known = new(ReferenceEqualityComparer.Instance);

    public Element Build(object root) => Build("Root", root, null, 0);

    private Element Build(string? name, object? value, Type? declaredType, int level)
    {
        if (level > DeepestLevel)
            throw new StoredDataException($"The data is nested deeper than {DeepestLevel} levels.");

        if (value == null)
            return new Element(ElementCode.Absent, name, null, declaredType);

        var type = value.GetType();
        if (SimpleValues.Includes(type))
            return new Element(ElementCode.Simple, name, value, declaredType);

        if (known.TryGetValue(value, out var first))
        {
            first.IsShared = true;
            return new Element(ElementCode.Reference, name, value, declaredType) { Number = first.Number };
        }

        var element = new Element(KindOf(value), name, value, declaredType) { Number = known.Count + 1 };
        known.Add(value, element);
        if (!type.IsArray)
        {
            foreach (var member in StoredMembers.Of(type))
                element.Members.Add(Build(member.Name, member.Get(value), member.Type, level + 1));
        }

        AddItems(element, level + 1);
        return element;
    }

    private void AddItems(Element element, int level)
    {
        var type = element.Value!.GetType();
        if (element.Value is IDictionary dictionary)
        {
            var (keyType, valueType) = ItemTypes.OfDictionary(type);
            foreach (DictionaryEntry entry in dictionary)
            {
                element.Items.Add(Build(null, entry.Key, keyType, level));
                element.Items.Add(Build(null, entry.Value, valueType, level));
            }
        }
        else if (element.Value is IEnumerable items)
        {
            var itemType = ItemTypes.Of(type);
            foreach (object? item in items)
                element.Items.Add(Build(null, item, itemType, level));
        }
    }

    private static ElementCode KindOf(object value) => value switch
    {
        Array { Rank: 1 } => ElementCode.Array,
        Array => ElementCode.MultiArray,
        IDictionary => ElementCode.Dictionary,
        IEnumerable => ElementCode.Collection,
        _ => ElementCode.Object,
    };
}
