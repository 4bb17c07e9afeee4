using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Traffic.Signs;
using VirovovIror.Weather;

namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// How a driver keeps the rules of the road on his way: he signals before he turns, stands still at stop signs until nobody comes,
/// lets others pass before he comes out of a yard or turns left, waits for green and minds the weather.
/// Speed limits of the streets are part of the way itself; those of zones and yards are read on the spot.
/// </summary>
internal sealed class RoadManners
{
    /// <summary>Metres between the bumper and the line when he stands.</summary>
    private const float Room = 0.7f;

    /// <summary>m/s2. Whoever would have to brake harder drives on over a yellow light.</summary>
    private const float Braking = 2.2f, HardestBraking = 4;

    /// <summary>Metres before a street without a sign from which on he sees who comes.</summary>
    private const float Sight = 5;

    /// <summary>Seconds that he looks at a stop sign.</summary>
    private const float Look = 0.8f;

    /// <summary>Seconds after which he goes there although somebody comes: others brake, too.</summary>
    private const float Patience = 20, PatienceWithoutSign = 6;

    /// <summary>m/s.</summary>
    private const float Crawling = 0.6f, Standing = 0.1f;

    private readonly List<Line> lines = [];
    private readonly float[] metres;
    private readonly float front;
    private readonly OtherDrivers others;
    private Direction signal = Direction.None;
    private readonly int forgottenTurn;
    private float stood;
    private int turns;

    /// <summary>He has made up his mind not to drive over a yellow light.</summary>
    private bool brakes;

    /// <param name="Lane">Null: a stop sign that only this mission has, or no sign at all.</param>
    /// <param name="IsOpen">Nobody has to stand there when nobody comes.</param>
    private readonly record struct Line(float At, TrafficLineGroup? Lane, bool IsOpen = false);

    /// <summary>m/s.</summary>
    private static float OnTheSign => TrafficGPS.Instance is { CurrentSpeedLimit: var limit }
        ? limit / SpeedUnitSettings.Shown(1) : float.PositiveInfinity;

    /// <param name="way">From where the car stands.</param>
    /// <param name="car">Its size.</param>
    /// <param name="others">Whom he lets pass.</param>
    /// <param name="forgottenTurn">See <see cref="DrivingStyle.ForgottenTurn"/>.</param>
    public RoadManners(IReadOnlyList<PathPoint> way, DrivenBody car, OtherDrivers others, int forgottenTurn)
    {
        this.others = others;
        this.forgottenTurn = forgottenTurn;
        front = car.BodyAhead + car.Length / 2;
        metres = new float[way.Count];
        var lanes = TrafficManager.Instance?.trafficGroups ?? [];
        var signs = World.FindAll<SignStop>().Where(sign => sign.Object.Get<LevelElement>() != null).Select(sign => Pose.Of(sign.Transform)).ToList();
        for (int i = 0; i < way.Count; i++)
        {
            metres[i] = i == 0 ? 0 : metres[i - 1] + Vector2.Distance(way[i - 1].Axle.At, way[i].Axle.At);
            if (way[i].StopLine is { } name && lanes.Find(lane => lane.GUID == name) is { } lane)
                lines.Add(new Line(metres[i], lane));

            if (way[i].GivesWay)
                lines.Add(new Line(metres[i], null, IsOpen: true));

            var here = way[i].Axle;
            if (signs.RemoveAll(sign => Vector2.Distance(sign.At, here.At) < 2 && Vector2.Dot(sign.Ahead, here.Ahead) > 0.8f) > 0)
                lines.Add(new Line(metres[i], null));
        }
    }

    /// <summary>m/s that he may drive now; 0: he stands.</summary>
    /// <param name="point">Of the way, the next one.</param>
    /// <param name="speed">m/s, negative backwards.</param>
    public float Limit(int point, float speed) => MathF.Min(BeforeLines(point, speed), OnTheSign);

    private float BeforeLines(int point, float speed)
    {
        float bumper = metres[point] + front;
        while (lines.Count > 0 && bumper > lines[0].At + Room)
            lines.RemoveAt(0);

        if (lines.Count == 0)
            return float.PositiveInfinity;

        float left = lines[0].At - Room - bumper;
        if (!MustStop(lines[0], left, speed, point))
            return float.PositiveInfinity;

        bool isThere = left < 0.3f && MathF.Abs(speed) < Crawling;
        return isThere ? 0 : MathF.Max(MathF.Sqrt(2 * Braking * MathF.Max(left, 0)), Crawling / 2);
    }

    /// <summary>Once for each turn: the rules put the lever back.</summary>
    public void Signal(Direction wanted)
    {
        if (wanted == signal)
            return;

        signal = wanted;
        if (wanted != Direction.None && forgottenTurn > 0 && ++turns % forgottenTurn == 0)
            return;

        if (PropertyKeys.LeftBlinkers.Value != (wanted == Direction.Left))
            DriverSwitches.BlinkerLeft();

        if (PropertyKeys.RightBlinkers.Value != (wanted == Direction.Right))
            DriverSwitches.BlinkerRight();
    }

    /// <summary>Wipers and lamps, when the weather asks for them.</summary>
    public void MindWeather()
    {
        if (ComfortPoints.Instance is not { } points)
            return;

        bool isWet = RainSystem.Instance is { stormPower: > 0 };
        if (isWet != PropertyKeys.Wipers.Value)
            DriverSwitches.Wipers();

        if (points.isNightScenery && PropertyKeys.HeadLights.Value == 0)
            DriverSwitches.Lights();
    }

    private bool MustStop(in Line line, float left, float speed, int point)
    {
        if (line.Lane is not { stopSign: false } lane)
        {
            stood = MathF.Abs(speed) < Standing && left < 1 ? stood + Clock.Delta : 0;
            bool hasLooked = line.IsOpen ? left < Sight : stood >= Look;
            if (!hasLooked || stood < (line.IsOpen ? PatienceWithoutSign : Patience) && others.SomebodyComes(point, speed))
                return true;

            lines.RemoveAt(0);
            stood = 0;
            return false;
        }

        bool mayGo = lane.crossing is not { allwaysGreen: false } crossing
            || crossing.lightsStates[(int)lane.incomingSide] == LightState.Green;
        brakes = !mayGo && (brakes || speed * speed <= 2 * HardestBraking * left);
        return brakes;
    }
}
