namespace VirovovIror.Vehicles;

/// <summary>What a wheel takes along from one physics step to the next: enough to go on from there.</summary>
/// <param name="Spin">Radians a second.</param>
/// <param name="Turn">Of the model, radians.</param>
/// <param name="Steering">-1 to 1.</param>
/// <param name="Compression">Of the spring, metres.</param>
/// <param name="SpringLength">Metres.</param>
/// <param name="Sinking">Metres a second by which the hub comes nearer to the ground.</param>
/// <param name="SlipRatio">As the tyre has taken it up.</param>
/// <param name="SlipAngle">Its tangent, the same way.</param>
internal readonly record struct WheelMoment(
    float Spin, float Turn, float Steering, float Compression, float SpringLength, float Sinking, float SlipRatio, float SlipAngle)
{
    /// <summary>Spin and turn stay those of the first: between two samples a wheel may have gone round several times.</summary>
    public static WheelMoment Blend(in WheelMoment earlier, in WheelMoment later, float share) => earlier with
    {
        Steering = Maths.Lerp(earlier.Steering, later.Steering, share),
        Compression = Maths.Lerp(earlier.Compression, later.Compression, share),
        SpringLength = Maths.Lerp(earlier.SpringLength, later.SpringLength, share),
        Sinking = Maths.Lerp(earlier.Sinking, later.Sinking, share),
        SlipRatio = Maths.Lerp(earlier.SlipRatio, later.SlipRatio, share),
        SlipAngle = Maths.Lerp(earlier.SlipAngle, later.SlipAngle, share)
    };
}
