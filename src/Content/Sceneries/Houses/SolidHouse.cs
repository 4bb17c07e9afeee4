namespace Kerbline.Content.Sceneries.Houses;

/// <summary>What vehicles hit.</summary>
/// <param name="Outline">Anticlockwise and convex.</param>
internal readonly record struct SolidHouse(IReadOnlyList<Vector2> Outline, float Bottom, float Top)
{
    /// <summary>Lower ones that lean against it.</summary>
    public IReadOnlyList<SolidHouse> Annexes { get; init; } = [];

    /// <summary>High above the pavement: no car hits them, but the player's view keeps out.</summary>
    public IReadOnlyList<SolidHouse> Awnings { get; init; } = [];
}
