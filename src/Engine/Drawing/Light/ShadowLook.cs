namespace Kerbline.Engine.Drawing;

/// <summary>How the shadows of the sun are drawn. They begin a little behind what casts them, or it would have stripes.</summary>
public sealed record ShadowLook
{
    /// <summary>0: they cannot be seen; 1: no sun reaches into them.</summary>
    public float Strength { get; init; } = 1;

    /// <summary>How far behind it, seen from the sun; 1 is usual.</summary>
    public float Bias { get; init; } = 1;

    /// <summary>How far below its surface; 1 is usual.</summary>
    public float NormalBias { get; init; } = 1;

    /// <summary>Metres at the sunny end of the map in which nothing casts one.</summary>
    public float NearPlane { get; init; } = 0.1f;
}
