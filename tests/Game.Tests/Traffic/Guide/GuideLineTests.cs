/*
 * Lays a guide line along lanes in a headless scene and checks its turns, its places and how
 * evenly it runs. One GuideLine is laid three times: over a lane change and a bend, to a yard
 * beside the road, and to a target behind the start. Each Lay therefore has to replace what the
 * one before left.
 */
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Guide;

public class GuideLineTests
{
    /// <summary>Two lanes side by side; from the right one a tight bend leads back beside them.</summary>
    [Fact]
    public void TheWayChangesLanesSoftly()
    {
        using var game = new HeadlessHost();
        new SceneObject("Traffic").Add<TrafficManager>();
        var road = new SceneObject("Road").Transform;
        var (left, right, back) = (Lane(0, 1, road), Lane(4, 1, road), Lane(10, -1, new SceneObject("Other road").Transform));
        right.crossing = new SceneObject("Crossing").Add<TrafficCrossing>(crossing => crossing.allwaysGreen = true);
        right.AddNextGroupConnection(new GroupConnection(back, Direction.Right, TransitionType.CurveBezier2, new Vector3(3, 0, 112))
        {
            transitionLength = 14
        });
        game.Step(3);

        var line = new GuideLine();
        // The line starts 10 m into the first lane, so 5 m on it is at z 15, and the bend at the
        // lane's end is about 100 - 10 = 90 m away.
        line.Lay([left, right, back], 10, 60, entry: null);
        Assert.Equal([Direction.Right, Direction.None], line.Turns.Select(turn => turn.Direction));
        Assert.Equal(90, line.Turns[0].Way, 1f);
        Assert.Equal(new Vector3(0, 0, 15), line.At(5));
        Assert.Equal(4, line.At(60).X, 0.01f);
        // 7 m is half the bend's transitionLength of 14, where the turn has to be almost at its
        // full 1.
        Assert.InRange(line.TurnAt(line.Turns[0].Way + 7), 0.9f, 1);
        // A sudden jump from one lane to the other would put two neighbouring places more than a
        // metre apart.
        for (float way = 1; way < line.Length; way++)
            Assert.InRange(Vector3.Distance(line.At(way), line.At(way - 1)), 0.6f, 1.001f);

        line.Lay([left, right], 60, 80, new GuideEntry(new Vector3(12, 0, 80), "yard", Rest: 30)); // one turns in from the right lane, however near it is
        Assert.Equal(4, line.At(12).X, 0.01f);
        Assert.Equal([new(line.Turns[0].Way, Direction.Right, "yard", LeavesRoad: true), new(line.Length + 30, Direction.None)], line.Turns);
        Assert.Equal(14, line.Turns[0].Way, 1f);

        line.Lay([left], 50, 40, entry: null); // the target is behind
        Assert.True(line.IsEmpty);
        Assert.Empty(game.Errors);
    }

    /// <summary>100 m long.</summary>
    private static TrafficLineGroup Lane(float east, int direction, Transform road) =>
        new SceneObject($"Lane {east}", road).Add<TrafficLineGroup>(lane =>
        {
            // A lane with direction -1 begins at 100 and ends at 100 - 20 * 5 = 0.
            float start = direction > 0 ? 0 : 100;
            lane.Transform.LocalPosition = new Vector3(east, 0, start);
            lane.lineDistance = 100;
            for (int i = 0; i <= 5; i++)
                lane.points.Add(new(new(0, 0, 20 * i * direction), Vector3.Zero) { transitionLength = i > 0 ? 20 : 0 });
        });
}
