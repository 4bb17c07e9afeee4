using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// A traffic car: steers, drives and brakes itself along the lanes. Stands still while no level is played, while it waits for its
/// trigger, and for some seconds after a crash.
/// </summary>
public class TrafficCarBehaviour : TrafficClientBase
{
    /// <summary>m/s; each car draws its own.</summary>
    public Vector2 maxVelocityRange = new(10, 15);

    /// <summary>Most on one wheel, newton metres.</summary>
    public float motorTorque = 600;
    public float brakeTorque = 4000;

    /// <summary>Metres from the middle to the front bumper, from side to side, and between the axles.</summary>
    public float nose = 2.2f;
    public float width = 1.8f;
    public float wheelbase = 2.6f;

    /// <summary>Metres it looks ahead at most.</summary>
    public float maxLookPathDistance = 60;

    /// <summary>Seconds between two reactions to a player who stands in the way.</summary>
    public float timeBetweenHorn = 5;

    /// <summary>Metres to where it would stand before him, from which on it shows them.</summary>
    public float stopDistance = 2.5f;

    /// <summary>Touching these is a crash; it stops for them, too.</summary>
    public LayerSet crashLayer;

    /// <summary>The first two steer.</summary>
    public List<SimpleWheel> wheelColliders = [];

    /// <summary>Drives on some seconds after a crash.</summary>
    public bool backOnRoad = true;
    public float timeAfterBack = 5;

    /// <summary>Pool to which it belongs.</summary>
    public TrafficVehicleType vehicleType;

    private readonly CarWay way;
    private readonly CarSight sight;
    private readonly CarPedals pedals;
    private readonly CarDriver driver;
    private readonly List<(IReadOnlyList<GroupConnection> Ways, int Chosen)> decisionsOnCrossRoad = new(64);
    private float lastCrashedTime;
    private Visitors? slowZones;
    private Body? body;

    public TrafficCarBehaviour()
    {
        way = new CarWay(this);
        sight = new CarSight(this, way);
        pedals = new CarPedals(this);
        driver = new CarDriver(this, way, sight, pedals);
    }

    /// <summary>The way it knows; the first is the point passed last. Passed points are used again: do not keep them.</summary>
    public List<TrafficPointData> Route { get; } = [];

    /// <summary>On the same object; knows where on the lanes the car is.</summary>
    public RouteWrapperBase? RouteWrapper { get; set; }

    /// <summary>Whoever keeps it from entering a crossing.</summary>
    public TrafficCarBehaviour? WaitingFor { get; set; }

    public Body? CarRigidbody { get => body ??= Object.Get<Body>(); set => body = value; }

    public TrafficCarBody? CarBody { get; set; }

    /// <summary>Null: it cannot hoot.</summary>
    public Speaker? HornAudioSource { get; set; }

    public bool Initialized { get; set; }

    public bool Crashed { get; set; }

    /// <summary>Waits for a trigger of the level.</summary>
    public bool TriggeredStart { get; set; }

    public bool Triggered { get; set; }

    /// <summary>m/s it likes to drive.</summary>
    public float MaxVelocity { get; set; }

    /// <summary>m/s it would drive here and now on an empty road.</summary>
    public float TargetVelocity { get; set; }

    public float CurrentVelocity { get; private set; }

    /// <summary>Degrees, right positive.</summary>
    public float CurrentSteeringAngle { get; set; }

    public bool ObstacleDetected { get; set; }

    public Vector3 ObstaclePosition { get; set; }

    public Body? ObstacleRigidbody { get; set; }

    /// <summary>Serves a stop sign.</summary>
    public bool Sign { get; set; }

    /// <summary>Seconds it has stood there.</summary>
    public float SignTime { get; set; }

    /// <summary>The stop sign of this lane is still to be served.</summary>
    public bool CheckForSign { get; set; }

    /// <summary>In a match another program drives it, and this one only shows it.</summary>
    public bool IsLed { get; set; }

    /// <summary>How hard that program brakes; its lamps are lit from 1 on.</summary>
    public float LedBraking { get; set; }

    /// <summary>Asks its lamps for one flash.</summary>
    public bool CarBlink { get; set; }

    /// <summary>The brakes are pressed.</summary>
    public bool WheelBraking => IsLed ? LedBraking >= 1 : pedals.IsBraking;

    /// <summary>It reverses for the player; whoever is behind it makes room.</summary>
    internal bool IsGivingIn => driver.IsGivingIn;

    /// <summary>It stands before a player, who stands himself, or in a row that does: a crossing would let it in for nothing.</summary>
    internal bool IsHeldByPlayer
    {
        get
        {
            const float standing = 0.25f; // m/s
            const int longestRow = 20;
            var next = this;
            for (int i = 0; i < longestRow && next is { ObstacleDetected: true, CurrentVelocity: < standing }; i++)
            {
                var ahead = next.ObstacleRigidbody.Alive();
                if (ahead?.Object.Get<Vehicle>() != null)
                    return ahead.Velocity.Length() < standing;

                next = ahead?.Object.Get<TrafficCarBehaviour>();
            }

            return false;
        }
    }

    /// <summary>The same, for so long that it no longer reverses for him by itself.</summary>
    internal bool StaysBehindPlayer => sight.HasWaited && !IsGivingIn && IsHeldByPlayer;

    /// <summary>m/s in the tightest bend ahead.</summary>
    internal float SpeedInBends => way.SpeedForBends(braking: 0);

    /// <summary>In a zone where traffic drives slowly.</summary>
    public bool LimitSpeed => slowZones is { Any: true };

    /// <summary>Metres from the middle of the car to its way.</summary>
    public float DistanceFromPath => way.Aside;

    /// <summary>Turns taken since <see cref="Init"/> that stand before the next one; a rewind sets it back.</summary>
    public int LastDecisionIndex { get; private set; }

    /// <summary>What it is about, without its place and its way. For recordings.</summary>
    public CarSituation Situation
    {
        get => new(Initialized, Crashed, lastCrashedTime, TriggeredStart, Triggered, Braking, WaitingOnCrossroad, OnCrossroad, Sign,
            CheckForSign, CarTurnDirection, LastDecisionIndex);
        set
        {
            (Initialized, Crashed, lastCrashedTime, TriggeredStart, Triggered, Braking, WaitingOnCrossroad, OnCrossroad, Sign,
                CheckForSign, CarTurnDirection, int turns) = value;
            LastDecisionIndex = Math.Min(turns, decisionsOnCrossRoad.Count);
        }
    }

    /// <summary>Puts it on its wrapper's place and starts it.</summary>
    /// <param name="triggered">It waits for its route's trigger.</param>
    public virtual void Init(bool triggered)
    {
        RouteWrapper = Object.Get<RouteWrapperBase>();
        if (RouteWrapper?.GetCurrentPoint() is not { } point)
            return;

        RouteWrapper.lastCrossing = null;
        RouteWrapper.nextCrossroadDirection = -1;
        RouteWrapper.currentGroupOnPath = 0;
        (TriggeredStart, Triggered) = (triggered, false);
        if (triggered)
            RouteWrapper.SetTriggeredStartEvent();

        (Braking, WaitingOnCrossroad, OnCrossroad, Crashed) = (false, false, false, false);
        (Sign, SignTime, CheckForSign, CarBlink) = (false, 0, true, false);
        (CarTurnDirection, WaitingFor) = (Direction.None, null);
        (CurrentSteeringAngle, TargetVelocity, CurrentVelocity) = (0, 0, 0);
        decisionsOnCrossRoad.Clear();
        LastDecisionIndex = 0;
        slowZones?.Clear();
        sight.Forget();
        pedals.Reset();
        driver.Reset();

        PointCopies.Return(Route);
        Route.Add(PointCopies.Take(point));
        if (RouteWrapper.HasNextPoint())
            Route.Add(RouteWrapper.GetNextPoint()!);

        way.Restart();
        CarPosition = point.cachedGlobalPosition;
        var heading = way.Ahead(1) - way.Ahead(0);
        if (Route.Count < 2)
            heading = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(point.cachedGlobalRotation));

        Transform.Place(CarPosition, Maths.LookAlong(heading));
        if (CarRigidbody is { } body)
        {
            body.Drag = calmDrag;
            body.Sleep();
        }

        Initialized = true;
    }

    /// <summary>Off all crossings and lanes; the manager pools it afterwards.</summary>
    public virtual void DisableCar()
    {
        (Crashed, Initialized) = (false, false);
        RouteWrapper?.OnDisableVehicle();
        (WaitingOnCrossroad, OnCrossroad, WaitingFor) = (false, false, null);
        PointCopies.Return(Route);
    }

    /// <summary>Drives on after its values were put back to an earlier time.</summary>
    public virtual void InitAfterTimeRewind()
    {
        CarPosition = Transform.Position;
        CarRigidbody?.Drag = Crashed ? crashedDrag : calmDrag;
        if (TriggeredStart && !Triggered)
            RouteWrapper?.SetTriggeredStartEvent();

        WaitingFor = null;
        sight.Forget();
        pedals.Reset();
        driver.GoOn();
        way.Restart();
        if (Initialized)
            way.Follow();
    }

    /// <summary>The crossing lets it go.</summary>
    public virtual void NotifyIsGreenLight()
    {
        Braking = false;
        if (RouteWrapper?.GetNextPoint() is { } point)
            way.Add(point);
    }

    /// <summary>The crossing that has let it in takes that back.</summary>
    /// <returns>False: it is on the crossing already.</returns>
    internal bool GiveLeaveBack()
    {
        if (way.ToCrossing == float.PositiveInfinity || way.ToCrossing < nose || RouteWrapper is not RouteWrapperTraffic_v2 wrapper)
            return false;

        LastDecisionIndex -= wrapper.StepBack(Route) - 1; // it still knows where it will turn here
        Braking = true;
        return true;
    }

    /// <summary>Decides where to turn at the end of the lane. A car that was wound back decides as it did before.</summary>
    public void GetCrossRoadDirection(IReadOnlyList<GroupConnection>? list)
    {
        if (list is not { Count: > 0 } || RouteWrapper is not { nextCrossroadDirection: -1 } wrapper)
            return;

        int turn = LastDecisionIndex++;
        if (turn >= decisionsOnCrossRoad.Count || decisionsOnCrossRoad[turn].Ways != list)
        {
            decisionsOnCrossRoad.RemoveRange(turn, decisionsOnCrossRoad.Count - turn);
            decisionsOnCrossRoad.Add((list, wrapper.GetNextCrossroadDirection(list)));
        }

        int decision = decisionsOnCrossRoad[turn].Chosen;
        wrapper.nextCrossroadDirection = decision >= 0 && decision < list.Count ? decision : 0;
        CarTurnDirection = wrapper.GetCrossroadDirection(list[wrapper.nextCrossroadDirection].group!.outgoingSide);
    }

    protected override void Created()
    {
        CarBody = Object.GetInChildren<TrafficCarBody>(inactiveToo: true);
        HornAudioSource = Object.GetInChildren<Speaker>(inactiveToo: true);
        if (TrafficManager.Instance?.GetRandomCarHornAudio() is { } horn)
            HornAudioSource?.Clip = horn;

        MaxVelocity = Chance.Game.Range(maxVelocityRange.X, maxVelocityRange.Y);
    }

    protected override void Frame()
    {
        if (IsLed)
        {
            (CarPosition, CurrentVelocity) = (CarRigidbody!.Position, CarRigidbody.Velocity.Length());
            return;
        }

        var now = TrafficMoment.Now;
        if (!Initialized || !now.Runs || TriggeredStart && !Triggered)
        {
            pedals.Hold();
            return;
        }

        CarPosition = CarRigidbody!.Position;
        CurrentVelocity = CarRigidbody.Velocity.Length();
        if (Crashed && backOnRoad && now.Time >= lastCrashedTime + timeAfterBack)
            DriveOn();

        if (!Crashed)
        {
            driver.Drive(now);
            return;
        }

        pedals.Drive(CurrentVelocity > 0 ? crashedBraking : 0);
        if (WaitingOnCrossroad)
            NoticePush();
    }

    protected override void ContactBegan(in Contact contact)
    {
        if (crashLayer.Has(contact.Other.Object.Layer) && Initialized)
            BreakDown();
    }

    /// <summary>Stands with its hazard lights on, and is taken away once nobody sees it; else it tries again some seconds later.</summary>
    internal void BreakDown()
    {
        Crashed = true;
        lastCrashedTime = TrafficMoment.Now.Time;
        CarRigidbody!.Drag = crashedDrag;
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer == Object.Layer)
            (slowZones ??= new Visitors(this)).Enter(other);
    }

    protected override void VolumeLeft(Collider own, Collider other) => slowZones?.Leave(other);

    /// <summary>Share of the speed that the air takes in a second.</summary>
    private const float calmDrag = 0.1f, crashedDrag = 0.5f;

    /// <summary>m/s² of a driver who has had a shock.</summary>
    private const float crashedBraking = -4;

    /// <summary>Metres and degrees from its way up to which a car finds back by itself.</summary>
    private const float findsBackFrom = 5, findsBackTurned = 60;

    /// <summary>Who was pushed over his line is on the crossing, and others let him leave it.</summary>
    private void NoticePush()
    {
        way.Follow();
        if (way.Known < nose && RouteWrapper is RouteWrapperTraffic_v2 { lastCrossing: { } crossing } wrapper && wrapper.GetCurrentGroup() is { } lane)
            crossing.AddCarToCrossRoad(this, crossing.IncommingGroups(lane.incomingSide).IndexOf(lane), lane.incomingSide);
    }

    /// <summary>Where it was pushed away or over, it stays until nobody looks.</summary>
    private void DriveOn()
    {
        bool wasPushed = OnCrossroad && Braking;
        if (wasPushed)
        {
            (RouteWrapper as RouteWrapperTraffic_v2)?.TurnWhereItLooks();
            NotifyIsGreenLight();
        }

        way.Follow();
        var direction = way.Ahead(nose + 2) - way.Ahead(nose);
        if (way.Aside > findsBackFrom || Maths.Angle(Transform.Up, Vector3.UnitY) > findsBackTurned ||
            Maths.Angle(Transform.Forward, direction) > findsBackTurned)
        {
            if (wasPushed)
                RouteWrapper?.RemoveFromCrossroad(RouteWrapper.lastCrossing); // nobody waits for it

            return;
        }

        Crashed = false;
        CarRigidbody!.Drag = calmDrag;
    }
}
