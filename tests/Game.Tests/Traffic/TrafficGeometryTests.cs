using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic;

public class TrafficGeometryTests
{
    [Fact]
    public void AFullLeafSplitsAndKeepsItsPoints()
    {
        var tree = new TrafficQuadTree(new Bounds(Vector3.Zero, new Vector3(100, 100, 100)));
        var border = Point(0, 0);
        tree.Insert(border);
        tree.Insert(border);
        Assert.Single(tree.GetAllPoints());
        for (int i = 0; i < 15; i++)
            Assert.True(tree.Insert(Point(10 + i, 20)));

        Assert.Null(tree.Children);
        Assert.True(tree.Insert(Point(20, 30)));
        Assert.Equal(4, tree.Children!.Count);
        Assert.Equal(17, tree.GetAllPoints().Count);
        Assert.Equal([border], tree.Children[0].GetAllPoints());
        Assert.False(tree.Insert(Point(51, 0)));

        var near = new List<TrafficPointData>();
        Assert.True(tree.QueryForNearestPoints(new Vector3(-20, 0, 20), near));
        Assert.Equal(17, near.Count); // that leaf is empty: all of the region above

        var some = new List<TrafficPointData>();
        tree.QueryRange(new Bounds(new Vector3(-10, 0, -10), Vector3.One), some);
        Assert.Equal([border], some);
    }

    [Fact]
    public void ManyPointsAtOnePlaceAreKept()
    {
        var tree = new TrafficQuadTree(new Bounds(Vector3.Zero, new Vector3(1000)));
        for (int i = 0; i < 40; i++)
            Assert.True(tree.Insert(Point(7, 7)));

        Assert.Equal(40, tree.GetAllPoints().Count);
    }

    [Fact]
    public void CurvesAndRanges()
    {
        Assert.Equal(0.5f, TrafficUtils.Range(0, 0, 0, 1, 0.0005f), 0.0001f);
        Assert.Equal(20, TrafficUtils.Range(1, 2, 10, 20, 5));
        Assert.Equal(10, TrafficUtils.Range(1, 2, 10, 20, -5));
        Assert.Equal(new Vector3(5, 0, 5), TrafficUtils.Bezier2(Vector3.Zero, new(10, 0, 0), new(5, 0, 10), 0.5f));
        Assert.Equal(10, TrafficUtils.Bezier2Length(Vector3.Zero, new(10, 0, 0), new(5, 0, 0), 0.02f), 0.25f);
        Assert.Equal(new Vector3(3, 0, 0), TrafficUtils.ClosestPointOnLine(Vector3.Zero, Vector3.UnitX, new(3, 0, 8)));
        Assert.Equal(new Vector3(2.5f, 0, 0), TrafficUtils.Bezier3(Vector3.Zero, new(5, 0, 0), new(0, 0, 0), new(5, 0, 0), 0.5f));
    }

    [Fact]
    public void AShuffledListMovesEveryElement()
    {
        using var game = new HeadlessHost();
        Assert.Equal([2, 1], TrafficUtils.ShuffleList([1, 2]));
        Assert.Equal([1], TrafficUtils.ShuffleList([1]));
        var shuffled = TrafficUtils.ShuffleList(Enumerable.Range(0, 50).ToList());
        Assert.All(Enumerable.Range(0, 50), i => Assert.NotEqual(i, shuffled[i]));
        Assert.Equal(50, shuffled.Distinct().Count());
    }

    [Fact]
    public void ARoadBendsTowardsItsControlPoints()
    {
        var spline = new RoadSpline([new(0, 0, 0), new(0, 0, 100), new(100, 0, 100), new(200, 0, 100), new(200, 0, 0)]);
        Assert.Equal([0, 0, 0, 1, 2, 3, 3, 3], spline.Knots);
        Assert.Equal(Vector3.Zero, spline.At(0));
        Assert.Equal(new Vector3(200, 0, 0), spline.At(3));
        Assert.Equal(new Vector3(50, 0, 100), spline.At(1));
        Assert.Equal(new Vector3(0, 0, 5), new RoadSpline([Vector3.Zero, new(0, 0, 10)]).At(0.5f));
    }

    private static TrafficPointData Point(float x, float z) => new() { cachedGlobalPosition = new(x, 0, z) };
}
