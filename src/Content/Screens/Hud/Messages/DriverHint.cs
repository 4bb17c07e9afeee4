using Kerbline.Engine.Interface;
using Velmorin;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;
using VirovovIror.Weather;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Names the key for the one thing that a driver has forgotten: engine, belt, lights, wipers. The first lessons name pedals and steering,
/// too, each until it was used, and the way back to whoever stands beyond the frame. Stop signs name the keys for a look to the sides, turns
/// of the guide that for the signal, and whoever drives backwards learns what stops him there, and first how a trailer is steered.
/// Who has come onto a crossing on red hears at once how he still gets out of paying for it.
/// Says nothing when all is well.
/// </summary>
public sealed class DriverHint : Element
{
    private const int lessonsWithPedals = 2;

    /// <summary>Share of the full way from which on a control counts as used.</summary>
    private const float used = 0.3f;

    private bool knowsAccelerator;
    private bool knowsBrake;
    private bool knowsSteering;
    private SmartProperty<bool> runs = new(false);
    private SmartProperty<bool> isBelted = new(false);
    private SmartProperty<int> lights = new(0);
    private SmartProperty<bool> knowsLooking = new(false);
    private SmartProperty<bool> knowsHandbrake = new(false);
    private SmartProperty<bool> knowsTrailer = new(false);
    private SmartProperty<int> signalledTurns = new(0);
    private bool isAtTurn;

    private float held;

    /// <summary>Seconds for which the way into reverse is still told.</summary>
    private float advised;

    // Seconds for which the handbrake was named, and the way to steer a trailer told.
    private float named, told;
    private float flashing;

    public ElementGroup panel = null!;
    public PlateWidget plate = null!;
    public PlateStyle usual = null!;
    public PlateStyle loud = null!;

    /// <summary>For everything that can be named.</summary>
    public KeyHint[] hints = [];

    /// <summary>For somebody who brakes on at rest and waits to go backwards. It stays while he reads it.</summary>
    public KeyHint reverse = null!;

    /// <summary>For a beginner who has rolled past the frame.</summary>
    public KeyHint back = null!;

    /// <summary>In place of these two where the driver changes gear himself: the brake only brakes there.</summary>
    public KeyHint gear = null!;

    /// <summary>For somebody who backs with a trailer for the first time, wherever that is.</summary>
    public Label trailer = null!;

    /// <summary>For somebody who stopped too late at a red light.</summary>
    public SceneObject onRed = null!;

    /// <summary>Where one looks to the sides.</summary>
    public StopAhead sign = null!;

    protected override void Created()
    {
        (runs, isBelted, lights) = (PropertyKeys.CanDrive.Property, PropertyKeys.Seatbelts.Property, PropertyKeys.HeadLights.Property);
        (knowsLooking, knowsHandbrake) = (PropertyKeys.HasLookedAside.Property, PropertyKeys.HasStoppedInReverse.Property);
        (signalledTurns, knowsTrailer) = (PropertyKeys.SignalledTurns.Property, PropertyKeys.HasBackedTrailer.Property);
    }

    protected override void Frame()
    {
        bool isDriving = GameManager.Instance is { IsGameStarted: true } level
            && level.FinishMonitor.Alive() is not PreciseParkingFinish { IsParked: true }; // nothing is left to do
        string forgotten = isDriving ? Forgotten() : "";
        bool isOnRed = isDriving && forgotten == "" && IsTooFarOnRed();
        bool isWaiting = WaitsForReverse(isDriving && forgotten == "" && !isOnRed);
        if (isDriving && forgotten == "" && !isOnRed && !isWaiting)
            forgotten = MissingSignal();

        bool isFree = isDriving && forgotten == "" && !isOnRed && !isWaiting;
        bool isNew = isFree && IsBeginner();
        bool isTrailing = isFree && !isNew && LearnsToBackTrailer();
        bool isBacking = isFree && !isNew && !isTrailing && LearnsToStopInReverse();
        bool isBeyond = isNew && StandsBeyondFrame();
        isNew &= !isBeyond; // one thing at a time
        bool isAtSign = isFree && !isTrailing && !isBacking && sign.IsNear && !KnowsLooking()
            && DriverKey.SourceOf(DriverActions.LookLeft, DriverKey.Shown) != null; // pads look round with a stick
        bool isSeen = false;
        foreach (var hint in hints)
        {
            string action = hint.actions[0];
            bool isWanted = action == forgotten || isNew && IsNew(action) || isAtSign && action == DriverActions.LookLeft
                || isBacking && action == DriverActions.Handbrake;
            isSeen |= isWanted;
            hint.Object.Active = isWanted;
        }

        bool isManual = (isWaiting || isBeyond) && GameManager.Instance!.Vehicle.Alive() is Car { Drivetrain.autoReverse: false };
        reverse.Object.Active = isWaiting && !isManual;
        back.Object.Active = isBeyond && !isManual;
        gear.Object.Active = isManual;
        trailer.Object.Active = isTrailing;
        onRed.Active = isOnRed;
        panel.Object.Active = isSeen || isOnRed || isWaiting || isBeyond || isTrailing;
        Flash(forgotten == DriverActions.Engine && PlayerInput.Instance.Throttle > used);
    }

    /// <summary>Whoever runs a red light at speed is told soon enough.</summary>
    private static bool IsTooFarOnRed()
    {
        const float slow = 2; // m/s
        return GameManager.Instance!.Vehicle.Alive() is { Velocity: < slow } vehicle && vehicle.Object.Get<GPSPlayerCar>() is { IsInOnRed: true }
            && ComfortPoints.Instance?.IsOff(ComfortPointsType.Crossroad) == false;
    }

    private bool WaitsForReverse(bool isReady)
    {
        const float patience = 0.6f, reading = 4; // seconds; a short stop needs no advice
        const float standing = 0.5f; // m/s
        if (!isReady || GameManager.Instance!.Vehicle.Alive() is not Car { Velocity: < standing } car || IsInReverse(car))
        {
            held = advised = 0;
            return false;
        }

        held = car.CarController.IsHeldByBrake ? held + Clock.Delta : 0;
        advised = held > patience ? reading : advised - Clock.Delta;
        return advised > 0;
    }

    /// <summary>The accelerator would stop him, too, and then drive off forwards.</summary>
    private bool LearnsToStopInReverse()
    {
        const float enough = 12; // seconds; then he has read it
        if (knowsHandbrake.Value || GameManager.Instance!.Vehicle.Alive() is not Car car || !IsInReverse(car))
            return false;

        named += Clock.Delta;
        knowsHandbrake.Value = named > enough || PlayerInput.Instance.HandBrake > used;
        return true;
    }

    /// <summary>There it goes where the wheel does not.</summary>
    private bool LearnsToBackTrailer()
    {
        const float enough = 20; // seconds: he tries it out meanwhile
        if (knowsTrailer.Value || GameManager.Instance is not { Trailer: not null, Vehicle: Car car } || !IsInReverse(car))
            return false;

        told += Clock.Delta;
        knowsTrailer.Value = told > enough;
        NameSide();
        return true;
    }

    /// <summary>The one to which the tail has to go, as he sees it: to the next gate or the frame, whichever lies behind him.</summary>
    private void NameSide()
    {
        const float noticed = 0.5f; // metres
        var level = GameManager.Instance!;
        foreach (var place in (ReadOnlySpan<Component?>)[WaypointManager.Instance?.ActiveWaypoint, level.FinishMonitor])
        {
            if (place.Alive() == null || level.Trailer!.Transform.PointToLocal(place!.Transform.Position) is not { Z: < 0 } way)
                continue;

            string side = way.X > 0 != PropertyKeys.InvertCamera.Value ? "hudHintTrailerRight" : "hudHintTrailer";
            if (MathF.Abs(way.X) > noticed && trailer.LocaleKey != side)
                trailer.SetText(side);
            return;
        }
    }

    private static bool IsInReverse(Car car) => car.Drivetrain.gear == car.Drivetrain.firstReverse;

    /// <summary>Whoever still holds the brake there is told to press it anew.</summary>
    private static bool StandsBeyondFrame()
    {
        const float standing = 0.2f; // m/s
        var level = GameManager.Instance!;
        return level.Vehicle.Alive() is Car { CarController.IsHeldByBrake: false, Velocity: < standing } car
            && level.FinishMonitor.Alive() is { } frame && WaypointManager.Instance is not { VisitedAll: false }
            && Vector3.Dot(frame.Transform.Position - car.Transform.Position, car.Transform.Forward) < 0;
    }

    /// <summary>Throttle without an engine: the hint says what is missing, once more and louder.</summary>
    private void Flash(bool isPressed)
    {
        const float beat = 0.3f; // seconds
        flashing = isPressed || flashing > 0 ? flashing + Clock.RealDelta : 0;
        if (!isPressed && flashing % beat > beat / 2)
            flashing = 0; // the last flash ends with its beat

        plate.Style = flashing > 0 && flashing % beat < beat / 2 ? loud : usual;
    }

    /// <summary>One of <see cref="DriverActions"/>; empty when nothing is.</summary>
    private string Forgotten()
    {
        if (!runs.Value)
            return DriverActions.Engine;

        if (ComfortPoints.Instance is not { } points)
            return "";

        bool isAlarmed = GameManager.Instance!.Vehicle.Alive() is { Velocity: > 1 }; // also where nobody judges belts
        if (!isBelted.Value && (isAlarmed || !points.IsOff(ComfortPointsType.Seatbelt)))
            return DriverActions.Belt;

        if (points.isNightScenery && lights.Value == 0 && !points.IsOff(ComfortPointsType.HeadLights))
            return DriverActions.Lights;

        bool isWet = RainSystem.Instance is { stormPower: > 0.1f }; // in time: it is a fault only when it rains hard
        return isWet && !PropertyKeys.Wipers.Value && !points.IsOff(ComfortPointsType.Wipers) ? DriverActions.Wipers : "";
    }

    /// <summary>The lever to the side of the next turn, while he comes up to it without a signal; empty when he needs no hint.</summary>
    private string MissingSignal()
    {
        const float near = 40; // metres; whoever signals earlier does it by himself
        const int enough = 3; // turns
        if (signalledTurns.Value >= enough || ComfortPoints.Instance is not { } points || points.IsOff(ComfortPointsType.Blinkers))
            return "";

        var turn = TrafficGPS.Instance?.TurnWithin(near) ?? Direction.None;
        bool wasAtTurn = isAtTurn;
        isAtTurn = turn is Direction.Left or Direction.Right;
        if (!isAtTurn)
            return "";

        bool isLeft = turn == Direction.Left != PropertyKeys.InvertCamera.Value; // as he sees it
        if (!(isLeft ? PropertyKeys.LeftBlinkers : PropertyKeys.RightBlinkers).Value)
            return isLeft ? DriverActions.BlinkerLeft : DriverActions.BlinkerRight;

        if (!wasAtTurn)
            signalledTurns.Value++;

        return "";
    }

    private bool KnowsLooking()
    {
        if (!knowsLooking.Value && CameraSettingsManager.Instance.CarCamera.Alive() is { glance: not 0 })
            knowsLooking.Value = true;

        return knowsLooking.Value;
    }

    private bool IsBeginner()
    {
        if (GameManager.Instance!.LevelIndex >= lessonsWithPedals || GameplaySettings.MissionPack.Value?.PackName != FirstWords.Lessons)
            return false;

        var hands = PlayerInput.Instance;
        knowsAccelerator |= hands.Throttle > used;
        knowsBrake |= hands.Brakes > used;
        knowsSteering |= Math.Abs(hands.Steer) > used || PropertyKeys.SteerWithMouse.Value;
        return true;
    }

    private bool IsNew(string action) => action switch
    {
        DriverActions.Accelerate => !knowsAccelerator,
        DriverActions.Brake => !knowsBrake,
        DriverActions.SteerLeft => !knowsSteering,
        _ => false
    };
}
