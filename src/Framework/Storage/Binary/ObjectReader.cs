using System.Collections;

namespace DataManagement.Binary;

/// <summary>
/// Builds an object graph from bytes that may come from anywhere: only allowed classes are made, and memory stays in proportion
/// to the bytes. Members that a class no longer has are read over.
/// </summary>
internal sealed class ObjectReader
{
    /// <summary>Code, name and type take a byte each.</summary>
    private const int smallestElement = 3;

    private readonly ByteSource source;
    private readonly LostMembers lost;
    private readonly string[] names;
    private readonly StoredType[] types;
    private readonly Dictionary<int, object?> shared = [];
    private bool skipUnknown;

    private ObjectReader(byte[] bytes, LostMembers lost, bool skipUnknown)
    {
        source = new ByteSource(bytes);
        this.lost = lost;
        this.skipUnknown = skipUnknown;
        names = [.. Texts()];
        types = [.. Texts().Select(name => new StoredType(name, name == "" ? null : StoredTypes.Find(name)))];
    }

    /// <param name="bytes">What <see cref="ObjectWriter"/> has written.</param>
    /// <param name="skipUnknown">
    /// Values of unknown classes read as missing; else they make the whole reading fail, except in members that a class no longer has.
    /// </param>
    /// <exception cref="StoredDataException">The bytes are damaged or name what is not allowed.</exception>
    public static object? Read(byte[] bytes, bool skipUnknown = false) =>
        LostMembers.Find(lost => new ObjectReader(bytes, lost, skipUnknown).ReadRoot());

    private object? ReadRoot()
    {
        object? root = ReadBody(ReadHead(), null, null, 0);
        return source.Left == 0 ? root : throw new StoredDataException($"{source.Left} bytes follow after the end of the data.");
    }

    private IEnumerable<string> Texts()
    {
        int count = source.Count(itemSize: 1);
        for (int i = 0; i < count; i++)
            yield return source.OptionalText();
    }

    private Head ReadHead()
    {
        var code = (ElementCode)source.Byte();
        return new Head(code, Entry(names), Entry(types));
    }

    /// <param name="head">Begin of the element, already read.</param>
    /// <param name="expected">Type where the element names none; null when nobody knows it any more.</param>
    /// <param name="owner">Class that the element is a member of.</param>
    private object? ReadBody(Head head, Type? expected, Type? owner, int level)
    {
        if (level > ElementTree.DeepestLevel)
            throw new StoredDataException($"The data is nested deeper than {ElementTree.DeepestLevel} levels.");

        if (head.Type.IsUnknown && !skipUnknown)
            throw new StoredDataException($"The data names the class {head.Type.Name}, which is unknown or not allowed.");

        var type = head.Type.Name == "" ? expected : head.Type.Type;
        if (type != null)
            type = Nullable.GetUnderlyingType(type) ?? type;

        switch (head.Code)
        {
            case ElementCode.Absent:
                return null;

            case ElementCode.Simple when source.Flag():
                if (type != null)
                    return SimpleValues.Read(source, type);

                lost.ReadOver(source, owner, head.Name);
                return null;

            case ElementCode.Simple:
                return null;

            case ElementCode.Reference:
                int number = Number();
                return shared.TryGetValue(number, out object? known)
                    ? known
                    : throw new StoredDataException($"Object {number} is mentioned before it is there.");

            case ElementCode.Object:
                return ReadObject(type, null, level);

            case ElementCode.SharedObject:
                return ReadObject(type, Number(), level);

            case ElementCode.Collection:
                return ReadCollection(type, null, level);

            case ElementCode.SharedCollection:
                return ReadCollection(type, Number(), level);

            case ElementCode.Dictionary:
                return ReadDictionary(type, null, level);

            case ElementCode.SharedDictionary:
                return ReadDictionary(type, Number(), level);

            case ElementCode.Array:
                return ReadArray(type, null, level);

            case ElementCode.SharedArray:
                return ReadArray(type, Number(), level);

            case ElementCode.MultiArray:
                return ReadMultiArray(type, null, level);

            case ElementCode.SharedMultiArray:
                return ReadMultiArray(type, Number(), level);

            default:
                throw new StoredDataException($"{head.Code} is no kind of element.");
        }
    }

    private object? ReadObject(Type? type, int? number, int level)
    {
        object? target = Create(type, number);
        ReadMembers(target, level);
        return target;
    }

    private object? ReadCollection(Type? type, int? number, int level)
    {
        var itemType = Entry(types).Type;
        object? target = Create(type, number);
        ReadMembers(target, level);

        var add = Adder(target);
        for (int left = Count(); left > 0; left--)
            add(ReadItem(itemType, level));

        return target;
    }

    private object? ReadDictionary(Type? type, int? number, int level)
    {
        var keyType = Entry(types).Type;
        var valueType = Entry(types).Type;
        object? target = Create(type, number);
        ReadMembers(target, level);

        for (int left = Count(); left > 0; left--)
        {
            object? key = ReadItem(keyType, level);
            object? value = ReadItem(valueType, level);
            if (target != null && key != null)
                ((IDictionary)target).Add(key, value);
        }

        return target;
    }

    private object? ReadArray(Type? type, int? number, int level)
    {
        var itemType = Entry(types).Type;
        if (Number() != 0)
            throw new StoredDataException("An array does not begin at 0.");

        int length = Count();
        var target = type == null ? null : Array.CreateInstance(ItemOfArray(type, 1), length);
        Remember(number, target);
        for (int i = 0; i < length; i++)
        {
            object? item = ReadItem(itemType, level);
            if (item != null)
                target?.SetValue(item, i);
        }

        return target;
    }

    private object? ReadMultiArray(Type? type, int? number, int level)
    {
        var itemType = Entry(types).Type;
        int rank = source.Count(itemSize: 2);
        int[] lengths = new int[rank];
        int[] lowerBounds = new int[rank];
        for (int dimension = 0; dimension < rank; dimension++)
            (lengths[dimension], lowerBounds[dimension]) = (Number(), Number());

        int count = Count();
        if (lengths.Aggregate(1L, (product, length) => length < 0 || product > count ? -1 : product * length) != count)
            throw new StoredDataException("An array is not as long as its items are many.");

        var target = type == null ? null : Array.CreateInstance(ItemOfArray(type, rank), lengths, lowerBounds);
        Remember(number, target);
        for (int i = 0; i < count; i++)
        {
            int[] place = new int[source.Count(itemSize: 1)];
            for (int dimension = 0; dimension < place.Length; dimension++)
                place[dimension] = Number();

            object? item = ReadItem(itemType, level);
            if (item != null)
                target?.SetValue(item, place);
        }

        return target;
    }

    private void ReadMembers(object? target, int level)
    {
        var owner = target?.GetType();
        var members = owner == null ? [] : StoredMembers.Of(owner);
        for (int left = Count(); left > 0; left--)
        {
            var head = ReadHead();
            var member = members.FirstOrDefault(member => member.Name == head.Name);
            bool skippedBefore = skipUnknown;
            skipUnknown |= member == null; // its class may have gone with it
            object? value = ReadBody(head, member?.Type, owner, level + 1);
            skipUnknown = skippedBefore;

            // A list grows by itself; a stored size could ask for any amount of memory.
            bool isListSize = target is IList && head.Name == nameof(List<int>.Capacity);
            if (value != null && member != null && !isListSize)
                member.Set(target!, value);
        }
    }

    private object? ReadItem(Type? itemType, int level) => ReadBody(ReadHead(), itemType, null, level + 1);

    private object? Create(Type? type, int? number)
    {
        object? target = type == null ? null : Activator.CreateInstance(type, nonPublic: true);
        Remember(number, target);
        return target;
    }

    private void Remember(int? number, object? target)
    {
        if (number is { } key && !shared.TryAdd(key, target))
            throw new StoredDataException($"Object {key} is there twice.");
    }

    private static Type ItemOfArray(Type type, int rank) => type.IsArray && type.GetArrayRank() == rank
        ? type.GetElementType()!
        : throw new StoredDataException($"{type} is no array of {rank} dimensions.");

    private static Action<object?> Adder(object? collection)
    {
        if (collection == null)
            return _ => { };

        if (collection is IList list)
            return item => list.Add(item);

        var add = collection.GetType().GetMethod("Add", [ItemTypes.Of(collection.GetType())])
            ?? throw new StoredDataException($"Nothing can be added to {collection.GetType()}.");
        return item => add.Invoke(collection, [item]);
    }

    private int Count() => source.Count(smallestElement);

    private int Number() => CompactNumber.Read(source);

    private T Entry<T>(T[] table)
    {
        int number = Number();
        return number >= 0 && number < table.Length
            ? table[number]
            : throw new StoredDataException($"There is no entry {number}.");
    }

    private readonly record struct Head(ElementCode Code, string Name, StoredType Type);

    /// <summary>An entry of the table of types; an empty name leaves the type to the place where it is used.</summary>
    private sealed record StoredType(string Name, Type? Type)
    {
        public bool IsUnknown => Name != "" && Type == null;
    }
}
