namespace DataManagement.Binary;

/// <summary>What a collection is declared to hold.</summary>
internal static class ItemTypes
{
    public static Type Of(Type collection) =>
        collection.GetElementType() ?? Arguments(collection, typeof(IEnumerable<>))?[0] ?? typeof(object);

    public static (Type Key, Type Value) OfDictionary(Type dictionary) =>
        Arguments(dictionary, typeof(IDictionary<,>)) is [var key, var value] ? (key, value) : (typeof(object), typeof(object));

    private static Type[]? Arguments(Type type, Type contract) =>
        type.GetInterfaces().FirstOrDefault(face => face.IsGenericType && face.GetGenericTypeDefinition() == contract)
            ?.GetGenericArguments();
}
