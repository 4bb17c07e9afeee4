using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>A street of two houses, 6 m high and 10 m deep, with a gap of 1 m between them; a box of 2 m is looked for behind it.</summary>
public class HiddenPlaces
{
    [Theory]
    [InlineData("behind the right house", 10, 1, 50, true)]
    [InlineData("behind both, before the gap", 0, 1, 50, false)]
    [InlineData("beside them", 45, 1, 50, false)]
    [InlineData("over the roof", 10, 14, 50, false)]
    [InlineData("as high as the roof, far away", 60, 6, 300, true)]
    [InlineData("before them", 10, 1, 15, false)]
    [InlineData("half behind the end of the row", 36, 1, 50, false)]
    [InlineData("behind the camera", 10, 1, -50, false)]
    [InlineData("right of the picture", 200, 1, 50, false)]
    [InlineData("left of the picture", -200, 1, 50, false)]
    public void OnlyWhatLiesWhollyBehindHousesIsHidden(string place, float x, float y, float z, bool isHidden)
    {
        using var game = new HeadlessHost();
        AddStreet();
        var box = new Bounds(new Vector3(x, y, z), new Vector3(2));
        Assert.True(isHidden == Look(new Vector3(0, 2, 0), 0).Hides(box), place);
    }

    [Fact]
    public void FromAboveOneSeesOverTheRoofsAndFromWithinAHouseEverything()
    {
        using var game = new HeadlessHost();
        AddStreet();
        var near = new Bounds(new Vector3(10, 1, 34), new Vector3(2));
        var far = new Bounds(new Vector3(10, 1, 60), new Vector3(2));
        var high = Look(new Vector3(0, 12, 0), 25);
        Assert.True(high.Hides(near));
        Assert.False(high.Hides(far));
        Assert.False(Look(new Vector3(10, 2, 25), 0).Hides(far));
    }

    private static Horizon Look(Vector3 eye, float down)
    {
        var horizon = new Horizon();
        horizon.Begin(new Viewpoint(eye, Maths.FromAngles(new Vector3(down, 0, 0)), Viewpoint.Perspective(0.6f, 1.8f, 0.3f, 1000)), OpaqueWalls.Working);
        return horizon;
    }

    private static void AddStreet()
    {
        List<OpaqueWall> walls = [];
        foreach (float left in (ReadOnlySpan<float>)[-14.5f, 0.5f])
        {
            Vector2[] corners = [new(left, 20), new(left + 14, 20), new(left + 14, 30), new(left, 30)];
            walls.AddRange(corners.Select((corner, i) => new OpaqueWall(corner, corners[(i + 1) % 4], 6)));
        }

        new SceneObject("Street").Add<OpaqueWalls>(street => street.Walls = walls);
    }
}
