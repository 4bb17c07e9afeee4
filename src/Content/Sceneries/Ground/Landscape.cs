using Kerbline.Content.Sceneries.Blocks;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>What the land does beside the roads. Metres.</summary>
/// <param name="Level">Beside a road it stays as high as the road.</param>
/// <param name="Slope">Over this width it changes into hills.</param>
/// <param name="Hills">Height of the hills.</param>
/// <param name="Reach">How far the land goes on beyond the last road.</param>
public sealed record Landscape(float Level, float Slope, float Hills, float Reach)
{
    /// <summary>Between the roads that go round it, from this distance on; 0: none.</summary>
    public float LakeFrom { get; init; }

    /// <summary>Some point in the lake.</summary>
    public Vector2 Lake { get; init; }

    /// <summary>Mountains: place, height and how wide they are.</summary>
    public IReadOnlyList<(Vector2 At, float Height, float Width)> Peaks { get; init; } = [];

    public const float WaterLevel = -1.1f;

    private const float HillWidth = 170, ShoreWidth = 14, Depth = 4;

    /// <param name="road">Height of the roads nearby.</param>
    /// <param name="distance">From the nearest road.</param>
    public float HeightAt(Vector2 at, float road, float distance, int seed)
    {
        foreach (var lake in Ice)
            distance = MathF.Min(distance, Polygon.Distance(lake, at));

        float share = Smooth((distance - Level) / Slope);
        float hill = share <= 0 ? 0 : Hills * share * (0.25f + 1.1f * Noise(at / HillWidth, seed) +
            0.25f * Noise(at / 45, seed + 1));
        foreach (var peak in Peaks)
        {
            float near = MathF.Max(0, 1 - Vector2.Distance(at, peak.At) / peak.Width);
            float ridges = MathF.Abs(2 * Noise(at / 95, seed + 3) - 1), small = Noise(at / 30, seed + 7);
            hill += peak.Height * share * near * (0.45f + 0.55f * near) * (1.12f - 0.5f * ridges * (1 - near * near) + 0.12f * small);
        }

        if (LakeFrom <= 0 || !IsInLake(at))
            return WithBrooks(at, road + hill);

        // The higher the road above it, the wider the shore.
        float wet = Smooth((distance - LakeFrom + 14 * Noise(at / 60, seed + 2)) / (ShoreWidth + 5 * MathF.Max(road, 0)));
        float land = road + hill * 0.1f;
        return WithBrooks(at, land + (-Depth - land) * wet);
    }

    private float WithBrooks(Vector2 at, float height)
    {
        foreach (var brook in Brooks)
            height += (Brook.Bed - height) * brook.Share(at);

        return height;
    }

    /// <summary>Set by the maker: they run below the bridges.</summary>
    internal IReadOnlyList<Brook> Brooks { get; init; } = [];

    /// <summary>Set by the maker: outlines of frozen lakes. Their shores are as level as roads, or cars would slide off the ice below the land.</summary>
    internal IReadOnlyList<Vector2[]> Ice { get; init; } = [];

    /// <summary>Set by the maker: whether the place belongs to the land round the lake.</summary>
    public Func<Vector2, bool> IsInLake { get; init; } = _ => false;

    internal static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>0 to 1, the same for the same place.</summary>
    public static float Noise(Vector2 at, int seed)
    {
        int left = (int)MathF.Floor(at.X), bottom = (int)MathF.Floor(at.Y);
        float u = Smooth(at.X - left), v = Smooth(at.Y - bottom);
        float a = Dice(left, bottom), b = Dice(left + 1, bottom), c = Dice(left, bottom + 1), d = Dice(left + 1, bottom + 1);
        return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;

        float Dice(int x, int y)
        {
            uint mix = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
            mix = (mix ^ mix >> 13) * 1274126177u;
            return ((mix ^ mix >> 16) & 0xFFFFFF) / 16777216f;
        }
    }
}
