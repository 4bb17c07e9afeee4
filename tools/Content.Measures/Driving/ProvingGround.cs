using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Driving;

/// <summary>
/// An endless plain road with one vehicle on it, its engine running, and a driver who does what the caller says. Speeds in m/s.
/// </summary>
public sealed class ProvingGround
{
    private const float Size = 12000;
    private const float Ahead = 5500; // most of it lies before the vehicle

    private readonly HeadlessHost game;
    private readonly SceneObject road;
    private readonly SceneObject root;
    private readonly double start = Clock.Now;

    /// <param name="game">A run without a level.</param>
    /// <param name="vehicle">Id.</param>
    /// <param name="slope">Rise over way; 0.1 is a steep street.</param>
    /// <param name="heading">Degrees that the vehicle is turned away from uphill.</param>
    /// <param name="ground">Null: asphalt.</param>
    /// <param name="height">Metres above the road from which it is set down.</param>
    public ProvingGround(
        HeadlessHost game, string vehicle, float slope = 0, float heading = 0, Surface? ground = null, float height = 0)
    {
        this.game = game;
        var tilt = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Atan(slope));
        var up = Vector3.Transform(Vector3.UnitY, tilt);
        road = new SceneObject("Road");
        road.Transform.Place(up * -0.5f + Vector3.Transform(new Vector3(0, 0, Ahead), tilt), tilt);
        road.Add<BoxShape>(box => (box.Size, box.Surface) = (new Vector3(Size, 1, Size), ground));

        root = new SceneObject(vehicle) { Active = false };
        root.Transform.Place(up * height, tilt * Maths.FromAngles(new Vector3(0, heading, 0)));
        Car = VehicleBuilder.Build<ScriptedDriver>(root, vehicle);
        Driver = (ScriptedDriver)Car.CarController;
        root.Active = true;
        Car.CanDriveProperty.Value = true;
        Body = Car.Rigidbody;
    }

    public Car Car { get; }

    public ScriptedDriver Driver { get; }

    public Body Body { get; }

    /// <summary>Seconds that each frame stands for. The physics goes on in steps of its own.</summary>
    public float FrameTime { get; set; } = Clock.Step;

    /// <summary>Seconds since the vehicle came.</summary>
    public float Time => (float)(Clock.Now - start);

    /// <summary>Along the vehicle, negative backwards.</summary>
    public float Speed => Vector3.Dot(Car.Transform.Forward, Body.Velocity);

    /// <summary>True km/h.</summary>
    public float KilometresPerHour => Speed * 3.6f;

    public void Run(float seconds)
    {
        float end = Time + seconds - FrameTime / 2;
        while (Time < end)
            Step();
    }

    /// <summary>Seconds that it took; NaN when it did not happen in time.</summary>
    public float RunUntil(Func<bool> happened, float limit)
    {
        float start = Time;
        while (!happened())
        {
            if (Time - start >= limit)
                return float.NaN;

            Step();
        }

        return Time - start;
    }

    public void Step() => game.Step(1, FrameTime);

    /// <summary>Stands still on its springs, the engine idles.</summary>
    public void Settle() => Run(3);

    /// <summary>Full brake until it stands. Returns the way in metres.</summary>
    public float Stop()
    {
        var from = Body.Position;
        (Driver.Throttle, Driver.Brake) = (0, 1);
        RunUntil(() => Speed < 0.3f, limit: 60);
        Driver.Brake = 0;
        return Vector3.Distance(from, Body.Position);
    }

    /// <summary>Drives straight up to a speed and lets the pedal go.</summary>
    /// <exception cref="InvalidOperationException">It never gets there.</exception>
    public void Reach(float kilometresPerHour)
    {
        Driver.Throttle = 1;
        if (float.IsNaN(RunUntil(() => KilometresPerHour >= kilometresPerHour, limit: 150)))
            throw new InvalidOperationException($"{root.Name} does not reach {kilometresPerHour} km/h.");

        Driver.Throttle = 0;
    }

    /// <summary>Makes room for the next one.</summary>
    public void Leave()
    {
        World.DestroyNow(root);
        World.DestroyNow(road);
    }
}
