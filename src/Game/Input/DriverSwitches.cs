using Velmorin.Events;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Radio;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace VirovovIror.Controls;

/// <summary>What the switches in the car do; the same for a key, a pad and a button on the screen.</summary>
public static class DriverSwitches
{
    /// <summary>Starts or stops it.</summary>
    [EventMethod]
    public static void Engine()
    {
        PropertyKeys.CanDrive.Value = !PropertyKeys.CanDrive.Value;
        if (PropertyKeys.CanDrive.Value)
            HalveskCommands.PlayCarStartEngine();
    }

    [EventMethod]
    public static void Belt()
    {
        PropertyKeys.Seatbelts.Value = !PropertyKeys.Seatbelts.Value;
        if (PropertyKeys.Seatbelts.Value)
            HalveskCommands.GainPointsForSeatBelt();
    }

    [EventMethod]
    public static void Lights()
    {
        HalveskCommands.ToggleHeadLights();
        if (PropertyKeys.HeadLights.Value > 0)
            HalveskCommands.GainPointsForHeadLights();
    }

    [EventMethod]
    public static void BlinkerLeft() => MoveLever(PropertyKeys.LeftBlinkers.Value ? 0 : -1);

    [EventMethod]
    public static void BlinkerRight() => MoveLever(PropertyKeys.RightBlinkers.Value ? 0 : 1);

    [EventMethod]
    public static void Hazard() => PropertyKeys.EmergencyLights.Value = !PropertyKeys.EmergencyLights.Value;

    [EventMethod]
    public static void Wipers() => PropertyKeys.Wipers.Value = !PropertyKeys.Wipers.Value;

    /// <summary>From now on the car keeps its speed, until the driver takes a pedal. Standing cars have none to keep.</summary>
    [EventMethod]
    public static void CruiseControl()
    {
        const float slowest = 2; // m/s
        PropertyKeys.SpeedControl.Value = !PropertyKeys.SpeedControl.Value
            && GameManager.Instance?.Vehicle.Alive() is { DrivingDirection: > slowest };
    }

    [EventMethod]
    public static void SportMode()
    {
        HalveskCommands.SwitchBoolProperty(PropertyKeys.SportMode.Key);
        HalveskCommands.SportModeOnEvent();
    }

    /// <summary>Winds time back, if the run still has a rewind.</summary>
    [EventMethod]
    public static void Rewind() => HUDCommands.TimeRewindOnDemand();

    /// <summary>The next view.</summary>
    [EventMethod]
    public static void Camera() => World.Single<ToggleView>()?.SwitchCamera();

    /// <summary>Opens the map of the town; the level rests meanwhile.</summary>
    [EventMethod]
    public static void Map()
    {
        if (CanOpenPage)
            Core.UI.GetWindow(WindowKeys.Map)?.Show();
    }

    /// <summary>Once opens it, twice toggles the music.</summary>
    [EventMethod]
    public static void Radio()
    {
        if (CanOpenPage)
            World.Single<RadioScript>(inactiveToo: true)?.DisplayRadioWindowButton();
    }

    /// <summary>Opens them at the next stop of a bus; elsewhere they stay closed.</summary>
    [EventMethod]
    public static void Doors()
    {
        if (WaypointManager.Instance?.ActiveWaypoint is not BusStop { CanOpenDoors: true } stop)
            return;

        var views = CameraSettingsManager.Instance;
        views.SetCameraForBusStop(); // while it still is the next one
        stop.DoorsClosed += LeaveStop;
        stop.ActivateNextBusStop();
        Core.Audio?.Play("bus_doors");

        void LeaveStop()
        {
            stop.DoorsClosed -= LeaveStop;
            views.LeaveBusStop();
            Core.Audio?.Play("bus_doors");
        }
    }

    [EventMethod]
    public static void Pause() => Core.UI.GetWindow<PauseWindow>(WindowKeys.Pause)?.ShowPause();

    /// <summary>Forwards or backwards, for cars that do not choose by themselves. Refused above walking pace.</summary>
    [EventMethod]
    public static void Gear()
    {
        const float fastest = 7; // m/s
        if (GameManager.Instance?.Vehicle.Alive() is not Car { Velocity: < fastest } car)
            return;

        if (car.Drivetrain.gear == car.Drivetrain.firstReverse)
            PlayerInput.Instance.GearUp();
        else
            PlayerInput.Instance.GearDown();
    }

    /// <summary>After the last metre it would lie over the result.</summary>
    private static bool CanOpenPage =>
        GameManager.Instance is { GameState: GameState.Playing or GameState.WaitingForPlayer } && Core.UI.GetTopHistoryWindow() == null;

    /// <summary>One lever for both sides: one blinker takes the other away.</summary>
    private static void MoveLever(int side)
    {
        PropertyKeys.LeftBlinkers.Value = side < 0;
        PropertyKeys.RightBlinkers.Value = side > 0;
    }
}
