using GameStateRecording;
using Kerbline.Engine.Physics;
using Velmorin.Hosting;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Scoring;

/// <summary>
/// Counts points for sliding: the powered wheels tell when a drift begins and ends, and a long one counts more and more. A crash takes
/// the points of the present drift.
/// </summary>
public class PointsManager : Behaviour
{
    private const float plainSlide = 0.5f; // seconds after which somebody means to slide
    private const float praise = 3; // seconds after a drift that counted in which its end is no slide that does not

    private readonly List<Wheel> poweredWheels = [];
    private GameManager? level;
    private Car? car;
    private double addMultiplierTime;
    private double endAngleStartTime;
    private bool endAngleOccured;
    private bool startedDrift;
    private bool canCalculate;
    private float slideTime;
    private double goodUntil;

    public static PointsManager? Instance => World.Single<PointsManager>();

    public static event Action? OnDriftStarted { add => driftStarted.Value += value; remove => driftStarted.Value -= value; }

    public static event Action? OnDriftEnded { add => driftEnded.Value += value; remove => driftEnded.Value -= value; }

    /// <summary>Points of the present drift, in each step in which it lasts.</summary>
    public static event Action<int>? OnDriftGainedPoints { add => pointsGained.Value += value; remove => pointsGained.Value -= value; }

    /// <summary>Told once for each slide that brings nothing.</summary>
    public static event Action<SlideFault>? OnSlideRefused { add => slideRefused.Value += value; remove => slideRefused.Value -= value; }

    // A drift begins above all three and ends below one of the other two. Speeds in m/s, angles in degrees.
    public float startVelocity = 6;
    public float startAngle = 12;
    public float startSlipRatio = 0.1f;
    public float endVelocity = 4;
    public float endAngle = 8;

    /// <summary>Seconds that the car may straighten itself within a drift.</summary>
    public float endAngleDurationTime = 0.6f;

    /// <summary>Seconds until the points of a drift count one time more.</summary>
    public float addMultiplierTimeInterval = 2;
    public int maxMultiplier = 3;

    // What the points are made of.
    public float scoreMultiplier = 0.1f;
    public float velocityFactor = 2;
    public float angleFactor = 0.5f;
    public float slipVelocityFactor = 0.2f;
    public float lateralSlipFactor = 1;

    /// <summary>Of the zone in which the car is.</summary>
    public float additionalScoreMultiplier = 1;

    /// <summary>A shorter slide is no drift worth telling.</summary>
    public int minPoints = 50;

    /// <summary>Of all drifts of the run.</summary>
    public int totalPoints { get; private set; }

    /// <summary>Of the present drift.</summary>
    public int currentPoints { get; private set; }

    public int currentPointsMultiplier { get; private set; }

    public bool drift { get; private set; }

    public int GetTotalPoints() => totalPoints;

    public float GetMultiplier() => additionalScoreMultiplier * currentPointsMultiplier;

    public void StartDrift()
    {
        (drift, currentPoints, currentPointsMultiplier) = (true, 0, 1);
        addMultiplierTime = Clock.Now + addMultiplierTimeInterval;
    }

    /// <summary>Its points count.</summary>
    public void EndDrift()
    {
        drift = endAngleOccured = false;
        totalPoints += currentPoints;
        if (currentPoints > minPoints)
        {
            ComfortPoints.Instance?.IncreasePoints(ComfortPointsType.Drift, currentPoints);
            TellEnd();
            goodUntil = Clock.Now + praise;
        }

        currentPoints = 0;
    }

    /// <summary>The last drift of the run.</summary>
    public void CallEndDrift()
    {
        if (!canCalculate)
            return;

        canCalculate = false;
        EndDrift();
    }

    public void FinishLevel()
    {
        Enabled = false;
        EndDrift();
    }

    public void DecPoints(int val) => totalPoints = Math.Max(0, totalPoints - val);

    /// <summary>For a level that ends with its time; by themselves slides go on.</summary>
    public void HandleTimeUp()
    {
        if (level is { IsGameStarted: true })
            level.Lose();
    }

    protected override void Created()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        level.VehicleLoaded += Clear;
        level.LevelLoaded += Begin;
        Object.Add<SettingsRecorder>().Remember(() => totalPoints, GoBackTo);
    }

    protected override void Destroyed()
    {
        car?.VehicleCollision -= CancelDrift;
        if (level == null)
            return;

        level.VehicleLoaded -= Clear;
        level.LevelLoaded -= Begin;
    }

    protected override void PhysicsStep()
    {
        if (!canCalculate || level is not { IsGameStarted: true } || IsMatch || car.Alive() is not { } slider || poweredWheels.Count == 0)
            return;

        var slip = MeasureSlip();
        if (!drift)
        {
            if (slip.Ratio > startSlipRatio && slider.Velocity > startVelocity && slip.Angle > startAngle)
                StartDrift();

            WatchSlide(slider.Velocity, slip.Angle);
            return;
        }

        WatchEnd(slider, slip.Angle);
        if (Clock.Now > addMultiplierTime && currentPointsMultiplier < maxMultiplier)
        {
            currentPointsMultiplier++;
            addMultiplierTime = Clock.Now + addMultiplierTimeInterval;
        }

        if (drift)
            AddPoints(slider.Velocity, slip);
    }

    private static bool IsMatch => GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;

    /// <summary>Whoever slides and gets nothing for it wants to know what is missing.</summary>
    private void WatchSlide(float speed, float angle)
    {
        const float rolling = 2; // m/s; slower ones only turn on the spot
        bool isTold = slideTime > plainSlide;
        slideTime = !drift && Clock.Now > goodUntil && angle > startAngle && speed > rolling ? slideTime + Clock.Step : 0;
        if (!isTold && slideTime > plainSlide)
            slideRefused.Value?.Invoke(speed > startVelocity ? SlideFault.NoThrottle : SlideFault.TooSlow);
    }

    private void WatchEnd(Car slider, float angle)
    {
        if (angle >= endAngle)
            endAngleOccured = false;
        else if (!endAngleOccured)
            (endAngleOccured, endAngleStartTime) = (true, Clock.Now);

        if (slider.Velocity < endVelocity || endAngleOccured && Clock.Now > endAngleStartTime + endAngleDurationTime)
            EndDrift();
    }

    private void AddPoints(float speed, (float Angle, float Ratio, float Velocity, float Lateral) slip)
    {
        float skill = speed * velocityFactor + slip.Angle * angleFactor + slip.Velocity * slipVelocityFactor + slip.Lateral * lateralSlipFactor;
        currentPoints += (int)MathF.Ceiling(scoreMultiplier * GetMultiplier() * skill);
        if (currentPoints <= minPoints)
            return;

        pointsGained.Value?.Invoke(currentPoints);
        if (startedDrift)
            return;

        startedDrift = true;
        EachHandler.Call(driftStarted.Value);
    }

    private (float Angle, float Ratio, float Velocity, float Lateral) MeasureSlip()
    {
        float angle = 0, ratio = 0, velocity = 0, lateral = 0;
        foreach (var wheel in poweredWheels)
        {
            angle += MathF.Abs(wheel.slipAngle);
            ratio += wheel.slipRatio;
            velocity += wheel.slipVelo;
            lateral += MathF.Abs(wheel.lateralSlip);
        }

        int count = poweredWheels.Count;
        return (angle / count, ratio / count, velocity / count, lateral / count);
    }

    private void CancelDrift(in Contact collision)
    {
        if (!Enabled)
            return;

        if (currentPoints > minPoints)
        {
            TellEnd();
            slideRefused.Value?.Invoke(SlideFault.Bump);
        }

        drift = false;
        currentPoints = 0;
    }

    /// <summary>Drifts that were wound back do not count, and nobody goes on with one in the middle.</summary>
    private void GoBackTo(int points)
    {
        if (drift)
            TellEnd();

        (drift, endAngleOccured, currentPoints, totalPoints) = (false, false, 0, points);
    }

    private void TellEnd()
    {
        if (startedDrift)
            EachHandler.Call(driftEnded.Value);

        startedDrift = false;
    }

    private void Clear()
    {
        car?.VehicleCollision -= CancelDrift;
        car = null;
        canCalculate = drift = startedDrift = endAngleOccured = false;
        currentPointsMultiplier = totalPoints = currentPoints = 0;
        additionalScoreMultiplier = 1;
    }

    /// <summary>By now the drivetrain has said which wheels it turns.</summary>
    private void Begin()
    {
        Clear();
        poweredWheels.Clear();
        car = level!.Vehicle as Car;
        if (car == null)
            return;

        poweredWheels.AddRange(car.Object.GetAllInChildren<Wheel>().Where(wheel => wheel.isPowered));
        car.VehicleCollision += CancelDrift;
        Enabled = canCalculate = true;
    }

    private static readonly PerRun<Action?> driftStarted = new();
    private static readonly PerRun<Action?> driftEnded = new();
    private static readonly PerRun<Action<int>?> pointsGained = new();
    private static readonly PerRun<Action<SlideFault>?> slideRefused = new();
}
