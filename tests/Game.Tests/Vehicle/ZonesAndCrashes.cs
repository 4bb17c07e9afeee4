using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Vehicles;

public class ZonesAndCrashes
{
    [Fact]
    public void OverlappingVolumesAreOneParkingZone()
    {
        using var test = new TestCar();
        var told = new List<string>();
        test.Car.EndGameTriggerEntered += zone => told.Add($"in {zone.Name}");
        test.Car.EndGameTriggerExited += zone => told.Add($"out {zone.Name}");
        var first = Zone("first", TagNames.TruckPlacement, 0);
        var second = Zone("second", TagNames.TruckPlacement, 0);
        Zone("other", TagNames.TrailerPlacement, 0);
        test.Game.StepSeconds(0.2f);
        Assert.Single(told);
        Assert.True(test.Car.CorrectApproachAngle);

        first.Transform.Position += new Vector3(100, 0, 0);
        test.Game.StepSeconds(0.2f);
        Assert.Single(told);
        second.Transform.Position += new Vector3(100, 0, 0);
        test.Game.StepSeconds(0.2f);
        Assert.Equal(2, told.Count);
        Assert.False(test.Car.CorrectApproachAngle);
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(101, false)]
    public void TheVehicleMayStandALittleWrong(float turned, bool isRight)
    {
        using var test = new TestCar();
        Zone("zone", TagNames.TruckPlacement, turned);
        test.Game.StepSeconds(0.2f);
        Assert.Equal(isRight, test.Car.CorrectApproachAngle);
    }

    [Theory]
    [InlineData(LayerNames.Default, true)]
    [InlineData(LayerNames.IgnoreVehicleCollisions, false)]
    public void SoftThingsAreNoCrash(string layer, bool isCrash)
    {
        using var test = new TestCar();
        float hardest = 0;
        test.Car.VehicleCollision += (in Contact contact) => hardest = MathF.Max(hardest, contact.RelativeVelocity.Length());
        var wall = new SceneObject("Wall") { Layer = Layers.Number(layer) };
        wall.Transform.Position = new Vector3(0, 1, 15);
        wall.Add<BoxShape>(box => box.Size = new Vector3(10, 2, 1));
        test.Driver.Throttle = 1;
        test.Game.StepSeconds(6);
        Assert.Equal(isCrash, hardest > 3);
    }

    private static SceneObject Zone(string name, string tag, float turned)
    {
        var zone = new SceneObject(name) { Tag = tag };
        zone.Transform.LocalAngles = new Vector3(0, turned, 0);
        zone.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new Vector3(8, 3, 8), true));
        return zone;
    }
}
