using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// What a driver has to know of a car to plan its way. Plans are made for the middle of the rear axle, which always rolls along
/// the car.
/// </summary>
/// <param name="WheelBase">Metres.</param>
/// <param name="SteeringAngle">Of the front wheels at full lock, in radians.</param>
/// <param name="Length">Of the body, in metres.</param>
/// <param name="Width">With the wing mirrors folded.</param>
/// <param name="BodyAhead">From the rear axle to the middle of the body.</param>
/// <param name="OriginAhead">From the rear axle to the vehicle's own point.</param>
internal readonly record struct DrivenBody(
    float WheelBase, float SteeringAngle, float Length, float Width, float BodyAhead, float OriginAhead)
{
    /// <summary>Tyres slip a little, and a driver wants something left to correct with.</summary>
    private const float Reserve = 1.12f;

    /// <summary>Metres from which on a body swings out and needs more room beside other vehicles.</summary>
    private const float LongBody = 7;

    /// <summary>Null: it pulls nothing.</summary>
    public DrivenTrailer? Trailer { get; init; }

    /// <summary>Long, or with a trailer.</summary>
    public bool IsLong => Length > LongBody || Trailer != null;

    /// <summary>Smallest radius that is planned with.</summary>
    public float Radius => WheelBase / MathF.Tan(SteeringAngle) * Reserve;

    /// <param name="car">The player's.</param>
    /// <param name="trailer">Null: it pulls none.</param>
    /// <param name="size">As measured by the level.</param>
    public static DrivenBody Of(Car car, Trailer? trailer, VehicleSize size)
    {
        float front = Hub(car, car.Axles.frontAxle), rear = Hub(car, car.Axles.rearAxle);
        var body = size.cabBounds;
        float middle = body.Centre.Z - size.cabPosition.Z;
        float lockAngle = car.Axles.frontAxle.maxSteeringAngle * MathF.PI / 180;
        return new DrivenBody(front - rear, lockAngle, body.Size.Z, body.Size.X, middle - rear, -rear)
        {
            Trailer = trailer == null ? null : DrivenTrailer.Of(trailer, rear, size)
        };
    }

    /// <summary>The rear axle of a car that stands so.</summary>
    public Pose Axle(Pose origin) => origin.Moved(-OriginAhead);

    public Pose Origin(Pose axle) => axle.Moved(OriginAhead);

    /// <param name="axle">Where it stands.</param>
    /// <param name="room">Metres left free on all sides.</param>
    public FlatBox Box(Pose axle, float room) => new(axle.Moved(BodyAhead), Length + 2 * room, Width + 2 * room);

    /// <summary>Car or trailer would touch something.</summary>
    /// <param name="obstacles">What stands around.</param>
    /// <param name="axle">Where the rear axle is.</param>
    /// <param name="fold">Of the trailer, see there.</param>
    /// <param name="room">Metres left free on all sides.</param>
    public bool Meets(Obstacles obstacles, Pose axle, float fold, float room) =>
        obstacles.Meets(Box(axle, room)) || Trailer is { } trailer && obstacles.Meets(trailer.Box(axle, fold, room));

    /// <summary>The same way with the fold of the trailer that follows.</summary>
    /// <param name="way">Driven forwards.</param>
    /// <param name="from">Where the car stands.</param>
    /// <param name="fold">Of the trailer there.</param>
    public List<PathPoint> Tow(List<PathPoint> way, Pose from, float fold)
    {
        if (Trailer is not { } trailer)
            return way;

        var towed = new List<PathPoint>(way.Count);
        foreach (var point in way)
        {
            float metres = Vector2.Distance(from.At, point.Axle.At);
            float bend = metres > 0.01f ? Pose.Turn(from.Heading, point.Axle.Heading) / metres : 0;
            fold = trailer.After(fold, metres, bend);
            towed.Add(point with { Fold = fold });
            from = point.Axle;
        }

        return towed;
    }

    private static float Hub(Car car, Axle axle) => car.Transform.PointToLocal(axle.leftWheel!.Transform.Position).Z;
}
