namespace Kerbline.Content.Sceneries.Plans;

public enum NodeKind
{
    /// <summary>One road goes first.</summary>
    Priority,
    Lights,
    /// <summary>Two roads that are one.</summary>
    Bend
}
