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

    /// <summary>Smallest radius that is planned with.</summary>
    public float Radius => WheelBase / MathF.Tan(SteeringAngle) * Reserve;

    public static DrivenBody Of(Car car, VehicleSize size)
    {
        float front = Hub(car, car.Axles.frontAxle), rear = Hub(car, car.Axles.rearAxle);
        var body = size.cabBounds;
        float middle = body.Centre.Z - size.cabPosition.Z;
        float lockAngle = car.Axles.frontAxle.maxSteeringAngle * MathF.PI / 180;
        return new DrivenBody(front - rear, lockAngle, body.Size.Z, body.Size.X, middle - rear, -rear);
    }

    /// <summary>The rear axle of a car that stands so.</summary>
    public Pose Axle(Pose origin) => origin.Moved(-OriginAhead);

    public Pose Origin(Pose axle) => axle.Moved(OriginAhead);

    /// <param name="axle">Where it stands.</param>
    /// <param name="room">Metres left free on all sides.</param>
    public FlatBox Box(Pose axle, float room) => new(axle.Moved(BodyAhead), Length + 2 * room, Width + 2 * room);

    private static float Hub(Car car, Axle axle) => car.Transform.PointToLocal(axle.leftWheel!.Transform.Position).Z;
}
