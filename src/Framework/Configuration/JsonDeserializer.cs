using System.Collections;
using System.Reflection;
using System.Runtime.Serialization;
using DataManagement.Binary;
using Velmorin.Data;
using Velmorin.Data.Config;
using Velmorin.Utility;

namespace Velmorin.Serialization.Json;

/// <summary>
/// Fills plain objects from the configuration tree: a key names a field, a field without data keeps its default.
/// </summary>
internal static class JsonDeserializer
{
    /// <summary>Names the class to make where a field is declared as its base.</summary>
    private const string instanceTypeKey = "core_InstanceType";

    private const BindingFlags fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static object? DeserializeFromContainer(Type type, Container container)
    {
        if (type.IsArray)
            return DeserializeArray(type, container);

        if (type == typeof(Color))
            return ColorFields.Read(container);

        object target = ReflectionUtility.CreateInstance(type);
        if (target is ICustomJsonSerialization custom)
        {
            custom.DeserializeFromJson(Json.GetJsonFromContainer(container));
            return target;
        }

        if (target is IDictionary dictionary)
            FillDictionary(dictionary, type, container);
        else if (target is IList list)
            FillList(list, type, container);
        else
            FillFields(target, container);

        (target as ConfigNode)?.OnDeserialization();
        (target as IDeserializationCallback)?.OnDeserialization(null);
        return target;
    }

    /// <summary>By name, else by alias; null when the class has no such field.</summary>
    public static FieldInfo? GetFieldForKey(string key, Type type)
    {
        for (Type? owner = type; owner != null; owner = owner.BaseType)
        {
            if (owner.GetField(key, fields | BindingFlags.DeclaredOnly) is { } direct)
                return direct;
        }

        return type.GetFields(fields)
            .LastOrDefault(field => field.GetCustomAttribute<SerializeToJsonAsAttribute>()?.Alias == key);
    }

    /// <summary>The section may hold the key although there is no such field.</summary>
    public static bool IsReadElsewhere(Type type, string key) =>
        type.GetCustomAttribute<KeysReadElsewhereAttribute>()?.Keys.Contains(key) == true;

    /// <summary>The value of a key as the field needs it. "null" gives none.</summary>
    public static object? GetValue(Type type, Container container, string key)
    {
        string text = container.Properties[key].Value;
        return text == "null" ? null : TextValues.Parse(type, text, key, container.PlaceOf(key));
    }

    /// <summary>The object of a branch: of the class that the branch names when it fits, else of the declared one.</summary>
    public static object? GetChild(Type declared, Container container, string key)
    {
        var child = container.Containers[key];
        if (child.Properties.GetValueOrDefault(instanceTypeKey)?.Value is not { } name)
            return DeserializeFromContainer(declared, child);

        if (ReflectionUtility.GetType(name) is { IsAbstract: false } named && declared.IsAssignableFrom(named))
            return DeserializeFromContainer(named, child);

        string place = child.PlaceOf(instanceTypeKey);
        Log.ErrorFormat("{0}: there is no class '{1}' that can stand for {2}.", place, name, declared.Name);
        return declared.IsAbstract ? null : DeserializeFromContainer(declared, child);
    }

    private static void FillFields(object target, Container container)
    {
        var type = target.GetType();
        foreach (string key in container.Properties.Keys)
        {
            if (FindField(type, container, key) is { } field)
                field.SetValue(target, GetValue(field.FieldType, container, key));
        }

        foreach (string key in container.Containers.Keys)
        {
            if (FindField(type, container, key) is { } field)
                field.SetValue(target, GetChild(field.FieldType, container, key));
        }
    }

    private static FieldInfo? FindField(Type type, Container container, string key)
    {
        var field = GetFieldForKey(key, type);
        if (field == null && key != instanceTypeKey && !IsReadElsewhere(type, key))
            Log.WarningFormat("{0}: the key '{1}' is unknown in {2}.", container.PlaceOf(key), key, type.Name);

        return field;
    }

    private static void FillList(IList list, Type type, Container container)
    {
        var itemType = ReflectionUtility.GetArrayTypeElementType(type);
        foreach (string key in container.Properties.Keys)
            list.Add(GetValue(itemType, container, key));

        foreach (string key in container.Containers.Keys)
            list.Add(GetChild(itemType, container, key));
    }

    private static void FillDictionary(IDictionary dictionary, Type type, Container container)
    {
        var (keyType, valueType) = ItemTypes.OfDictionary(type);
        foreach (string key in container.Properties.Keys)
            dictionary[TextValues.Parse(keyType, key, "key", container.PlaceOf(key))!] = GetValue(valueType, container, key);

        foreach (string key in container.Containers.Keys)
            dictionary[TextValues.Parse(keyType, key, "key", container.PlaceOf(key))!] = GetChild(valueType, container, key);
    }

    private static Array DeserializeArray(Type type, Container container)
    {
        var itemType = ReflectionUtility.GetArrayTypeElementType(type);
        int[] lengths = new int[type.GetArrayRank()];
        var level = container;
        for (int dimension = 0; dimension < lengths.Length && level != null; dimension++)
        {
            lengths[dimension] = level.Properties.Count + level.Containers.Count;
            level = level.Containers.Values.FirstOrDefault();
        }

        var array = Array.CreateInstance(itemType, lengths);
        for (int i = 0; i < array.Length; i++)
        {
            int[] place = ArrayPlaces.At(array, i);
            var owner = place.SkipLast(1).Aggregate((Container?)container, (branch, index) => branch?.GetContainer($"{index}"));
            string key = $"{place[^1]}";
            if (owner?.ContainsPropertyKey(key) == true)
                array.SetValue(GetValue(itemType, owner, key), place);
            else if (owner?.ContainsContainerKey(key) == true)
                array.SetValue(GetChild(itemType, owner, key), place);
        }

        return array;
    }
}
