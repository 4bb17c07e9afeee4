using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>Between the cabin camera's rig and its camera: the driver's head gives way a little when the car brakes, pulls away or turns.</summary>
public class HeadSway : Behaviour
{
    /// <summary>Metres for each m/s² , and the most.</summary>
    public float give = 0.0045f;
    public float most = 0.04f;

    /// <summary>Seconds.</summary>
    public float lag = 0.18f;

    private CabinCamera? cabin;
    private Vehicle? vehicle;
    private Vector3 lastSpeed;
    private Vector3 pull;
    private Vector3 place;
    private Vector3 motion;

    protected override void Started() => cabin = Object.GetInParents<CabinCamera>();

    /// <summary>Forces change with the steps, so they are taken there.</summary>
    protected override void PhysicsStep()
    {
        var driven = GameManager.Instance?.Vehicle.Alive();
        if (driven != vehicle)
            (vehicle, lastSpeed, pull, place, motion) = (driven, default, default, default, default); // the last drive is over

        if (vehicle == null)
            return;

        var speed = vehicle.Rigidbody.Velocity;
        var change = (speed - lastSpeed) / Clock.Step;
        lastSpeed = speed;
        pull = Vector3.Lerp(pull, Vector3.Transform(change, Quaternion.Conjugate(vehicle.Rigidbody.Rotation)), 0.15f);
    }

    protected override void LateFrame()
    {
        var wanted = -pull * give;
        wanted.Y *= 0.4f;
        wanted = Maths.Normalized(wanted) * MathF.Min(wanted.Length(), most) + Lean();
        place = Maths.Follow(place, wanted, ref motion, lag, Clock.Delta);
        Transform.LocalPosition = place;
    }

    /// <summary>Who looks back leans to the middle of the car, past his own seat.</summary>
    private Vector3 Lean()
    {
        if (cabin == null)
            return Vector3.Zero;

        float share = Maths.Share(80, 140, MathF.Abs(cabin.angleY));
        return new Vector3(-0.75f * cabin.cabCam.Transform.LocalPosition.X, 0.02f, 0.1f) * share;
    }
}
