/*
 * Runs TrafficAStar over small networks of lanes whose lengths make the best way easy to reckon.
 * Each test joins its lanes, steps the host once so that the manager knows them, and then searches
 * several times with one search and one list. A search fills that list anew and leaves cost and
 * parent on the lanes themselves, where the tests read them.
 */
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic;

public class RouteSearchTests
{
    [Fact]
    public void TakesTheShortestWayAndMayChangeLanes()
    {
        using var game = new HeadlessHost();
        new SceneObject("Traffic").Add<TrafficManager>();
        var road = new SceneObject("Road").Transform;
        var (start, detour, kerb, middle) = (Lane("start", 100), Lane("detour", 300), Lane("kerb", 50, road),
            Lane("middle", 70, road));
        var (goal, island) = (Lane("goal", 10), Lane("island", 10));
        Join(start, detour, kerb);
        Join(detour, goal);
        Join(middle, goal);
        Join(goal, start);
        game.Step();

        var search = new TrafficAStar();
        var path = new List<TrafficLineGroup>();
        search.GetPathToTarget(path, start, goal, firstMatchEnds: true, 0);
        Assert.Equal([start, kerb, middle, goal], path);
        // The change from the kerb to the middle lane costs 1 in place of that lane's 70. The sum
        // of 161 beats the detour's 100 + 300 + 10 = 410.
        Assert.Equal(100 + 50 + 1 + 10, goal.AStarCost);
        search.GetPathToTarget(path, start, start, firstMatchEnds: false, 0);
        // Whoever is at his target already gets that one lane, though a circle back to it exists.
        Assert.Equal([start], path);
        search.GetPathToTarget(path, start, island, firstMatchEnds: true, 0);
        // Nothing leads to the island. The list must come back empty, not with the path found
        // before.
        Assert.Empty(path);

        middle.Disabled = true;
        search.GetPathToTarget(path, start, goal, firstMatchEnds: false, 0);
        Assert.Equal([start, detour, goal], path);
        middle.Disabled = false;
        Assert.Equal(goal, search.CalculatePathToTarget(kerb, goal, firstMatchEnds: true, neightbours: true, 0));
        // The parents tell the way backwards: the goal was reached from the middle lane, after a
        // change from the kerb.
        Assert.Equal(middle, goal.AStarParent);
    }

    [Fact]
    public void WhoIsPastHisTargetIsLedRoundToIt()
    {
        using var game = new HeadlessHost();
        new SceneObject("Traffic").Add<TrafficManager>();
        var road = new SceneObject("Road").Transform;
        var (kerb, middle, corner, dead) = (Lane("kerb", 50, road), Lane("middle", 50, road), Lane("corner", 30), Lane("dead", 5));
        Join(kerb, dead);
        Join(middle, corner);
        Join(corner, kerb);
        game.Step();

        var (search, path) = (new TrafficAStar(), new List<TrafficLineGroup>());
        search.GetPathRound(path, middle, kerb);
        Assert.Equal([middle, corner, kerb], path);
        search.GetPathRound(path, kerb, kerb);
        // Unlike the plain search, this one has to leave the lane and return to it. The kerb lane
        // itself leads to a dead end, so the circle begins with a lane change.
        Assert.Equal([kerb, middle, corner, kerb], path);
        middle.Disabled = true;
        search.GetPathRound(path, kerb, kerb);
        // Without the middle lane no circle is left.
        Assert.Empty(path);
    }

    [Fact]
    public void OnlyWhoMayTurnRoundComesBackOnTheOtherSideOfHisRoad()
    {
        using var game = new HeadlessHost();
        new SceneObject("Traffic").Add<TrafficManager>();
        var road = new SceneObject("Road").Transform;
        var (away, back, block, goal) = (Lane("away", 50, road), Lane("back", 50, road), Lane("block", 400), Lane("goal", 10));
        // Makes it the oncoming lane of the same road, which an ordinary lane change cannot reach.
        back.trafficLine = TrafficLine.Left;
        away.crossing = new SceneObject("Crossing").Add<TrafficCrossing>();
        Join(away, block);
        Join(block, goal);
        Join(back, goal);
        game.Step();

        var (search, path) = (new TrafficAStar(), new List<TrafficLineGroup>());
        search.GetPathFrom(path, away, goal);
        // Until TurningRound is set, the long way of 50 + 400 + 10 = 460 is the one taken.
        Assert.Equal([away, block, goal], path);
        search.TurningRound = 150;
        search.GetPathFrom(path, away, goal);
        Assert.Equal([away, back, goal], path);
        search.GetPathRound(path, away, goal);
        Assert.Equal([away, back, goal], path);
        // The way straight on now costs 50 + 180 + 10 = 240, too little for a turn at 150 to be
        // worth it.
        block.lineDistance = 180;
        search.GetPathFrom(path, away, goal);
        Assert.Equal([away, block, goal], path); // hardly longer
        search.TurnsAt = 10;
        search.TurningRound = 20;
        search.GetPathFrom(path, away, goal);
        // The turn at 10 m makes this 70, of which 10 are the goal. The 50 m of the two lanes no
        // longer count in full.
        Assert.Equal(2 * (10 + 20) + 10, goal.AStarCost);
    }

    private static void Join(TrafficLineGroup from, params TrafficLineGroup[] to)
    {
        foreach (var lane in to)
            from.AddNextGroupConnection(new(lane, Direction.Straight));
    }

    /// <summary>
    /// Without a road given, a lane gets one of its own and so has no neighbour; lanes that may be
    /// changed between have to share one.
    /// </summary>
    private static TrafficLineGroup Lane(string guid, float length, Transform? road = null) =>
        new SceneObject(guid, road ?? new SceneObject("Road").Transform).Add<TrafficLineGroup>(lane =>
        {
            (lane.GUID, lane.lineDistance) = (guid, length);
            lane.points = [new(Vector3.Zero, Vector3.Zero), new(new(0, 0, length), Vector3.Zero)];
        });
}
