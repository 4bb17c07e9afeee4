using VirovovIror.Gameplay;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace VirovovIror.Cameras;

/// <summary>
/// What whoever backs has to see from above: his vehicle and the next place together, between points and clock at the top and switches at
/// the bottom. Far from any place it is the vehicle and the way it goes. The picture glides with them and does not zoom while he shunts.
/// </summary>
internal sealed class PictureFromAbove
{
    /// <summary>Shares of the picture's height and width that are free of instruments.</summary>
    private const float free = 0.64f, freeAcross = 0.64f;

    /// <summary>Degrees from top to bottom.</summary>
    private const float closest = 34, widest = 70;

    /// <summary>Degrees that the picture may be wider than it has to be before it comes closer again.</summary>
    private const float slack = 6;

    /// <summary>Metres before and behind the vehicle, round the place, and on the way that he goes where there is no place.</summary>
    private const float round = 2.5f, roundPlace = 0.7f, way = 10;

    private float needed;
    private float viewChange;
    private float tiltChange;

    /// <summary>Degrees from top to bottom.</summary>
    public float View { get; private set; }

    /// <summary>Degrees that the lens looks down more steeply than its rig.</summary>
    public float Tilt { get; private set; }

    /// <param name="isNew">The picture was not seen until now.</param>
    public void Follow(CarCameras rig, Vehicle vehicle, bool isInReverse, bool isNew)
    {
        var size = GameManager.Instance!.VehicleSize;
        var toPicture = Quaternion.Conjugate(rig.GetTargetRotation());
        var last = vehicle.Trailers is [.., var trailer] ? trailer.Transform : vehicle.Transform;
        float tail = size.trailersBounds is [.., var box] ? box.Min.Z - size.trailersPositions[^1].Z : size.cabBounds.Min.Z;
        float nose = size.cabBounds.Max.Z;
        var seen = Between(vehicle.Transform, nose + round, last, tail - round);
        var wanted = isInReverse ? seen.With(Angle(last, tail - way)) : seen.With(Angle(vehicle.Transform, nose + way));
        float aside = 0;
        if (NextPlace is { } place)
        {
            var total = size.totalBounds;
            var both = Between(place, total.Max.Z + roundPlace, place, total.Min.Z - roundPlace).With(seen.Low).With(seen.High);
            float length = total.Size.Z, distance = Vector3.Distance(place.Position, vehicle.Transform.Position);
            float afar = Maths.Share(10 + 3 * length, 20 + 4 * length, distance);
            wanted = Span.Between(both, wanted, afar);
            aside = (1 - afar) * MathF.Max(Aside(place, total.Max.Z), Aside(place, total.Min.Z));
        }

        // Too much for one picture: the whole vehicle, and as much as possible of the rest.
        float most = 2 * Degrees(MathF.Atan(free * MathF.Tan(Radians(widest / 2))));
        wanted = new Span(MathF.Max(wanted.Low, MathF.Min(seen.High - most, seen.Low)), MathF.Min(wanted.High, MathF.Max(seen.Low + most, seen.High)));

        float opening = MathF.Max(MathF.Tan(Radians((wanted.High - wanted.Low) / 2)) / free, aside / freeAcross * Display.Height / Display.Width);
        float least = Math.Clamp(2 * Degrees(MathF.Atan(opening)), closest, widest);
        float down = -(wanted.High + wanted.Low) / 2;
        if (isNew)
            (needed, View, Tilt, viewChange, tiltChange) = (least, least, down, 0, 0);

        needed = Math.Clamp(needed, least, least + slack);
        View = Maths.Follow(View, needed, ref viewChange, 0.5f, Clock.Delta);
        Tilt = Maths.Follow(Tilt, down, ref tiltChange, 0.35f, Clock.Delta);

        Span Between(Transform front, float ahead, Transform back, float behind) => Span.Of(Angle(front, ahead), Angle(back, behind));

        // Degrees over the middle of the rig's picture at which a point lies that is so many metres ahead of a thing.
        float Angle(Transform thing, float ahead)
        {
            var point = See(thing, ahead);
            return Degrees(MathF.Atan2(point.Y, point.Z));
        }

        float Aside(Transform thing, float ahead)
        {
            var point = See(thing, ahead);
            return (MathF.Abs(point.X) + round) / point.Z;
        }

        // To the right, up, and before the camera; metres.
        Vector3 See(Transform thing, float ahead)
        {
            const float nearest = 1;
            var point = Vector3.Transform(thing.PointToWorld(new Vector3(0, 0, ahead)) - rig.targetPosition, toPicture);
            return point with { X = point.X - rig.Aside, Z = MathF.Max(point.Z + rig.distance, nearest) };
        }
    }

    /// <summary>Gates are driven through; only what he has to stand in counts.</summary>
    private static Transform? NextPlace => WaypointManager.Instance?.ActiveWaypoint switch
    {
        null => GameManager.Instance?.FinishMonitor.Alive()?.Transform,
        { IsHalt: true } halt => halt.Transform,
        _ => null
    };

    private static float Degrees(float radians) => radians * 180 / MathF.PI;

    private static float Radians(float degrees) => degrees * MathF.PI / 180;

    /// <summary>Degrees over the middle of the picture.</summary>
    private readonly record struct Span(float Low, float High)
    {
        public static Span Of(float one, float other) => new(MathF.Min(one, other), MathF.Max(one, other));

        public static Span Between(Span from, Span to, float share) => new(Maths.Lerp(from.Low, to.Low, share), Maths.Lerp(from.High, to.High, share));

        public Span With(float angle) => new(MathF.Min(Low, angle), MathF.Max(High, angle));
    }
}
