namespace Kerbline.Content.Sceneries.Houses;

/// <summary>What vehicles hit.</summary>
/// <param name="Outline">Anticlockwise and convex.</param>
internal readonly record struct SolidHouse(IReadOnlyList<Vector2> Outline, float Bottom, float Top);
