using Kerbline.Engine.Physics;
using Velmorin;
using VirovovIror.Controls;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace GameStateRecording;

/// <summary>
/// Remembers the player's vehicle: place, speed, wheels, engine, and the driver's switches. Each trailer has one of its own. Sits beside
/// <see cref="Axles"/>; whatever else is missing is left out.
/// </summary>
public class CarStateRecorder : IntervalFrameRecorder<CarStateRecord>
{
    private CarState? carState;
    private Body body = null!; // these two from Started on
    private Axles axles = null!;
    private Car? car;
    private Drivetrain? drivetrain;
    private VehicleEffectsManager? vehicleEffects;

    public override IObjectState? ObjectState => carState;

    protected override CarStateRecord[] Records => carState?.records ?? [];

    public override void InitObject(float bufferLengthSeconds)
    {
        base.InitObject(bufferLengthSeconds);
        int size = (int)MathF.Ceiling(BufferLengthSeconds / recordInterval);
        carState = new CarState { records = [.. Enumerable.Range(0, size).Select(_ => new CarStateRecord(axles.allWheels.Length))] };
        if (drivetrain != null)
            AddGear(drivetrain);

        if (car == null)
            return;

        foreach (var lamp in (ReadOnlySpan<SmartProperty<bool>>)[car.LeftBlinkers, car.RightBlinkers, car.EmergencyLights])
            Add(lamp);

        Add(car.Seatbelts);
        Add(car.FrontLights);
        Add(car.CanDriveProperty);
        Add(() => car.Wipers, on => car.Wipers = on);
        if (Object.Get<CarSportMode>() is { } sport)
            Add(sport.SportMode);

        if (car.Driver is { } driver)
            Add(() => driver.SpeedControl.Value ? driver._limitSpeedValue : 0, driver.KeepSpeed);
    }

    public override void RecordFrame(float time)
    {
        base.RecordFrame(time);
        foreach (var setting in carState!.settings)
            setting.RecordFrame(time);
    }

    public override void SetFrame(float time)
    {
        foreach (var setting in carState!.settings)
            setting.SetFrame(time);

        base.SetFrame(time);
    }

    public override void StopRewind(float time)
    {
        base.StopRewind(time);
        car?.SoundController?.ClearAudio();
        vehicleEffects.Alive()?.StopAllEffects();
        foreach (var setting in carState!.settings)
            setting.StopRewind(time);
    }

    public override void Reset()
    {
        base.Reset();
        foreach (var setting in carState!.settings)
            setting.Reset();
    }

    /// <summary>Its parts are known only when all have woken.</summary>
    protected override void Created() { }

    protected override void Started()
    {
        if (GameStateRecorder.Instance is not { } recorder || !GameStateRecorder.RecordingEnabled)
            return;

        if (Object.Get<Body>() is not { } heavy || Object.Get<Axles>() is not { } hung)
            return;

        (body, axles, car) = (heavy, hung, Object.Get<Car>());
        drivetrain = Object.Get<Drivetrain>();
        vehicleEffects = Object.GetInChildren<VehicleEffectsManager>(inactiveToo: true);
        recorder.RegisterRecorder(this);
    }

    protected override void SetRecordValue(float time, ref CarStateRecord record)
    {
        record.FrameTime = time;
        (record.bodyPosition, record.bodyRotation) = (Transform.Position, Transform.Rotation);
        (record.velocity, record.angularVelocity) = (body.Velocity, body.AngularVelocity);
        for (int i = 0; i < record.wheels.Length; i++)
            record.wheels[i] = axles.allWheels[i].Moment;

        record.steer = car?.Driver?.steering ?? 0;
        if (drivetrain != null)
            (record.engineAngularVelocity, record.rpm, record.clutch) = (drivetrain.engineAngularVelo, drivetrain.rpm, drivetrain.clutchPosition);
    }

    protected override void SetObjectState(CarStateRecord record, CarStateRecord? recordNext, float interpolationProgress)
    {
        var next = recordNext != null && IsOneDrive(record, recordNext) ? recordNext : record;
        float share = Math.Clamp(interpolationProgress, 0, 1);
        body.Teleport(
            Vector3.Lerp(record.bodyPosition, next.bodyPosition, share),
            Quaternion.Slerp(record.bodyRotation, next.bodyRotation, share));
        body.Velocity = Vector3.Lerp(record.velocity, next.velocity, share);
        body.AngularVelocity = Vector3.Lerp(record.angularVelocity, next.angularVelocity, share);
        for (int i = 0; i < record.wheels.Length; i++)
            axles.allWheels[i].Moment = WheelMoment.Blend(record.wheels[i], next.wheels[i], share);

        if (car?.Driver is { } driver)
        {
            driver.ResetHiddenState();
            driver.steering = Maths.Lerp(record.steer, next.steer, share);
        }

        if (drivetrain != null)
            SetEngine(drivetrain, record);

        car?.MeasureSpeed();
    }

    /// <summary>False: it was put elsewhere meanwhile, and has been nowhere between the two places.</summary>
    private static bool IsOneDrive(CarStateRecord from, CarStateRecord to)
    {
        const float least = 1; // metres
        float speed = MathF.Max(from.velocity.Length(), to.velocity.Length());
        return Vector3.Distance(from.bodyPosition, to.bodyPosition) < least + 2 * speed * (to.FrameTime - from.FrameTime);
    }

    private void SetEngine(Drivetrain engine, CarStateRecord record)
    {
        engine.ResetHiddenState();
        (engine.engineAngularVelo, engine.rpm, engine.clutchPosition) = (record.engineAngularVelocity, record.rpm, record.clutch);
        car?.Driver?.reverse = engine is { automatic: true, autoReverse: true } && engine.gear <= engine.firstReverse;
    }

    /// <summary>A shift counts as done when it begins: nobody wants to find himself in neutral half way.</summary>
    private void AddGear(Drivetrain engine)
    {
        Add(() => engine.changingGear ? engine.nextGear : engine.gear, gear => engine.gear = gear);
        if (Object.Get<TouchScreenCarController>() is { } controller)
            Add(() => controller.inputTargetGear, gear => SetTargetGear(controller, gear));
    }

    /// <summary>The lever on the screen follows, without shifting once more.</summary>
    private static void SetTargetGear(TouchScreenCarController controller, int gear)
    {
        controller.inputTargetGear = gear;
        if (SteeringOptionsManager.Instance?.CurrentSteeringSetupObject?.GetInChildren<GearStick>() is { } stick)
            stick.SetStateWithoutEvent(gear == controller.targetReverseValue ? stick.minState : stick.maxState);
    }

    private void Add<T>(SmartProperty<T> property) => Add(() => property.Value, value => property.Value = value);

    private void Add<T>(Func<T> read, Action<T> write) => carState!.settings.Add(new RecordedValue<T>(read, write));
}
