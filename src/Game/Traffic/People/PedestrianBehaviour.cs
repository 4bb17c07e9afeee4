using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;

namespace VirovovIror.Traffic;

/// <summary>
/// Somebody who walks the pavements, waits at crossings, and looks about while he stands. Who is hit by the player stands
/// stunned; he falls when the level ends by it.
/// </summary>
public class PedestrianBehaviour : Behaviour
{
    /// <summary>What the state player of the figure must know: a state, a switch and three triggers.</summary>
    public static readonly int IdleState = StatePlayer.IdOf("Base.Idle");
    public static readonly int MoveId = StatePlayer.IdOf("Move");
    public static readonly int LookAwayId = StatePlayer.IdOf("LookAway");
    public static readonly int PhoneId = StatePlayer.IdOf("Phone");
    public static readonly int FearId = StatePlayer.IdOf("Fear");

    /// <summary>The least <see cref="Velocity"/> with which a figure walks.</summary>
    public const float Walking = 0.8f;

    /// <summary>m/s.</summary>
    public float maxMoveSpeed = 2;

    /// <summary>He stops for these.</summary>
    public LayerSet detectionLayers;

    /// <summary>Whoever touches these is taken away.</summary>
    public LayerSet otherCrashLayer;

    /// <summary>Whoever touches these was knocked down by the player.</summary>
    public LayerSet playerCrashLayer;

    /// <summary>Between two looks ahead and at the ground.</summary>
    public int framesPerRaycast = 10;

    /// <summary>Seconds in which he turns, and comes to his speed.</summary>
    private const float turnTime = 0.2f, startTime = 0.25f;

    /// <summary>m/s at which he goes up and down kerbs.</summary>
    private const float climbing = 0.8f;

    /// <summary>m/s below which a car stands, and the cosine of the angle under which it drives at somebody who touches it.</summary>
    private const float standing = 0.3f, towards = 0.3f;

    /// <summary>One frame in so many, he looks away or at his phone.</summary>
    private const int boredom = 1000;

    private readonly PedestrianWay way;
    private readonly PedestrianSight sight;
    private readonly PedestrianCompany company;
    private Drawable? shown;
    private IPedestrianFigure? figure;
    private Vector3 blow;
    private float turning, speed, speeding;
    private int framesCount;
    private bool isWalking;

    public PedestrianBehaviour()
    {
        way = new PedestrianWay(this);
        sight = new PedestrianSight(this);
        company = new PedestrianCompany(this);
    }

    /// <summary>Where it went last.</summary>
    public Vector3 PedestrianPosition { get; set; }

    /// <summary>Of length 1.</summary>
    public Vector3 Forward { get; set; }

    /// <summary>1 while he walks, else 0.</summary>
    public float Velocity { get; set; }

    public TrafficPointData? CurrentPoint { get; set; }

    /// <summary>Null while he waits.</summary>
    public TrafficPointData? NextPoint { get; set; }

    /// <summary>His pavement, which counts him.</summary>
    public TrafficLineGroup? CurrentGroup
    {
        get;
        set
        {
            field?.ObjectsOnGroup -= 1;
            value?.ObjectsOnGroup += 1;
            field = value;
        }
    }

    /// <summary>
    /// Way he wants to take at the end of this one: place in its <see cref="TrafficLineGroup.NextGroups"/>; -1: none yet.
    /// </summary>
    public int NextGroup { get; set; } = -1;

    public SceneObject? DetectedObstacle { get; set; }

    /// <summary>Somebody close ahead, whether in the way or not.</summary>
    public Body? DetectedPedestrian { get; set; }

    public bool Initialized { get; set; }

    /// <summary>A camera saw him in the last frame.</summary>
    public bool Visible { get; private set; }

    /// <summary>Level time at which he was last seen.</summary>
    public float InvisibleStartTime { get; set; }

    /// <summary>m/s.</summary>
    internal float Speed => speed;

    /// <summary>Hit by the player.</summary>
    public bool Crashed { get; set; }

    /// <summary>He is on one of its crosswalks.</summary>
    public TrafficCrossing? LastCrossing { get; set; }

    /// <summary>He has left the kerb where there is no crosswalk.</summary>
    internal bool IsOnOpenRoad => CurrentGroup is { isOpenCrossing: true } way && NextPoint == way.points[1];

    /// <summary>All that it takes to walk on from his place. For recordings.</summary>
    public PedestrianState State
    {
        get => new(Initialized, Crashed, Velocity, CurrentGroup.Alive(), CurrentPoint, NextPoint, NextGroup, LastCrossing.Alive());
        set => (Initialized, Crashed, Velocity, CurrentGroup, CurrentPoint, NextPoint, NextGroup, LastCrossing) = value;
    }

    public Body? PedestrianRigidbody { get; set; }

    /// <summary>Moves the figure.</summary>
    public StatePlayer? Controller { get; private set; }

    /// <summary>A move of his figure begins, or ends: its id and, for <see cref="MoveId"/>, whether he walks. For all who show him, too.</summary>
    public event Action<int, bool?>? FigureMoved;

    /// <summary>Puts him on the point and sends him on his way.</summary>
    public virtual void Init(TrafficPointData point)
    {
        PedestrianPosition = point.cachedGlobalPosition;
        way.Begin(point);
        (Forward, turning) = (DirectionToTarget, 0);
        (Velocity, speed, speeding, Crashed) = (0, 0, 0, false);
        InvisibleStartTime = TrafficMoment.Now.Time;
        sight.Forget();
        Place();
        SetRagdoll();
        Initialized = true;
    }

    /// <summary>Off all crossings and pavements; the manager pools him afterwards.</summary>
    public virtual void DisablePedestrian()
    {
        if (!Initialized)
            return;

        Initialized = false;
        company.Part();
        way.Leave();
    }

    /// <summary>Leaves the way to somebody else and keeps beside him, until one of them is taken away.</summary>
    public void WalkWith(PedestrianBehaviour leader)
    {
        company.Join(leader);
        Place();
    }

    internal bool IsWith(PedestrianBehaviour other) => company.Leader == other || other.company.Leader == this;

    /// <summary>He waits for his companion, who is still behind that place.</summary>
    internal bool WaitsForOneBehind(Vector3 place) =>
        company.Leader is { } leader && Vector3.Dot(leader.PedestrianPosition - place, Forward) < 0;

    /// <summary>Walks on after place and <see cref="State"/> were put back to an earlier time.</summary>
    public virtual void InitAfterTimeRewind()
    {
        (PedestrianPosition, Forward) = (Transform.Position, Transform.Forward);
        (speed, speeding, turning) = (Velocity * maxMoveSpeed, 0, 0);
        sight.Forget();
        way.Resume();
        SetRagdoll();
    }

    /// <summary>Lies when he has crashed, else stands.</summary>
    public void SetRagdoll()
    {
        if (Crashed)
            figure?.Fall(blow);
        else
            figure?.StandUp();
    }

    /// <param name="seconds">Of level time, which may have jumped back.</param>
    internal bool IsUnseenFor(float seconds) => !Visible && TrafficMoment.Now.Time - InvisibleStartTime > seconds;

    protected override void Created()
    {
        PedestrianRigidbody = Object.Get<Body>();
        Controller = Object.GetInChildren<StatePlayer>(inactiveToo: true);
        shown = Object.GetInChildren<Drawable>(inactiveToo: true);
        figure = Object.GetInChildren<IPedestrianFigure>(inactiveToo: true);
        framesCount = Chance.Game.Range(0, framesPerRaycast);
        CrashHandling.Instance?.ShouldGameEnd += EnableRagdollOnFinish;
    }

    protected override void Destroyed() => CrashHandling.Instance?.ShouldGameEnd -= EnableRagdollOnFinish;

    protected override void Frame()
    {
        var now = TrafficMoment.Now;
        Visible = shown is { IsSeen: true };
        if (Visible || InvisibleStartTime > now.Time)
            InvisibleStartTime = now.Time;

        if (!Initialized || !now.Runs || Crashed)
            return;

        if (++framesCount % framesPerRaycast == 0)
            sight.Look();

        bool wasLed = company.Leader != null, isLed = company.Follow(sight.IsMet);
        if (wasLed && !isLed)
            way.Resume();

        Turn();
        bool walksOn = (isLed ? company.Pace > Walking / 2 : NextPoint != null) && DetectedObstacle == null;
        Velocity = walksOn || sight.WayAside != null ? 1 : 0;
        SetWalking(Velocity > Walking);
        Walk();
        LookAbout();
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (Crashed || !Initialized || other.IsVolume)
            return;

        int layer = other.Object.Layer;
        bool isPlayer = IsPlayer(other);
        if (!isPlayer && otherCrashLayer.Has(layer))
            PedestrianManager.Instance?.DisablePedestrian(this, true);
        else if (isPlayer && !Stands(other.Body))
            BeHit(other.Body);
    }

    /// <summary>He has walked into a car that stood, and now it drives over him.</summary>
    protected override void VolumeStayed(Collider own, Collider other)
    {
        if (Crashed || !Initialized || other is not { IsVolume: false, Body: { } car } || Stands(car) || !IsPlayer(other))
            return;

        var way = Vector3.Normalize(PedestrianPosition - car.Transform.Position);
        if (Vector3.Dot(Vector3.Normalize(VelocityOf(car)), way) > towards)
            BeHit(car);
    }

    private bool IsPlayer(Collider other) =>
        playerCrashLayer.Has(other.Object.Layer) || other.Object.GetInParents<MultiplayerCarController>() != null;

    /// <summary>A standing car hits nobody.</summary>
    private static bool Stands(Body? car) => car != null && VelocityOf(car).LengthSquared() < standing * standing;

    /// <summary>Cars of others are only moved from place to place: the speed of their bodies says nothing.</summary>
    private static Vector3 VelocityOf(Body car) => car.Object.Get<MultiplayerCarController>()?.velocity ?? car.Velocity;

    private Vector3 DirectionToTarget
    {
        get
        {
            var rest = (way.Target - PedestrianPosition) with { Y = 0 };
            return rest.LengthSquared() > 0.01f ? Vector3.Normalize(rest) : Forward;
        }
    }

    /// <summary>By the shorter way, also when he turns round.</summary>
    private void Turn()
    {
        var wished = sight.WayAside ?? sight.WayRound ?? (company.Leader != null ? company.Direction : DirectionToTarget);
        float yaw = MathF.Atan2(Forward.X, Forward.Z) * 180 / MathF.PI;
        float wishedYaw = MathF.Atan2(wished.X, wished.Z) * 180 / MathF.PI;
        yaw = Maths.FollowAngle(yaw, wishedYaw, ref turning, turnTime, Clock.Delta) * MathF.PI / 180;
        Forward = new Vector3(MathF.Sin(yaw), 0, MathF.Cos(yaw));
    }

    private void Walk()
    {
        bool isLed = company.Leader != null;
        float pace = sight.WayAside != null ? maxMoveSpeed : isLed ? company.Pace : MathF.Min(maxMoveSpeed, sight.Pace);
        speed = Maths.Follow(speed, Velocity * pace, ref speeding, startTime, Clock.Delta);
        var place = PedestrianPosition + Forward * (speed * Clock.Delta);
        place.Y = Maths.MoveTowards(place.Y, sight.Ground ?? place.Y, climbing * Clock.Delta);
        PedestrianPosition = place;
        Place();
        if (!isLed && (NextPoint == null || IsAtTarget))
            way.Continue();
    }

    private void Place() => Transform.Place(PedestrianPosition, Maths.LookAlong(Forward));

    private bool IsAtTarget => ((way.Target - PedestrianPosition) with { Y = 0 }).LengthSquared() < 1;

    private void LookAbout()
    {
        if (Controller == null || Controller.State != IdleState)
            return;

        if (DetectedPedestrian?.Object.Get<PedestrianBehaviour>() is { Crashed: true })
            Do(FearId);
        else if (Chance.Game.Range(0, boredom) == 0)
            Do(PhoneId);
        else if (Chance.Game.Range(0, boredom) == 0)
            Do(LookAwayId);
    }

    private void SetWalking(bool on)
    {
        Controller?.Set(MoveId, on);
        if (on == isWalking)
            return;

        isWalking = on;
        FigureMoved?.Invoke(MoveId, on);
    }

    private void Do(int move)
    {
        Controller?.Trigger(move);
        FigureMoved?.Invoke(move, null);
    }

    private void BeHit(Body? by)
    {
        // Over the bonnet rather than under it.
        const float thrown = 1.1f, lifted = 0.15f;
        var speed = by != null ? VelocityOf(by) : Vector3.Zero;
        blow = speed * thrown + new Vector3(0, speed.Length() * lifted, 0);
        Crashed = true;
        Velocity = 0;
        SetWalking(false);
        Do(FearId);
        if (GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer)
            SetRagdoll();
        else
            GameManager.Instance?.CallCrashHandling(CrashHandling.CrashContext.CruelCrash);
    }

    private void EnableRagdollOnFinish(CrashHandling.CrashHandlingResult result)
    {
        if (result == CrashHandling.CrashHandlingResult.EndGame && Initialized)
            SetRagdoll();
    }
}
