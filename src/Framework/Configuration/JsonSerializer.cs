using System.Collections;
using System.Globalization;
using System.Reflection;
using Velmorin.Data;

namespace Velmorin.Serialization.Json;

/// <summary>Turns plain objects into a branch of the configuration tree, so that the same objects can be read from it.</summary>
internal static class JsonSerializer
{
    /// <summary>Public fields that have a value, in declared order.</summary>
    public static Container Serialize(object source)
    {
        var container = new Container();
        if (source is Color color)
            ColorFields.Write(container, color);
        else if (source is IDictionary dictionary)
            AddEntries(container, dictionary);
        else if (source is IEnumerable items)
            AddItems(container, items);
        else
            AddFields(container, source);

        return container;
    }

    private static void AddFields(Container container, object source)
    {
        foreach (var field in source.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (field.GetCustomAttribute<DontSerializeToJsonAttribute>() == null)
                Add(container, field.GetCustomAttribute<SerializeToJsonAsAttribute>()?.Alias ?? field.Name, field.GetValue(source));
        }
    }

    private static void AddEntries(Container container, IDictionary dictionary)
    {
        foreach (DictionaryEntry entry in dictionary)
            Add(container, Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!, entry.Value);
    }

    private static void AddItems(Container container, IEnumerable items)
    {
        container.HasSequentialLayout = true;
        int count = 0;
        foreach (object? item in items)
            Add(container, $"{count++}", item);
    }

    private static void Add(Container container, string key, object? value)
    {
        if (value == null)
            return;

        if (TextOf(value) is { } text)
            container.AddProperty(key, text);
        else
            container.AddContainer(key, Serialize(value));
    }

    /// <summary>Null for what needs a branch of its own.</summary>
    private static string? TextOf(object value) => value switch
    {
        string text => text,
        bool isTrue => isTrue ? "true" : "false",
        Enum member => member.ToString("D"),
        IConvertible number => number.ToString(CultureInfo.InvariantCulture),
        _ => null
    };
}
