using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>What hides the car from its driver thins out; what the camera passes by stays whole.</summary>
public class PostsBeforeTheLens
{
    // The camera looks north, 8 metres of its way are to be clear.
    [Theory]
    [InlineData(0, 3, 2, 0)] // right before it
    [InlineData(0, 3, 6, 3)]
    [InlineData(0, 3, 9, 4)]
    [InlineData(2.2f, 3, 4.5f, 2)] // beside the car, and still where the driver looks
    [InlineData(2.5f, 3, 1, 4)] // passed by
    [InlineData(2.5f, 9, 1, 0)] // the camera is among the lamps
    [InlineData(5.5f, 9, 1, 4)]
    public void ThinOut(float aside, float eyeHeight, float ahead, int quarters)
    {
        using var studio = new Studio();
        var list = new DrawList();
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(1, 1.6f, 0.1f, 100);
        list.Begin(new Viewpoint(new Vector3(0, eyeHeight, 0), Quaternion.Identity, projection), DrawPurpose.Camera, 720, 1);
        list.ClearWay = 8;
        Assert.Equal(quarters, list.QuartersBeforeLens(new Vector3(aside, 0, ahead), top: 10));
    }

    // It stands beside a wide road, and its lamps hang right before a bus.
    [Theory]
    [InlineData(6, 0)]
    [InlineData(3, 4)] // a car drives below them
    public void TrafficLightsThinOutWithWhatTheyHoldOverTheRoad(float eyeHeight, int quarters)
    {
        using var studio = new Studio();
        var list = new DrawList();
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(1, 1.6f, 0.1f, 100);
        list.Begin(new Viewpoint(new Vector3(0, eyeHeight, 0), Quaternion.Identity, projection), DrawPurpose.Camera, 720, 1);
        list.ClearWay = 8;
        Assert.Equal(quarters, list.QuartersBeforeLens(new Vector3(7, 0, 3), arm: new Vector3(-7, 0, 0), top: 10));
    }

    // From above, a pile before the bumper is what the driver looks for.
    [Theory]
    [InlineData(2, 4)]
    [InlineData(30, 0)]
    public void LowThingsStayWholeFromAbove(float height, int quarters)
    {
        using var studio = new Studio();
        var list = new DrawList();
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(1, 1.6f, 0.1f, 100);
        list.Begin(new Viewpoint(new Vector3(0, 40, 0), Maths.FromAngles(new Vector3(85, 0, 0)), projection), DrawPurpose.Camera, 720, 1);
        list.ClearWay = 24;
        Assert.Equal(quarters, list.QuartersBeforeLens(new Vector3(0, 0, 4), height));
    }
}
