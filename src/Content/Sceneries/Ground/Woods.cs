namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Where the land is wooded.</summary>
internal static class Woods
{
    private const float Width = 130;

    /// <summary>0 to 1; above a half trees stand close.</summary>
    public static float Share(Vector2 place, int seed) =>
        0.75f * Landscape.Noise(place / Width, seed + 5) + 0.25f * Landscape.Noise(place / 40, seed + 6);
}
