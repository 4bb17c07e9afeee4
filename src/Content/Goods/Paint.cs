namespace Kerbline.Content.Goods;

/// <summary>A colour that every vehicle can have.</summary>
/// <param name="Number">Saved with the player's vehicle: each has its own, and it never changes.</param>
/// <param name="Color">Null: the vehicle's own.</param>
internal sealed record Paint(int Number, Color? Color);
