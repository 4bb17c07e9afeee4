namespace Kerbline.Content.Vehicles;

/// <summary>A piece of a body that hangs loose after one crash and falls off after another.</summary>
/// <param name="Name">Such as "Front bumper".</param>
/// <param name="Box">Holds it, and nothing else of the outside.</param>
/// <param name="Hold">The point that holds longest; it swings round that.</param>
/// <param name="Strength">Metres that it can be pressed in before it falls.</param>
/// <param name="Mirror">It carries the glass of this mirror.</param>
public sealed record LoosePart(string Name, Bounds Box, Vector3 Hold, float Strength, MirrorSide? Mirror = null);
