using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// What a driver has to know of the trailer behind him. Its fold is the angle by which the car is turned against it, in radians,
/// positive to the right.
/// </summary>
/// <param name="Hitch">From the car's rear axle ahead to the point that pulls, in metres; negative behind the axle.</param>
/// <param name="Draw">From that point back to the middle of the trailer's axles.</param>
/// <param name="Length">Of the body.</param>
/// <param name="Width">Of the body.</param>
/// <param name="BodyAhead">From the axles to the middle of the body.</param>
internal readonly record struct DrivenTrailer(float Hitch, float Draw, float Length, float Width, float BodyAhead)
{
    /// <summary>Radians that are never planned: the car would push the trailer aside.</summary>
    public const float MostFold = 0.85f;

    /// <summary>Metres driven at once when the fold is worked out.</summary>
    private const float Step = 0.15f;

    /// <param name="trailer">Hangs on the car.</param>
    /// <param name="rear">Of the car's rear axle, in its own frame.</param>
    /// <param name="size">As measured by the level.</param>
    public static DrivenTrailer Of(Trailer trailer, float rear, VehicleSize size)
    {
        var joint = trailer.Object.Get<Swivel>() ?? throw new ArgumentException($"{trailer.Name} hangs on nothing.");
        float axle = trailer.Object.Get<Axles>()!.allWheels
            .Average(wheel => trailer.Transform.PointToLocal(wheel.Transform.Position).Z);
        var body = size.trailersBounds[0];
        float middle = body.Centre.Z - size.trailersPositions[0].Z;
        return new DrivenTrailer(
            joint.OtherAnchor!.Value.Z - rear, joint.Anchor.Z - axle, body.Size.Z, body.Size.X, middle - axle);
    }

    /// <summary>The middle of its axles.</summary>
    /// <param name="car">Rear axle of the car.</param>
    /// <param name="fold">Radians.</param>
    public Pose Axle(Pose car, float fold) =>
        new Pose(car.Moved(Hitch).At, car.Heading - fold).Moved(-Draw);

    /// <param name="car">Rear axle of the car.</param>
    /// <param name="fold">Radians.</param>
    /// <param name="room">Metres left free on all sides.</param>
    public FlatBox Box(Pose car, float fold, float room) =>
        new(Axle(car, fold).Moved(BodyAhead), Length + 2 * room, Width + 2 * room);

    /// <summary>The fold after the car has driven a piece of a circle.</summary>
    /// <param name="fold">Before.</param>
    /// <param name="way">Metres, negative backwards.</param>
    /// <param name="bend">Of the car, 1 / radius.</param>
    public float After(float fold, float way, float bend)
    {
        int steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(way) / Step));
        for (int i = 0; i < steps; i++)
            fold += way / steps * Growth(fold, bend);

        return fold;
    }

    /// <summary>Radians by which the fold grows on each metre ahead.</summary>
    public float Growth(float fold, float bend) => bend * Lever(fold) - MathF.Sin(fold) / Draw;

    /// <summary>What the car has to steer so that the fold grows so much.</summary>
    public float BendFor(float fold, float growth) => (growth + MathF.Sin(fold) / Draw) / Lever(fold);

    /// <summary>How much the fold changes in a bend that the trailer follows a little more sharply than now.</summary>
    /// <param name="bend">By which it should follow more sharply, 1 / radius.</param>
    public float FoldFor(float bend) => bend * (Draw - Hitch);

    /// <summary>The fold that a car can hold backwards with half of its lock.</summary>
    /// <param name="radius">Of the car's sharpest bend.</param>
    public float FirmFold(float radius) => MathF.Asin(MathF.Min(0.8f, 0.5f * (Draw - Hitch) / radius));

    private float Lever(float fold) => 1 - Hitch * MathF.Cos(fold) / Draw;
}
