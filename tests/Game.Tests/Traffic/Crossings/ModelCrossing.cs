using GameStateRecording;
using Kerbline.Game.Tests.Levels;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Crossings;

/// <summary>One crossing with four equal arms, in a level that runs.</summary>
internal sealed class ModelCrossing : IDisposable
{
    private readonly LevelRun run = new();

    public ModelCrossing(bool lit, int lanes)
    {
        Level = new SceneObject("Level").Add<GameManager>();
        Recorder = new SceneObject("Recorder").Add<GameStateRecorder>();
        Traffic = new SceneObject("Traffic").Add<TrafficManager>();
        Crossing = new SceneObject("Crossing").Add<TrafficCrossing>(crossing =>
        {
            crossing.allwaysGreen = !lit;
            for (int side = 0; side < 4; side++)
            {
                for (int number = 0; number < lanes; number++)
                {
                    crossing.IncommingGroups((CrossroadSide)side).Add(Lane("in", side, number));
                    crossing.OutgoingGroups((CrossroadSide)side).Add(Lane("out", side, number));
                }
            }
        });
        for (int side = 0; side < 4; side++)
        {
            foreach (var lane in Crossing.IncommingGroups((CrossroadSide)side))
                lane.crossing = Crossing;
        }

        run.Host.Step(3);
    }

    public GameManager Level { get; }

    public GameStateRecorder Recorder { get; }

    public TrafficManager Traffic { get; }

    public TrafficCrossing Crossing { get; }

    public IReadOnlyList<JournalLine> Errors => run.Host.Errors;

    public TrafficLineGroup In(CrossroadSide side, int number = 0) => Crossing.IncommingGroups(side)[number];

    /// <summary>The lane behind the crossing for a turn from that side: left turns take the inner lane, right turns the outer one.</summary>
    public TrafficLineGroup Out(CrossroadSide from, Direction turn, int number = 0)
    {
        int steps = turn switch { Direction.Right => 1, Direction.Straight => 2, _ => 3 };
        var lanes = Crossing.OutgoingGroups((CrossroadSide)(((int)from + steps) % 4));
        return lanes[turn switch { Direction.Right => 0, Direction.Straight => number, _ => lanes.Count - 1 }];
    }

    /// <summary>A car that has come to its stop line and asked.</summary>
    public ModelCar Arrive(CrossroadSide from, Direction turn, int number = 0)
    {
        var car = ModelCar.Make();
        car.Enter(In(from, number), 0, Out(from, turn, number));
        car.Ask(Crossing);
        return car;
    }

    /// <summary>Lets level time go on by so many seconds in one frame.</summary>
    public void Step(float seconds)
    {
        Level.ElapsedTime += seconds;
        run.Host.Step(1, seconds);
    }

    /// <summary>Goes to a time at which that light has just come.</summary>
    public void WaitFor(CrossroadSide side, LightState light)
    {
        for (int i = 0; Crossing.lightsStates[(int)side] == light; i++)
            Step(i < 1000 ? 0.1f : throw new TimeoutException());
        for (int i = 0; Crossing.lightsStates[(int)side] != light; i++)
            Step(i < 1000 ? 0.1f : throw new TimeoutException());
    }

    public void Dispose() => run.Dispose();

    private static TrafficLineGroup Lane(string name, int side, int number) =>
        new SceneObject($"{name} {side} {number}").Add<TrafficLineGroup>(lane =>
        {
            lane.GUID = lane.Name;
            (lane.groupType, lane.lineDistance) = (number, 100);
            (lane.incomingSide, lane.outgoingSide) = ((CrossroadSide)side, (CrossroadSide)side);
            lane.points = [new(Vector3.Zero, Vector3.Zero), new(new(0, 0, 20), Vector3.Zero)];
        });
}
