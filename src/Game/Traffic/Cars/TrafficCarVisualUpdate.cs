using GameStateRecording;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>Shows what a traffic car does, while it can be seen: its wheels turn, its brake lamps and blinkers are lit.</summary>
public class TrafficCarVisualUpdate : Behaviour
{
    /// <summary>Seconds that blinkers are on and off, and that brake lamps stay as they are.</summary>
    private const float blinkTime = 0.5f;

    /// <summary>In the order of the car's <see cref="TrafficCarBehaviour.wheelColliders"/>.</summary>
    public List<Transform> wheelTransforms = [];

    private TrafficCarBehaviour? car;
    private TrafficCarBody? body;
    private IVehicleLamps? lamps;
    private float currentBlinkTime;
    private bool blinkEnabled;
    private bool crashBlinkEnabled;
    private float lastStopTime;
    private bool stopEnabled;

    protected override void Created()
    {
        car = Object.GetInParents<TrafficCarBehaviour>(inactiveToo: true);
        body = Object.GetInChildren<TrafficCarBody>(inactiveToo: true);
        lamps = Object.GetInChildren<IVehicleLamps>(inactiveToo: true);
    }

    protected override void LateFrame()
    {
        if (body is { visible: false } || car is not { Initialized: true } ||
            GameStateRecorder.Instance is not { State: GameStateRecorder.RecorderState.Recording })
        {
            return;
        }

        UpdateWheels(car);
        UpdateCarLights(car);
    }

    private void UpdateWheels(TrafficCarBehaviour car)
    {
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
        bool stops = car.WheelBraking;
        if (stops != stopEnabled && MathF.Abs(time - lastStopTime) > blinkTime)
            (stopEnabled, lastStopTime) = (stops, time);

        float night = Scenes.Active.Surroundings is { TownLights: > 0 } ? 1 : 0;
        lamps?.SetLamp(VehicleLamp.Head, night);
        lamps?.SetLamp(VehicleLamp.Tail, night);
        lamps?.SetLamp(VehicleLamp.Brake, stopEnabled ? 1 : 0);
        lamps?.SetLamp(VehicleLamp.Left, IsLit(Direction.Left) ? 1 : 0);
        lamps?.SetLamp(VehicleLamp.Right, IsLit(Direction.Right) ? 1 : 0);

        bool IsLit(Direction side) => crashBlinkEnabled || blinkEnabled && car.CarTurnDirection == side;
    }
}
