using GameStateRecording;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>Shows what a traffic car does, while it can be seen: its wheels turn, its brake lamps and blinkers are lit.</summary>
public class TrafficCarVisualUpdate : Behaviour
{
    /// <summary>Seconds that blinkers are on and off, and that brake lamps stay as they are.</summary>
    private const float blinkTime = 0.5f;

    /// <summary>m/s; a car that only holds its place does not warn those behind it.</summary>
    private const float standing = 0.5f;

    /// <summary>In the order of the car's <see cref="TrafficCarBehaviour.wheelColliders"/>.</summary>
    public List<Transform> wheelTransforms = [];

    [Flags]
    internal enum Lamps : byte
    {
        None = 0,
        Night = 1,
        Brake = 2,
        Left = 4,
        Right = 8,
    }

    private TrafficCarBehaviour? car;
    private TrafficCarBody? body;
    private IVehicleLamps? lamps;
    private float currentBlinkTime;
    private bool blinkEnabled;
    private bool crashBlinkEnabled;
    private float lastStopTime;
    private bool stopEnabled;
    private float rolled;

    /// <summary>What is lit.</summary>
    internal Lamps Lit
    {
        get;
        set
        {
            field = value;
            Light(VehicleLamp.Head, Lamps.Night);
            Light(VehicleLamp.Tail, Lamps.Night);
            Light(VehicleLamp.Brake, Lamps.Brake);
            Light(VehicleLamp.Left, Lamps.Left);
            Light(VehicleLamp.Right, Lamps.Right);
        }
    }

    /// <summary>While time is wound: turns the wheels as if the car had rolled so many metres.</summary>
    internal void Roll(float metres)
    {
        for (int i = 0; i < wheelTransforms.Count; i++)
        {
            var wheel = car!.wheelColliders[i];
            rolled = (rolled + metres / wheel.Radius / wheelTransforms.Count) % (2 * MathF.PI);
            wheelTransforms[i].LocalRotation = Maths.FromAngles(new(rolled * 180 / MathF.PI, i < 2 ? car.CurrentSteeringAngle : 0, 0));
        }
    }

    protected override void Created()
    {
        car = Object.GetInParents<TrafficCarBehaviour>(inactiveToo: true);
        body = Object.GetInChildren<TrafficCarBody>(inactiveToo: true);
        lamps = Object.GetInChildren<IVehicleLamps>(inactiveToo: true);
    }

    protected override void LateFrame()
    {
        if (body is { visible: false } || car is not ({ Initialized: true } or { IsLed: true }) ||
            GameStateRecorder.Instance is not { State: GameStateRecorder.RecorderState.Recording })
        {
            return;
        }

        UpdateWheels(car);
        UpdateCarLights(car);
    }

    private void UpdateWheels(TrafficCarBehaviour car)
    {
        if (car.IsLed)
        {
            Roll(car.CurrentVelocity * Clock.Delta);
            return;
        }

        for (int i = 0; i < wheelTransforms.Count; i++)
        {
            car.wheelColliders[i].GetPose(out var position, out var rotation);
            wheelTransforms[i].Place(position, rotation);
        }
    }

    private void UpdateCarLights(TrafficCarBehaviour car)
    {
        currentBlinkTime += Clock.Delta;
        if (currentBlinkTime >= blinkTime)
        {
            currentBlinkTime -= blinkTime;
            crashBlinkEnabled = !crashBlinkEnabled && (car.Crashed || car.CarBlink);
            car.CarBlink = false;
            blinkEnabled = !crashBlinkEnabled && !blinkEnabled && !car.Crashed &&
                car.CarTurnDirection is Direction.Left or Direction.Right;
        }

        float time = TrafficMoment.Now.Time;
        bool stops = car.WheelBraking && car.CurrentVelocity > standing;
        if (stops != stopEnabled && MathF.Abs(time - lastStopTime) > blinkTime)
            (stopEnabled, lastStopTime) = (stops, time);

        var lit = Scenes.Active.Surroundings is { TownLights: > 0 } ? Lamps.Night : Lamps.None;
        if (stopEnabled)
            lit |= Lamps.Brake;
        if (crashBlinkEnabled || blinkEnabled && car.CarTurnDirection == Direction.Left)
            lit |= Lamps.Left;
        if (crashBlinkEnabled || blinkEnabled && car.CarTurnDirection == Direction.Right)
            lit |= Lamps.Right;

        Lit = lit;
    }

    private void Light(VehicleLamp lamp, Lamps sign) => lamps?.SetLamp(lamp, Lit.HasFlag(sign) ? 1 : 0);
}
