using System.Collections;
using System.Globalization;
using DataManagement.Binary;
using Velmorin.Data;
using Velmorin.Data.Config;

namespace Velmorin.Serialization.Json;

/// <summary>Brings an object that was made from the tree up to date with a patch, in place.</summary>
internal static class LiveUpdate
{
    public static void Apply(object target, Container patch)
    {
        if (target is ConfigNode { WantsExternalUpdates: false })
            return;

        if (target is IList list)
            UpdateItems(list, patch);
        else
            UpdateFields(target, patch);

        (target as ConfigNode)?.TellUpdatedExternally();
    }

    private static void UpdateFields(object target, Container patch)
    {
        foreach (string key in patch.Properties.Keys.Concat(patch.Containers.Keys))
        {
            if (JsonDeserializer.GetFieldForKey(key, target.GetType()) is not { } field)
            {
                Log.ErrorFormat("Can't find field {0} for object of type {1}!", key, target.GetType().FullName);
                continue;
            }

            object? value = field.GetValue(target);
            if (patch.ContainsPropertyKey(key))
                field.SetValue(target, JsonDeserializer.GetValue(field.FieldType, patch, key));
            else if (value is null or ValueType or IDictionary)
                field.SetValue(target, JsonDeserializer.GetChild(field.FieldType, patch, key));
            else
                Apply(value, patch.Containers[key]);
        }
    }

    private static void UpdateItems(IList list, Container patch)
    {
        var itemType = ItemTypes.Of(list.GetType());
        var keys = patch.Properties.Keys.Concat(patch.Containers.Keys)
            .Where(key => int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            .OrderBy(key => int.Parse(key, CultureInfo.InvariantCulture));

        foreach (string key in keys)
        {
            int index = int.Parse(key, CultureInfo.InvariantCulture);
            if (index > list.Count || index == list.Count && list.IsFixedSize)
            {
                Log.ErrorFormat("{0}: a list of {1} cannot get an item {2}.", patch.PlaceOf(key), list.Count, key);
                return;
            }

            bool isNew = index == list.Count;
            if (!isNew && patch.ContainsContainerKey(key) && list[index] is { } item and not ValueType)
            {
                Apply(item, patch.Containers[key]);
                continue;
            }

            object? value = patch.ContainsPropertyKey(key)
                ? JsonDeserializer.GetValue(itemType, patch, key)
                : JsonDeserializer.GetChild(itemType, patch, key);
            if (isNew)
                list.Add(value);
            else
                list[index] = value;
        }
    }
}
