using System.Collections;
using System.Globalization;
using Velmorin.Data;
using Velmorin.Data.Config;
using Velmorin.Utility;

namespace Velmorin.Serialization.Json;

/// <summary>Brings an object that was made from the tree up to date with a patch, in place.</summary>
internal static class LiveUpdate
{
    /// <param name="target">Made from the tree.</param>
    /// <param name="patch">What has changed.</param>
    /// <param name="tree">The same branch with the patch in it: what can only be made anew needs all of its values.</param>
    public static void Apply(object target, Container patch, Container tree)
    {
        if (target is ConfigNode { WantsExternalUpdates: false })
            return;

        if (target is IList list)
            UpdateItems(list, patch, tree);
        else
            UpdateFields(target, patch, tree);

        (target as ConfigNode)?.TellUpdatedExternally();
    }

    private static void UpdateFields(object target, Container patch, Container tree)
    {
        foreach (string key in patch.Properties.Keys.Concat(patch.Containers.Keys))
        {
            if (JsonDeserializer.GetFieldForKey(key, target.GetType()) is not { } field)
            {
                if (!JsonDeserializer.IsReadElsewhere(target.GetType(), key))
                    Log.ErrorFormat("Can't find field {0} for object of type {1}!", key, target.GetType().FullName);

                continue;
            }

            object? value = field.GetValue(target);
            if (patch.ContainsPropertyKey(key))
                field.SetValue(target, JsonDeserializer.GetValue(field.FieldType, patch, key));
            else if (value is null or ValueType or IDictionary)
                field.SetValue(target, JsonDeserializer.GetChild(field.FieldType, tree, key));
            else
                Apply(value, patch.Containers[key], tree.Containers[key]);
        }
    }

    private static void UpdateItems(IList list, Container patch, Container tree)
    {
        var itemType = ReflectionUtility.GetArrayTypeElementType(list.GetType());
        var keys = patch.Properties.Keys.Concat(patch.Containers.Keys)
            .Where(key => int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            .OrderBy(IndexOf)
            .ToList();
        long missing = keys.Count == 0 ? 0 : IndexOf(keys[^1]) + 1L - list.Count;
        if (missing > 0 && (list.IsFixedSize || keys.Count(key => IndexOf(key) >= list.Count) < missing))
        {
            Log.ErrorFormat(
                list.IsFixedSize
                    ? "Dynamically expanding arrays is not supported in reflection call. Therefore array will not be updated! ({0}, length {1})"
                    : "Too few arguments in the list! ({0}, length {1})",
                patch.PlaceOf(keys[^1]),
                list.Count);
            return;
        }

        foreach (string key in keys)
        {
            int index = IndexOf(key);
            bool isNew = index == list.Count;
            if (!isNew && patch.ContainsContainerKey(key) && list[index] is { } item and not ValueType)
            {
                Apply(item, patch.Containers[key], tree.Containers[key]);
                continue;
            }

            object? value = patch.ContainsPropertyKey(key)
                ? JsonDeserializer.GetValue(itemType, patch, key)
                : JsonDeserializer.GetChild(itemType, tree, key);
            if (isNew)
                list.Add(value);
            else
                list[index] = value;
        }
    }

    private static int IndexOf(string key) => int.Parse(key, CultureInfo.InvariantCulture);
}
