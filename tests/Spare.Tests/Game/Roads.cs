using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Spare.Tests.Game;

public class Roads
{
    /// <summary>Closer together where the control point wants it; the last place is the end of the road.</summary>
    [Fact]
    public void HavePlacesAlongTheirLine()
    {
        using var host = new HeadlessHost();
        var road = new SceneObject("Road").Add<TrafficRoad>(made => (made._curveDegree, made._calculationSteep) = (1, 0.003f));
        road.controlPoints = road.Transform;
        foreach (float way in new[] { 0, 100, 200 })
            new SceneObject("Point", road.Transform).Transform.Position = new Vector3(0, 0, way);

        Assert.Equal(200, road.CalculateCurveLength(), 0.3f);
        Assert.Equal([0, 20, 40, 60, 80, 100, 120, 140, 160, 180, 200], road.positions.Select(place => MathF.Round(place.Z)));
        Assert.All(road.rotations, rotation => Assert.Equal(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, rotation)));

        road.Transform.Child(2).Object.Add<TrafficRoadControlPoint>(point => (point.overrideDistance, point.pointsDistance) = (true, 50));
        road.CalculateCurveLength();
        Assert.Equal([0, 20, 40, 90, 140, 200], road.positions.Select(place => MathF.Round(place.Z)));

        (road.pointsDistance, road._calculationSteep) = (0, 0);
        road.CalculateCurveLength();
        Assert.Equal((1, 0.1f), (road.pointsDistance, road._calculationSteep));
    }
}
