using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>One point of a planned way.</summary>
/// <param name="Axle">Where the rear axle is.</param>
/// <param name="Bend">1 / radius, positive to the right.</param>
/// <param name="Backwards">The way that leads here is driven backwards.</param>
internal readonly record struct PathPoint(Pose Axle, float Bend, bool Backwards = false)
{
    /// <summary>Of the trailer, if there is one.</summary>
    public float Fold { get; init; }

    /// <summary>m/s that are not exceeded here; 0: the car stops.</summary>
    public float Speed { get; init; }

    /// <summary>Seconds that the car stands here.</summary>
    public float Rest { get; init; }

    /// <summary>Where the next junction is left.</summary>
    public Direction Signal { get; init; } = Direction.None;

    /// <summary>The lane whose stop line lies here.</summary>
    public string? StopLine { get; init; }

    /// <summary>Here he comes out onto a street, or turns left before those who come towards him.</summary>
    public bool GivesWay { get; init; }
}
