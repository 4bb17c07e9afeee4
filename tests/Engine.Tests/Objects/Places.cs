using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class Places
{
    [Fact]
    public void WorldValuesFollowTheTree()
    {
        using var game = new HeadlessHost();
        var car = new SceneObject("Car").Transform;
        var door = new SceneObject("Door", car).Transform;
        car.Position = new(10, 0, 0);
        car.Angles = new(0, 90, 0);
        door.LocalPosition = new(0, 0, 1);
        AssertNear(new(11, 0, 0), door.Position); // yaw +90 turns forward into right
        AssertNear(Vector3.UnitX, door.Forward);

        int version = door.Version;
        car.LocalScale = new(2);
        Assert.NotEqual(version, door.Version);
        AssertNear(new(12, 0, 0), door.Position);
        AssertNear(new(0, 0, 1), door.PointToLocal(new(14, 0, 0)));

        door.SetParent(null);
        AssertNear(new(12, 0, 0), door.Position);
        AssertNear(new(2), door.LocalScale);
        door.SetParent(car, keepWorldPlace: false);
        AssertNear(new(10, 0, -24), door.Position);
        Assert.Throws<ArgumentException>(() => car.SetParent(door));
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual} is not {expected}");
}
