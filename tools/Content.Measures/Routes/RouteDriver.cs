using TarvoGhost;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Routes;

/// <summary>Drives the player's car along a planned way, with the player's own pedals and wheel.</summary>
internal sealed class RouteDriver : Behaviour
{
    /// <summary>Seconds that hands and wheels need.</summary>
    private const float Reaction = 0.3f, ReactionWithTrailer = 0.6f;

    // How hard errors are corrected: per metre and metre, and per metre.
    private const float SideGain = 0.25f;
    private const float HeadingGain = 0.9f;

    // The same for a trailer that is pushed, and how fast its fold is corrected, per metre.
    private const float TrailerSideGain = 0.05f;
    private const float TrailerHeadingGain = 0.38f;
    private const float FoldGain = 1.1f;

    /// <summary>Radians by which a pushed trailer is folded at most on purpose, and those from which on he gives up.</summary>
    private const float FirmFold = 0.72f;

    /// <summary>Radians of fold by which he corrects at most: with more, a heavy trailer would swing to and fro.</summary>
    private const float MostCorrection = 0.35f;
    private const float LostFold = 1.05f;

    /// <summary>
    /// m/s above which he corrects more gently, or the car would sway more and more; for long ones times the wheel base in metres.
    /// </summary>
    private const float Brisk = 7, BriskWithTrailer = 4, BriskWhenLong = 18;

    /// <summary>m/s below which the car may be held.</summary>
    private const float Slow = 0.45f;
    private const float Standing = 0.1f;
    private const float FirmPedal = 0.4f;

    /// <summary>Seconds of standing before the next move; the wheels turn meanwhile.</summary>
    private const float Pause = 0.5f;

    private const float Patience = 3;

    private PathPoint[] way = [];
    private float[] speeds = [];
    private DrivenBody body;
    private DrivingStyle style = DrivingStyle.Careful;
    private RoadManners? manners;
    private OtherDrivers? others;
    private Passing? passing;
    private int index;
    private float rest;
    private float standing;
    private bool isStopping;

    /// <summary>The car stands at the end of the way.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>The car stands where it should not, for some seconds now.</summary>
    public bool IsStuck => standing > Patience;

    /// <param name="points">From where the car stands.</param>
    /// <param name="car">Its size.</param>
    /// <param name="habits">How fast, and how hard he brakes.</param>
    public void Follow(IReadOnlyList<PathPoint> points, DrivenBody car, DrivingStyle habits)
    {
        way = [.. points];
        (body, style) = (car, habits);
        (index, rest, standing, isStopping, HasArrived) = (0, 0, 0, false, way.Length == 0);
        speeds = PlanSpeeds();
        others = habits.HasGoodHabits ? new OtherDrivers(way, car) : null;
        manners = others != null ? new RoadManners(way, car, others, habits.ForgottenTurn) : null;
        passing = habits.HasGoodHabits && !car.IsLong ? new Passing(way) : null;
    }

    protected override void Frame()
    {
        if (way.Length == 0 || GameManager.Instance?.Vehicle.Alive() is not Car car)
            return;

        var input = PlayerInput.Instance;
        input.UseRemote = true;
        var axle = body.Axle(Pose.Of(car.Transform));
        float speed = car.DrivingDirection;
        Advance(axle, speed);
        var target = way[Math.Min(index, way.Length - 1)];
        float allowed = MathF.Min(manners?.Limit(index, speed) ?? float.PositiveInfinity, BehindLeader());
        if (others != null && !target.Backwards)
        {
            others.Aside = passing?.Aside(index, car.Transform.Position.Y) ?? 0;
            target = target with { Axle = target.Axle.Left(others.Aside) };
            allowed = MathF.Min(allowed, others.Limit(index, speed, car.Transform.Position.Y));
        }

        manners?.Signal(target.Signal);
        manners?.MindWeather();
        bool isHeld = isStopping || allowed <= 0;
        standing = isHeld || MathF.Abs(speed) > Standing ? 0 : standing + Clock.Delta;
        input.remoteSteer = Steer(axle, target, speed);
        if (isHeld)
        {
            DriverSwitches.Doors(); // does nothing but at a bus stop
            // The hand brake alone does not stop a car whose engine still pushes.
            float pedal = MathF.Abs(speed) > Standing ? FirmPedal : 0;
            Press(input, speed < 0 ? pedal : 0, speed > 0 ? pedal : 0, hold: true);
            return;
        }

        float wanted = MathF.Min(MathF.Max(speeds[index], 0.5f), allowed) * (target.Backwards ? -1 : 1);
        Drive(input, speed, wanted);
    }

    /// <summary>Lets go of everything.</summary>
    protected override void Destroyed()
    {
        var input = PlayerInput.Instance;
        (input.UseRemote, input.remoteSteer) = (false, 0);
        Press(input, 0, 0, hold: false);
    }

    /// <summary>m/s with which he neither loses the vehicle that he has to follow nor comes too near.</summary>
    private static float BehindLeader()
    {
        const float gap = 12, perMetre = 0.8f;
        bool isLed = GhostManager.Instance?.ghostCar != null; // whoever records that drive has nobody before him
        return isLed && GameManager.Instance?.FinishMonitor is FollowVehicleFinish { currentDistance: > 0 and var distance }
            ? MathF.Max(0, distance - gap) * perMetre : float.PositiveInfinity;
    }

    /// <summary>Highest speed at each point from which every later one can still be met.</summary>
    private float[] PlanSpeeds()
    {
        var limits = new float[way.Length];
        for (int i = way.Length - 1; i >= 0; i--)
        {
            float inBend = MathF.Sqrt(style.Cornering / MathF.Max(MathF.Abs(way[i].Bend), 1e-3f));
            limits[i] = MathF.Min(way[i].Speed * style.Haste, inBend);
            if (EndsAt(i))
                limits[i] = 0;
            else
                limits[i] = MathF.Min(limits[i], SpeedBefore(limits[i + 1], Distance(i, i + 1)));
        }

        return limits;
    }

    /// <summary>From which it can be braked down on so many metres.</summary>
    private float SpeedBefore(float speed, float way) => MathF.Sqrt(speed * speed + 2 * style.Braking * way);

    private float Distance(int from, int to) => Vector2.Distance(way[from].Axle.At, way[to].Axle.At);

    /// <summary>The car stops there: for good, for a sign, or to drive the other way.</summary>
    private bool EndsAt(int point) =>
        point == way.Length - 1 || way[point].Speed == 0 || way[point].Backwards != way[point + 1].Backwards;

    /// <summary>Goes on to the point that comes next. Where the car has to stop it waits until it stands.</summary>
    private void Advance(Pose axle, float speed)
    {
        while (!isStopping && IsPassed(axle, index))
        {
            if (EndsAt(index))
                isStopping = true;
            else
                index++;
        }

        if (!isStopping || HasArrived || MathF.Abs(speed) > Standing)
            return;

        rest += Clock.Delta;
        if (rest < MathF.Max(Pause, way[index].Rest))
            return;

        HasArrived = index == way.Length - 1;
        if (HasArrived)
            return;

        (isStopping, rest) = (false, 0);
        index++;
    }

    /// <summary>The axle is beside the point or beyond it.</summary>
    private bool IsPassed(Pose axle, int point)
    {
        var target = way[point];
        float ahead = Vector2.Dot(axle.At - target.Axle.At, target.Axle.Ahead) * (target.Backwards ? -1 : 1);
        return ahead > (EndsAt(point) ? -0.06f : 0);
    }

    private float Steer(Pose axle, in PathPoint target, float speed)
    {
        if (body.IsLong && isStopping && !HasArrived && index + 1 < way.Length && MathF.Abs(speed) < Standing)
            return Turned(way[index + 1].Bend); // slow wheels are turned before the next move

        if (target.Backwards && body.Trailer is { } pushed && GameManager.Instance?.Trailer.Alive() is { } trailer)
            return Turned(BendBehind(pushed, axle, Pose.Of(trailer.Transform).Heading, target, speed));

        float aside = Vector2.Dot(axle.At - target.Axle.At, target.Axle.Right);
        float turned = Pose.Turn(target.Axle.Heading, axle.Heading);
        float brisk = body.Trailer != null ? BriskWithTrailer : body.IsLong ? BriskWhenLong / body.WheelBase : Brisk;
        float calm = MathF.Min(1, brisk / MathF.Max(MathF.Abs(speed), 1));
        float correction = SideGain * calm * calm * aside + HeadingGain * calm * turned * (target.Backwards ? -1 : 1);
        return Turned(BendAhead(speed) - correction);
    }

    /// <summary>The steering wheel for a bend.</summary>
    private float Turned(float bend) => Math.Clamp(MathF.Atan(bend * body.WheelBase) / body.SteeringAngle, -1, 1);

    /// <summary>
    /// Leads the trailer, not the car: where it is off its way it needs another fold, and the car steers until it has that.
    /// </summary>
    private float BendBehind(in DrivenTrailer trailer, Pose axle, float heading, in PathPoint target, float speed)
    {
        float fold = Pose.Turn(heading, axle.Heading);
        if (MathF.Abs(fold) > LostFold)
            standing = MathF.Max(standing, Patience + Clock.Delta);

        Pose now = trailer.Axle(axle, fold), planned = trailer.Axle(target.Axle, target.Fold);
        float aside = Vector2.Dot(now.At - planned.At, planned.Right), turned = Pose.Turn(planned.Heading, now.Heading);
        float sharper = TrailerHeadingGain * turned - TrailerSideGain * aside;
        float correction = Math.Clamp(trailer.FoldFor(sharper), -MostCorrection, MostCorrection);
        float wanted = Math.Clamp(target.Fold + correction, -FirmFold, FirmFold);
        float growth = trailer.Growth(target.Fold, BendAhead(speed, ReactionWithTrailer)) + FoldGain * (fold - wanted);
        return trailer.BendFor(fold, growth);
    }

    /// <summary>Where the car will be when the wheels have turned.</summary>
    private float BendAhead(float speed, float reaction = Reaction)
    {
        float left = MathF.Abs(speed) * reaction;
        int point = index;
        while (left > 0 && !EndsAt(point))
            left -= Distance(point, ++point);

        return way[point].Bend;
    }

    /// <param name="speed">Along the car.</param>
    /// <param name="wanted">The same, negative backwards.</param>
    private static void Drive(PlayerInput input, float speed, float wanted)
    {
        bool backwards = wanted < 0;
        float missing = backwards ? speed - wanted : wanted - speed;
        if (speed * wanted < 0 && MathF.Abs(speed) > Slow)
            Press(input, 0, 0, hold: true);
        else if (missing >= 0)
            Press(input, backwards ? 0 : Push(missing), backwards ? Push(missing) : 0, hold: false);
        else if (MathF.Abs(speed) <= Slow + 0.1f)
            Press(input, 0, 0, hold: missing < -0.1f);
        else
            Press(input, backwards ? Slow01(missing) : 0, backwards ? 0 : Slow01(missing), hold: false);

        static float Push(float missing) => Math.Clamp(0.18f + 0.3f * missing, 0, 0.75f);

        static float Slow01(float missing) => Math.Clamp(-missing * 0.35f, 0, 1);
    }

    /// <summary>The automatic gearbox drives backwards with the brake pedal, so a slow car is held by hand.</summary>
    private static void Press(PlayerInput input, float throttle, float brakes, bool hold) =>
        (input.remoteThrottle, input.remoteBrakes, input.remoteHandBrake) = (throttle, brakes, hold ? 1 : 0);
}
