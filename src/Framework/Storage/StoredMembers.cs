using System.Reflection;

namespace DataManagement;

/// <summary>One value that belongs to the stored form of a class.</summary>
internal sealed record StoredMember(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set);

/// <summary>
/// What is stored of an object: fields that are public or marked with <see cref="StoredAttribute"/>, then public properties with
/// getter and setter, each in the order of declaration.
/// </summary>
internal static class StoredMembers
{
    private const BindingFlags instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static IReadOnlyList<StoredMember> Of(Type type)
    {
        if (!members.Value.TryGetValue(type, out var found))
            members.Value[type] = found = [.. Fields(type).Concat(Properties(type)).DistinctBy(member => member.Name)];

        return found;
    }

    public static ConstructorInfo? EmptyConstructor(Type type) => type.GetConstructor(instance, []);

    private static IEnumerable<StoredMember> Fields(Type type) =>
        from owner in WithBases(type)
        from field in owner.GetFields(instance | BindingFlags.DeclaredOnly)
        where field.IsPublic || field.IsDefined(typeof(StoredAttribute))
        where !field.IsDefined(typeof(NotStoredAttribute))
        select new StoredMember(field.Name, field.FieldType, field.GetValue, field.SetValue);

    private static IEnumerable<StoredMember> Properties(Type type) =>
        from owner in WithBases(type)
        from property in owner.GetProperties(instance | BindingFlags.DeclaredOnly)
        where property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true }
        where property.GetIndexParameters().Length == 0 && !property.IsDefined(typeof(NotStoredAttribute))
        select new StoredMember(property.Name, property.PropertyType, property.GetValue, property.SetValue);

    private static IEnumerable<Type> WithBases(Type type)
    {
        for (Type? owner = type; owner != null; owner = owner.BaseType)
            yield return owner;
    }

    private static readonly PerRun<Dictionary<Type, IReadOnlyList<StoredMember>>> members = new(() => []);
}
