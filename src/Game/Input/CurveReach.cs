using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Controls;

/// <summary>
/// How much steering makes sense at the present speed: as much as takes the car round a curve with the same firm pull to the side,
/// however fast it is. At walking pace that is all of it.
/// </summary>
internal sealed class CurveReach
{
    /// <summary>m/s² to the side: brisk, and far below what the tyres hold.</summary>
    private const float Pull = 5;

    /// <summary>How much more the tyres hold when it has to be.</summary>
    private const float Firm = 1.6f;
    private const float Heavy = 5000; // kg

    private Car? car;
    private float wheelbase;
    private float fullLock;
    private bool isHeavy;

    /// <summary>Share of full lock.</summary>
    public float Now
    {
        get
        {
            if (GameManager.Instance?.Vehicle.Alive() is not Car present)
                return 1;

            if (present != car)
                Measure(car = present);

            float speed = present.Velocity;
            if (fullLock <= 0 || speed < 1)
                return 1;

            float angle = MathF.Atan(wheelbase * Pull / (speed * speed)) * 180 / MathF.PI + present.CarController.understeer;
            return MathF.Min(angle / fullLock, 1);
        }
    }

    /// <summary>How many times <see cref="Now"/> can be steered at most.</summary>
    public float Tightest => Math.Clamp(1 / Now, 1, Firm);

    /// <summary>The same for keys. They know no measure, so heavy vehicles would only begin to sway.</summary>
    public float TightestByKey => isHeavy ? 1 : Tightest;

    private void Measure(Car vehicle)
    {
        isHeavy = vehicle.Rigidbody.Mass > Heavy;
        var axles = vehicle.Axles;
        fullLock = axles.frontAxle.maxSteeringAngle;
        wheelbase = axles is { frontAxle.leftWheel: { } front, rearAxle.leftWheel: { } rear }
            ? front.Transform.LocalPosition.Z - rear.Transform.LocalPosition.Z
            : 0;
    }
}
