using System.Collections;

namespace Kerbline.Engine;

/// <summary>Makes one copy of an object tree: first all objects and components, asleep, then their values, then it wakes.</summary>
internal sealed class TreeCopy
{
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> components = [];

    public EngineObject Make(EngineObject original, Transform? parent, Action<Transform>? place)
    {
        if (original is not (SceneObject or Component))
            return original is DataObject ? (EngineObject)CopyPlain(original) : throw new ArgumentException($"{original} can't be copied.");

        var root = original as SceneObject ?? ((Component)original).Object;
        var copy = CopyObject(root, null);
        foreach (var (from, to) in components)
            CopyFields(from, to);

        Settle(copy, parent, place);
        return (EngineObject)copies[original];
    }

    private static void Settle(SceneObject copy, Transform? parent, Action<Transform>? place)
    {
        copy.Transform.LeaveParent();
        if (parent == null)
        {
            var scene = Scenes.ForNew;
            copy.MoveTo(scene);
            scene.Add(copy);
        }
        else
        {
            copy.Transform.JoinParent(parent);
            copy.MoveTo(parent.Object.Scene);
        }

        place?.Invoke(copy.Transform);
        copy.FollowSwitches();
    }

    private SceneObject CopyObject(SceneObject original, Transform? parent)
    {
        var copy = new SceneObject(original.Name, parent, Scenes.Asleep)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            Fixed = original.Fixed,
            Active = original.Active
        };
        copies.Add(original, copy);
        foreach (var component in original.Components)
        {
            var twin = component is Transform ? copy.Transform : copy.AddAsleep(component.GetType());
            copies.Add(component, twin);
            components.Add((component, twin));
        }

        for (int index = 0; index < original.Transform.ChildCount; index++)
            CopyObject(original.Transform.Child(index).Object, copy.Transform);

        return copy;
    }

    private void CopyFields(object from, object to)
    {
        foreach (var field in CopiedFields.Of(from.GetType()))
            field.SetValue(to, CopyValue(field.GetValue(from)));
    }

    private object? CopyValue(object? value)
    {
        if (value is null or string or Delegate or Type || value.GetType() is { IsPrimitive: true } or { IsEnum: true })
            return value;

        if (copies.TryGetValue(value, out object? known))
            return known;

        var type = value.GetType();
        if (value is EngineObject || !CopiedFields.NeedsCopy(type))
            return value;

        return value switch
        {
            Array array => CopyArray(array),
            IDictionary table when IsFromSystem(type) => CopyTable(table),
            IList list when IsFromSystem(type) => CopyList(list),
            _ when IsFromSystem(type) => value,
            _ => CopyPlain(value)
        };
    }

    private Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        copies.Add(array, copy);
        if (array.Rank == 1 && CopiedFields.NeedsCopy(array.GetType().GetElementType()!))
        {
            for (int index = 0; index < copy.Length; index++)
                copy.SetValue(CopyValue(array.GetValue(index)), index);
        }

        return copy;
    }

    private IList CopyList(IList list)
    {
        if (list.IsReadOnly || list.IsFixedSize)
            return list;

        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        copies.Add(list, copy);
        foreach (object? item in list)
            copy.Add(CopyValue(item));

        return copy;
    }

    private IDictionary CopyTable(IDictionary table)
    {
        if (table.IsReadOnly)
            return table;

        var copy = (IDictionary)Activator.CreateInstance(table.GetType())!;
        copies.Add(table, copy);
        foreach (DictionaryEntry entry in table)
            copy.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));

        return copy;
    }

    /// <summary>A class or record of the game: all its fields belong to its value; who listens to it does not.</summary>
    private object CopyPlain(object original)
    {
        object copy = CopiedFields.Clone(original);
        if (!original.GetType().IsValueType)
            copies.Add(original, copy);

        foreach (var field in CopiedFields.DeepOf(original.GetType()))
            field.SetValue(copy, CopyValue(field.GetValue(original)));

        foreach (var handlers in CopiedFields.EventsOf(original.GetType()))
            handlers.SetValue(copy, null);

        return copy;
    }

    private static bool IsFromSystem(Type type) => type.Namespace?.StartsWith("System", StringComparison.Ordinal) ?? false;
}
