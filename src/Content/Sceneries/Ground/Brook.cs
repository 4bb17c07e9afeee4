namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Water that crosses a road below a bridge.</summary>
/// <param name="Across">Unit vector along the water.</param>
internal readonly record struct Brook(Vector2 Bridge, Vector2 Across)
{
    /// <summary>Height of its ground.</summary>
    public const float Bed = -2.8f;

    /// <summary>Half the length of a bridge, and how far the water goes on both sides.</summary>
    public const float HalfBridge = 11, Reach = 190;

    /// <summary>1 in the water, 0 on land.</summary>
    public float Share(Vector2 place)
    {
        var way = place - Bridge;
        float along = MathF.Abs(Vector2.Dot(way, Across)), aside = MathF.Abs(way.X * Across.Y - way.Y * Across.X);
        return (1 - Landscape.Smooth((aside - 4) / 9)) * (1 - Landscape.Smooth((along - Reach + 60) / 60));
    }
}
