using System.Reflection;
using System.Runtime.CompilerServices;

namespace Kerbline.Engine;

/// <summary>Which fields of a type a copy takes over, found once per run.</summary>
internal static class CopiedFields
{
    private const BindingFlags declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly PerRun<Dictionary<Type, FieldInfo[]>> chosen = new(() => []);
    private static readonly PerRun<Dictionary<Type, FieldInfo[]>> deep = new(() => []);
    private static readonly PerRun<Dictionary<Type, FieldInfo[]>> events = new(() => []);
    private static readonly PerRun<Dictionary<Type, bool>> needing = new(() => []);

    private static readonly MethodInfo clone =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>Of a component: public ones and automatic properties, and what <see cref="CopiedAttribute"/> says.</summary>
    public static FieldInfo[] Of(Type type) => Find(chosen.Value, type, IsCopied);

    /// <summary>Of a plain class: what a clone would share with its original.</summary>
    public static FieldInfo[] DeepOf(Type type) => Find(deep.Value, type, field => NeedsCopy(field.FieldType));

    /// <summary>Handlers of events.</summary>
    public static FieldInfo[] EventsOf(Type type) => Find(events.Value, type, IsEvent);

    public static object Clone(object original) => clone.Invoke(original, null)!;

    /// <summary>False for values that can be shared: numbers, texts, structures of such.</summary>
    public static bool NeedsCopy(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer || typeof(Delegate).IsAssignableFrom(type))
            return false;

        if (!type.IsValueType)
            return true;

        var types = needing.Value;
        if (!types.TryGetValue(type, out bool needs))
        {
            types[type] = false; // a structure can hold itself only through a class
            types[type] = needs = type.GetFields(declared).Any(field => NeedsCopy(field.FieldType));
        }

        return needs;
    }

    private static FieldInfo[] Find(Dictionary<Type, FieldInfo[]> known, Type type, Func<FieldInfo, bool> isWanted)
    {
        if (known.TryGetValue(type, out var fields))
            return fields;

        var found = new List<FieldInfo>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            found.AddRange(level.GetFields(declared).Where(isWanted));

        return known[type] = [.. found];
    }

    private static bool IsCopied(FieldInfo field)
    {
        if (IsEvent(field))
            return false;

        var property = PropertyOf(field);
        var word = field.GetCustomAttribute<CopiedAttribute>() ?? property?.GetCustomAttribute<CopiedAttribute>();
        return word?.Copied ?? (property == null ? field.IsPublic : property.GetMethod is { IsPublic: true });
    }

    private static bool IsEvent(FieldInfo field) =>
        typeof(Delegate).IsAssignableFrom(field.FieldType) && field.DeclaringType!.GetEvent(field.Name, declared) != null;

    /// <summary>The property whose value the compiler keeps in this field.</summary>
    private static PropertyInfo? PropertyOf(FieldInfo field) =>
        field.IsDefined(typeof(CompilerGeneratedAttribute)) && field.Name.IndexOf('>') is > 1 and var end
            ? field.DeclaringType!.GetProperty(field.Name[1..end], declared)
            : null;
}
