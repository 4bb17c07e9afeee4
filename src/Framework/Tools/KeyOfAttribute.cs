namespace Velmorin;

/// <summary>
/// Says what a text names, on a field, a property or the parameter of a command, so that wrong names are found before the game
/// runs.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class KeyOfAttribute(KeyKind kind) : Attribute
{
    public KeyKind Kind { get; } = kind;
}

public enum KeyKind
{
    Text,
    Window,
    Sound,

    /// <summary>A shared or saved value.</summary>
    Property,
}
