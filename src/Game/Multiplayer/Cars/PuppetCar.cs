using GameStateRecording;
using Kerbline.Engine.Sound;
using VirovovIror.Cameras;
using VirovovIror.Statistics;

namespace VirovovIror.Multiplayer;

/// <summary>
/// A car that another player drives. It has no engine, no driver's view and no rules of its own; traffic and triggers take it for a
/// traffic car. Its wheels turn and steer as it moves.
/// </summary>
internal sealed class PuppetCar
{
    /// <summary>m/s below which a wheel may stand at any angle.</summary>
    private const float slow = 0.5f;

    /// <summary>Seconds in which the wheels follow a new direction.</summary>
    private const float steerTime = 0.12f;

    /// <summary>Seconds until it has settled on its wheels.</summary>
    private const float settled = 2;

    private readonly Car car;
    private float angle, turning;

    /// <param name="driver">While it wakes: what is switched off now has done nothing yet.</param>
    public PuppetCar(MultiplayerCarController driver, Car car)
    {
        this.car = car;
        foreach (var part in car.Object.GetAllInChildren<Behaviour>(inactiveToo: true))
        {
            if (part is CarController or SoundController or VehicleAutomaticCamera or VehicleStatsMeter or CarStateRecorder
                or SolidLineCollider or MirrorGlass or CabinWheel or SteeringWheel)
                part.Enabled = false;
        }

        int own = Layers.Number(LayerNames.Vehicle), traffic = Layers.Number(LayerNames.Traffic);
        foreach (var part in car.Object.GetAllInChildren<Transform>(inactiveToo: true))
        {
            if (part.Object.Layer == own)
                part.Object.Layer = traffic;
        }

        driver.RunTask(Settle());
    }

    /// <summary>The traffic hears it, too.</summary>
    public void Hoot()
    {
        if (car.SoundController is not { carHorn: { } clip } sounds)
            return;

        var horn = sounds.CarHornSource ??= car.Object.Add<Speaker>(speaker => (speaker.Clip, speaker.Placed, speaker.NearDistance) = (clip, 1, 10));
        horn.Volume = SoundController.Loudness;
        horn.Play();
    }

    /// <summary>One physics step.</summary>
    /// <param name="velocity">m/s.</param>
    public void Roll(Vector3 velocity)
    {
        var (axles, place) = (car.Axles, car.Transform);
        float speed = Vector3.Dot(place.Forward, velocity);
        if (MathF.Abs(speed) > slow)
        {
            float turn = car.Rigidbody.AngularVelocity.Y * Wheelbase(axles) / speed;
            angle = Maths.Follow(angle, MathF.Atan(turn) * 180 / MathF.PI, ref turning, steerTime, Clock.Delta);
        }

        foreach (var wheel in axles.allWheels)
            wheel.RollAlong(speed, angle);

        var engine = car.Drivetrain;
        engine.gear = speed < -slow ? 0 : engine.neutral;
    }

    private static float Wheelbase(Axles axles) =>
        (axles.frontAxle.leftWheel?.Transform.LocalPosition.Z ?? 0) - (axles.rearAxle.leftWheel?.Transform.LocalPosition.Z ?? 0);

    private IEnumerator<Wait> Settle()
    {
        yield return Wait.Seconds(settled);
        car.Object.Get<AerodynamicResistance>()?.Enabled = false;
        car.Object.Get<CarDynamics>()?.Enabled = false;
        car.Drivetrain.Enabled = false;
        car.Drivetrain.startEngine = true; // its lamp for reversing asks for it
    }
}
