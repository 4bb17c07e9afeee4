namespace Kerbline.Content.Sceneries.Streets;

/// <summary>Sizes that pavements share, in metres.</summary>
public static class Kerb
{
    public const float Height = 0.15f;

    public const float Width = 0.22f;

    /// <summary>From the edge of the road to the pavement.</summary>
    public const float Gutter = 0.3f;
}
