using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>What hides the car from its driver vanishes but for its foot; what the camera passes by stays whole.</summary>
public class PostsBeforeTheLens
{
    // The camera looks north, 8 metres of its way are to be clear.
    [Theory]
    [InlineData(0, 3, 2, true)] // right before it
    [InlineData(0, 3, 7, false)]
    [InlineData(2.2f, 3, 4.5f, true)] // beside the car, and still where the driver looks
    [InlineData(2.5f, 3, 1, false)] // passed by
    [InlineData(2.5f, 9, 1, true)] // the camera is among the lamps
    [InlineData(5.5f, 9, 1, false)]
    public void AreInTheWay(float aside, float eyeHeight, float ahead, bool isInTheWay)
    {
        using var studio = new Studio();
        var list = new DrawList();
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(1, 1.6f, 0.1f, 100);
        list.Begin(new Viewpoint(new Vector3(0, eyeHeight, 0), Quaternion.Identity, projection), DrawPurpose.Camera, 720, 1);
        list.ClearWay = 8;
        Assert.Equal(isInTheWay, list.IsInTheWay(new Vector3(aside, 0, ahead), top: 10));
    }

    // It stands beside a wide road, and its lamps hang right before a bus.
    [Theory]
    [InlineData(6, true)]
    [InlineData(3, false)] // a car drives below them
    public void TrafficLightsAreSoWithWhatTheyHoldOverTheRoad(float eyeHeight, bool isInTheWay)
    {
        using var studio = new Studio();
        var list = new DrawList();
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(1, 1.6f, 0.1f, 100);
        list.Begin(new Viewpoint(new Vector3(0, eyeHeight, 0), Quaternion.Identity, projection), DrawPurpose.Camera, 720, 1);
        list.ClearWay = 8;
        Assert.Equal(isInTheWay, list.IsInTheWay(new Vector3(7, 0, 3), arm: new Vector3(-7, 0, 0), top: 10));
    }

    // From above, a pile before the bumper is what the driver looks for.
    [Theory]
    [InlineData(2, false)]
    [InlineData(30, true)]
    public void LowThingsStayWholeFromAbove(float height, bool isInTheWay)
    {
        using var studio = new Studio();
        var list = new DrawList();
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(1, 1.6f, 0.1f, 100);
        list.Begin(new Viewpoint(new Vector3(0, 40, 0), Maths.FromAngles(new Vector3(85, 0, 0)), projection), DrawPurpose.Camera, 720, 1);
        list.ClearWay = 24;
        Assert.Equal(isInTheWay, list.IsInTheWay(new Vector3(0, 0, 4), height));
    }
}
