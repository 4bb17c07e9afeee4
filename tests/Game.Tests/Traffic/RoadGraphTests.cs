/*
 * Checks how lanes become a road graph: how the manager lists and numbers them, which are
 * neighbours, how closed lanes and routes are applied, and how a turn gets its direction. Lane
 * makes a short lane with two points. Where the graph matters, the host is stepped before anything
 * is read, since lanes register and cache their points while the game runs.
 */
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;
using VirovovIror.Traffic.Signs;

namespace Kerbline.Game.Tests.Traffic;

public class RoadGraphTests
{
    [Fact]
    public void LanesRegisterAndKnowTheirNeighbours()
    {
        using var game = new HeadlessHost();
        var road = new SceneObject("Road").Transform;
        road.LocalAngles = new Vector3(0, 90, 0);
        var kerb = Lane("kerb", road);
        var middle = Lane("middle", road);
        var oncoming = Lane("oncoming", road, TrafficLine.Left);
        var pavement = Lane("pavement", road, kind: PointType.Pavement);
        // The lanes have been running for a step before there is a manager; it has to find them
        // all the same.
        game.Step();
        new SceneObject("Traffic").Add<TrafficManager>();
        game.Step(3);

        var lanes = TrafficManager.Instance!.trafficGroups;
        // The pavement is left out, and the others keep the order in which they were made. Numbers
        // count from 0, so the middle lane is 1.
        Assert.Equal([kerb, middle, oncoming], lanes);
        Assert.Equal(1, middle.GroupId);
        Assert.Equal(1, middle.points[1].groupId);
        Assert.Equal(1, middle.points[1].pointId);
        Assert.Equal(new Vector3(0, 0, 20), middle.points[1].cachedGlobalPosition);
        // The quarter turn of the road shows in the cached rotation, while the cached position
        // above stays at (0, 0, 20).
        Assert.Equal(90, middle.points[1].cachedGlobalRotation.Y, 0.001f);
        Assert.Null(pavement.SideLines);
        // Neighbours share a road and a side of it. A lane is not its own neighbour, and a
        // pavement is nobody's.
        Assert.True(TrafficUtils.IsNeighbor(kerb, middle));
        Assert.False(TrafficUtils.IsNeighbor(middle, middle));
        Assert.False(TrafficUtils.IsNeighbor(oncoming, middle));
        Assert.False(TrafficUtils.IsNeighbor(pavement, middle));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NobodyIsLedIntoAClosedLane()
    {
        using var game = new HeadlessHost();
        var traffic = new SceneObject("Traffic").Add<TrafficManager>();
        var (from, open, closed) = (Lane("from"), Lane("open"), Lane("closed"));
        from.AddNextGroupConnection(new(open, Direction.Left));
        from.AddNextGroupConnection(new(closed, Direction.Straight));
        from.AddNextGroupConnection(new(closed, Direction.Right));
        game.Step();
        // Three links were added, but two of them lead to the same lane and count once.
        Assert.Equal(2, from.NextGroups.Count);

        var container = new SceneObject("Routes").Add<TrafficRouteContainer>();
        container.disabledGroups.Add("closed");
        container.routes.Add(new()
        {
            GroupsGUIDS = ["open", "gone", "from"],
            SpawnPoints = [new() { PointId = 1 }, new() { PointId = 9 }]
        });
        container.CacheRoutes(traffic.trafficGroups);

        Assert.Equal(open, Assert.Single(from.NextGroups).group);
        Assert.Equal([open, from], container.routes[0].groups);
        Assert.Equal(open.points[1], container.routes[0].SpawnPoints[0].data);
        Assert.Null(container.routes[0].SpawnPoints[1].data);
        // There is no crossing here, so the direction is the one given with the link.
        Assert.Equal(Direction.Left, TrafficUtils.GetTurnDirectionFromCrossroad(from, open));

        // Closing a lane hides the links to it without deleting them: caching again with an empty
        // list brings them back.
        container.disabledGroups.Clear();
        container.CacheRoutes(traffic.trafficGroups);
        Assert.Equal(2, from.NextGroups.Count);
    }

    [Theory]
    [InlineData(CrossroadSide.Bottom, CrossroadSide.Right, Direction.Right)]
    [InlineData(CrossroadSide.Bottom, CrossroadSide.Top, Direction.Straight)]
    [InlineData(CrossroadSide.Bottom, CrossroadSide.Left, Direction.Left)]
    [InlineData(CrossroadSide.Left, CrossroadSide.Top, Direction.Left)]
    public void SidesTellTheTurn(CrossroadSide enters, CrossroadSide leaves, Direction turn)
    {
        using var game = new HeadlessHost();
        var (from, to) = (Lane("from"), Lane("to"));
        // No link joins these lanes, so the answer has to come from the sides. Whoever comes in at
        // the bottom faces the top and has the right side on his right; from the left he faces
        // right, and the top is on his left.
        from.crossing = new SceneObject("Crossing").Add<TrafficCrossing>();
        (from.incomingSide, to.outgoingSide) = (enters, leaves);
        Assert.Equal(turn, TrafficUtils.GetTurnDirectionFromCrossroad(from, to));
    }

    [Fact]
    public void ALaneWritesItsLimitOnItsPost()
    {
        using var game = new HeadlessHost();
        var lane = Lane("lane");
        // The fraction is cut off, not rounded: the post shows 50, not 51.
        lane.maxAllowedSpeed = 50.9f;
        lane.SetSpeedOnSign(); // it has none
        lane.speedLimitSign = new SceneObject("Post");
        // Now there is a post but no number on it; this call has to pass quietly too.
        lane.SetSpeedOnSign();
        var number = new SceneObject("Number", lane.speedLimitSign.Transform).Add<SignText>();
        number.Object.Add<ScenerySpeedSign>(sign => sign.text = number);
        lane.SetSpeedOnSign();
        Assert.Equal("50", number.Text);
    }

    private static TrafficLineGroup Lane(string guid, Transform? road = null, TrafficLine side = TrafficLine.Right,
        PointType kind = PointType.Traffic) => new SceneObject(guid, road).Add<TrafficLineGroup>(lane =>
    {
        (lane.GUID, lane.trafficLine, lane.pointType) = (guid, side, kind);
        lane.points = [new(Vector3.Zero, Vector3.Zero), new(new(0, 0, 20), Vector3.Zero)];
    });
}
