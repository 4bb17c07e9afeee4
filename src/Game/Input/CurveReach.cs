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

    /// <summary>Radians a second with which a key begins to turn a heavy vehicle that drives: its whole length swings round.</summary>
    private const float CalmTurn = 0.5f;

    /// <summary>How much more the tyres hold when it has to be.</summary>
    private const float Firm = 1.6f;
    private const float Heavy = 5000; // kg

    /// <summary>m/s up to which it creeps, in yards and at docks, and from which on it drives.</summary>
    private const float Creeping = 1.5f, Driving = 5;

    private Car? car;
    private float wheelbase;
    private float fullLock;
    private bool isHeavy;

    /// <summary>Share of full lock.</summary>
    public float Now => At(Pull);

    /// <summary>How many times <see cref="Now"/> can be steered at most.</summary>
    public float Tightest => Math.Clamp(1 / Now, 1, Firm);

    /// <summary>The same as <see cref="Now"/> for keys, which know no measure.</summary>
    public float ByKey => At(Maths.Lerp(Pull, MathF.Min(CalmTurn * Speed, Pull), Calm));

    /// <summary>How many times <see cref="ByKey"/> a key that is held on steers. Heavy vehicles would begin to sway with more.</summary>
    public float TightestByKey => isHeavy ? Now / ByKey : Tightest;

    /// <summary>How calmly keys turn the wheels, 0 to 1. Cars, and whoever creeps or backs, want them at once.</summary>
    public float Calm => Driven is { } present && isHeavy ? Maths.Share(Creeping, Driving, present.DrivingDirection) : 0;

    private Car? Driven
    {
        get
        {
            if (GameManager.Instance?.Vehicle.Alive() is not Car present)
                return null;

            if (present != car)
                Measure(car = present);

            return present;
        }
    }

    private float Speed => Driven?.Velocity ?? 0;

    private float At(float pull)
    {
        float speed = Speed;
        if (fullLock <= 0 || speed < 1)
            return 1;

        float angle = MathF.Atan(wheelbase * pull / (speed * speed)) * 180 / MathF.PI + car!.CarController.understeer;
        return MathF.Min(angle / fullLock, 1);
    }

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
