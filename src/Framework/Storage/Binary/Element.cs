namespace DataManagement.Binary;

/// <summary>A value on its way into bytes.</summary>
internal sealed class Element(ElementCode code, string? name, object? value, Type? declaredType)
{
    public ElementCode Code { get; } = code;

    /// <summary>Member's name; null for items, keys and entries.</summary>
    public string? Name { get; } = name;

    public object? Value { get; } = value;

    /// <summary>What the reader expects at this place; null at the top.</summary>
    public Type? DeclaredType { get; } = declaredType;

    /// <summary>Counts objects in the order in which they were met, from 1.</summary>
    public int Number { get; init; }

    /// <summary>The object is met again.</summary>
    public bool IsShared { get; set; }

    public List<Element> Members { get; } = [];

    /// <summary>Items; of a dictionary its keys and values by turns.</summary>
    public List<Element> Items { get; } = [];
}
