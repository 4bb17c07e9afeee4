using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Scoring;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Traffic.Rules;

/// <summary>A level with one crossing, 40 m ahead of the start; the player comes along the lane from its bottom.</summary>
internal sealed class JudgedDrive : IDisposable
{
    private static readonly Vector3 middle = new(0, 0, 40);

    private readonly ScoredRun run = new();

    public JudgedDrive()
    {
        run.Play();
        Car.Seatbelts.Value = true;
        Car.Object.GetOrAdd<GPSPlayerCar>();
        var feeler = new SceneObject("Feeler", Car.Transform) { Layer = Layers.Number(LayerNames.LinesPassingNotAllowed) };
        feeler.Add<BoxShape>(box => (box.IsVolume, box.Size, box.Centre) = (true, new Vector3(0.3f), new Vector3(0, 0.3f, 1)));
        feeler.Add<SolidLineCollider>();
        World.DestroyNow(TrafficGPS.Instance!);
        Guide = new SceneObject("Guide").Add<KnownLane>();

        var home = new SceneObject("Crossing") { Layer = Layers.Number(LayerNames.Crossroad) };
        home.Transform.Position = middle;
        Crossing = home.Add<TrafficCrossing>();
        var volume = new SceneObject("Crossroad", home.Transform) { Layer = home.Layer };
        volume.Add<BoxShape>(box => (box.IsVolume, box.Size) = (true, new Vector3(16, 8, 16)));
        Guide.Lane = new SceneObject("Lane").Add<TrafficLineGroup>(lane =>
        {
            (lane.crossing, lane.incomingSide, lane.points) = (Crossing, CrossroadSide.Bottom, [new(), new()]);
        });
        SpeedUnitSettings.IsMphUnit.Value = false;
        run.GoTo(5);
    }

    public KnownLane Guide { get; }

    public TrafficCrossing Crossing { get; }

    public Car Car => run.Car;

    public ScoredRun Run => run;

    /// <summary>Such as "+Blinkers -Crossroad", each as often as it counted.</summary>
    public string Verdicts => string.Join(' ', run.Points.Account.Entries
        .SelectMany(entry => Enumerable.Repeat((entry.Points > 0 ? "+" : "-") + entry.Type, entry.Count)).Order(StringComparer.Ordinal));

    /// <summary>Into the crossing from the bottom, and out on another side.</summary>
    public void Cross(CrossroadSide exit)
    {
        MoveTo(new Vector3(2, 0, 20), 0);
        MoveTo(middle, 0);
        var (away, yaw) = exit switch
        {
            CrossroadSide.Right => (new Vector3(14, 0, -2), 90),
            CrossroadSide.Left => (new Vector3(-14, 0, 2), -90),
            CrossroadSide.Top => (new Vector3(2, 0, 14), 0),
            _ => (new Vector3(2, 0, -14), 0) // backwards
        };
        MoveTo(middle + away, yaw);
    }

    public void MoveTo(Vector3 place, float yaw)
    {
        Car.Rigidbody.Teleport(place, Maths.FromAngles(new Vector3(0, yaw, 0)));
        run.Levels.Host.Step(3);
    }

    /// <summary>Rolls on from where the car is.</summary>
    public void Roll(float speed, float seconds)
    {
        Car.Rigidbody.Velocity = Car.Transform.Forward * speed;
        run.Levels.Host.StepSeconds(seconds);
    }

    public void Dispose()
    {
        string errors = string.Join('\n', run.Errors);
        run.Dispose();
        Assert.Equal("", errors);
    }
}
