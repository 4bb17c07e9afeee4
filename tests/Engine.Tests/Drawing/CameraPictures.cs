using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>Cameras show the world where, how and when they say.</summary>
public class CameraPictures
{
    private static readonly Color red = new(0.9f, 0.05f, 0.05f), blue = new(0.05f, 0.1f, 0.9f);

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ABoxIsWhereTheCameraSaysItIs(bool flat, bool mirrored)
    {
        using var studio = new Studio();
        var camera = studio.Camera;
        (camera.Flat, camera.Mirrored) = (flat, mirrored);
        camera.Transform.Place(new Vector3(3, 2, -4), Maths.FromAngles(new Vector3(10, 20, 0)));
        var box = Studio.Put("Box", camera.Transform.PointToWorld(new Vector3(2, 1, 9)), Vector3.One, red);

        var picture = studio.Shoot();
        picture.Save($"box {flat} {mirrored}");
        var place = camera.PointToScreen(box.Transform.Position);
        Assert.Equal(9, place.Z, 3);
        Assert.Equal(mirrored, place.X < Studio.Width / 2f);
        Assert.True(IsRed(picture[new Vector2(place.X, place.Y)]));
        Assert.False(IsRed(picture[new Vector2(Studio.Width - place.X, place.Y)]));

        var back = camera.ScreenToPoint(place);
        Assert.Equal(0, Vector3.Distance(back, box.Transform.Position), 3);
        var ray = camera.ScreenToRay(new Vector2(place.X, place.Y));
        Assert.True(Vector3.Cross(ray.Direction, box.Transform.Position - ray.From).Length() < 0.01f);
        Assert.True(camera.CanSee(box.Bounds));
    }

    [Fact]
    public void PointsBehindTheCameraAreMirrored()
    {
        using var studio = new Studio();
        var place = studio.Camera.PointToScreen(new Vector3(1, 1, -5));
        Assert.Equal(-5, place.Z, 3);
        Assert.True(place.X < Studio.Width / 2f && place.Y < Studio.Height / 2f);
    }

    [Fact]
    public void LayersOrderAndViewportsDecideWhatIsSeen()
    {
        using var studio = new Studio();
        Studio.Put("Red", new Vector3(0, 0, 6), new Vector3(2), red);
        Studio.Put("Blue", new Vector3(0, 0, 4), new Vector3(1), blue).Object.Layer = 5;
        studio.Camera.Sees = LayerSet.All.Without(LayerSet.Of(5));

        // A second camera shows only the other layer, in the right half, over the first.
        var second = new SceneObject("Second").Add<Camera>();
        (second.Sees, second.Order, second.Clearing) = (LayerSet.Of(5), 1, Clearing.Depth);
        second.Viewport = new Rect(0.5f, 0, 0.5f, 1);

        var picture = studio.Shoot();
        picture.Save("layers");
        Assert.True(IsRed(picture[Studio.Width / 2, Studio.Height / 2]));
        Assert.True(IsBlue(picture[Studio.Width * 3 / 4, Studio.Height / 2]));
        Assert.False(IsBlue(picture[Studio.Width / 4, Studio.Height / 2]));
        Assert.Equal(studio.Camera, Camera.Main);
        Assert.Equal([studio.Camera, second], Camera.All);
    }

    [Fact]
    public void ATargetKeepsItsPictureAndCanBeShownInTheWorld()
    {
        using var studio = new Studio();
        var target = RenderTarget.Create(64, 64);
        var spy = new SceneObject("Spy") { Transform = { Position = new Vector3(100, 0, 0) } }.Add<Camera>();
        (spy.Target, spy.Clearing, spy.Background) = (target, Clearing.Color, Color.Black);
        var box = Studio.Put("Far away", new Vector3(100, 0, 5), new Vector3(8), red);
        studio.Step();
        spy.Enabled = false;
        World.DestroyNow(box.Object);

        var screen = Studio.Put("Screen", new Vector3(0, 0, 3), Vector3.One, Color.White, Shading.Flat);
        screen.Material!.Picture = target;
        var picture = studio.Shoot();
        picture.Save("target");
        Assert.True(IsRed(picture[Studio.Width / 2, Studio.Height / 2]));
        Assert.True(IsRed(new Pixels(Picture.Decode(target.ToPng())!)[32, 32]));
    }

    [Fact]
    public void AMapOnTheScreenShowsWhatItsCameraSeesNow()
    {
        using var studio = new Studio();
        studio.Camera.Sees = LayerSet.None;
        var map = new SceneObject("Map") { Transform = { Position = new Vector3(0, 20, 0) } }.Add<Camera>();
        map.Transform.Angles = new Vector3(90, 0, 0);
        (map.Flat, map.HalfHeight, map.Target) = (true, 4, RenderTarget.Create(64, 64));
        var box = Studio.Put("Box", new Vector3(-2, 0, 2), new Vector3(3), red);
        var widget = new SceneObject("Screen").Add<Sheet>().Area.Add<PictureWidget>("Map");
        widget.Picture = map.Target;
        widget.Area.Fill();
        studio.Step();

        var picture = studio.Shoot();
        picture.Save("map");
        Assert.True(IsRed(picture[Studio.Width / 4, Studio.Height * 3 / 4]));
        Assert.False(IsRed(picture[Studio.Width * 3 / 4, Studio.Height / 4]));

        box.Transform.Position = new Vector3(2, 0, -2);
        studio.Step();
        picture = studio.Shoot();
        Assert.False(IsRed(picture[Studio.Width / 4, Studio.Height * 3 / 4]));
        Assert.True(IsRed(picture[Studio.Width * 3 / 4, Studio.Height / 4]));
    }

    [Fact]
    public void DrawablesKnowWhetherTheyWereSeen()
    {
        using var studio = new Studio();
        var box = Studio.Put("Box", new Vector3(0, 0, 6), Vector3.One, red);
        var told = new List<bool>();
        box.SeenChanged += told.Add;
        studio.Step(2);
        Assert.True(box.IsSeen);

        box.Transform.Position = new Vector3(0, 0, -6);
        studio.Step(2);
        Assert.False(box.IsSeen);

        box.Transform.Position = new Vector3(0, 0, 6);
        studio.Step(2);
        box.Object.Active = false;
        Assert.False(box.IsSeen);
        Assert.Equal([true, false, true, false], told);
    }

    private static bool IsRed(Color color) => color.R > 0.3f && color.R > 2 * color.G && color.R > 2 * color.B;

    private static bool IsBlue(Color color) => color.B > 0.3f && color.B > 2 * color.R && color.B > 1.5f * color.G;
}
