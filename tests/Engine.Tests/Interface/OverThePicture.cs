using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using SkiaSharp;

namespace Kerbline.Engine.Tests.Interface;

/// <summary>With real OpenGL: cameras and interface share one context and must not disturb each other.</summary>
public class OverThePicture
{
    private static readonly Color red = new(1, 0, 0);
    private static readonly Color green = new(0, 1, 0);
    private static readonly Color blue = new(0, 0, 1);

    [Fact]
    public void SheetsLieOverTheCamerasAndShowTheirPictures()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 640, Height = 360 }, pictures: true);
        AddCamera(red, null);
        var map = RenderTarget.Create(64, 64);
        var mapCamera = AddCamera(green, map);
        var ground = Areas.MakeSheet();
        var plate = ground.Add<PlateWidget>("Plate");
        plate.Color = blue;
        plate.Area.SetFromTop(0, 0, 300, 300);
        var shown = ground.Add<PictureWidget>("Map");
        shown.Picture = map;
        shown.Area.SetFromTop(1000, 0, 300, 300);
        for (int frame = 0; frame < 4; frame++)
        {
            using var picture = Take(game);
            Assert.Equal((blue, green, red), (At(picture, 50, 50), At(picture, 380, 50), At(picture, 320, 300)));
        }

        var all = new SceneObject("All sheets");
        ground.Transform.SetParent(all.Transform);
        var group = all.Add<ElementGroup>();
        foreach (bool isSeen in (bool[])[false, true])
        {
            group.Opacity = isSeen ? 1 : 0;
            game.Step();
            using var picture = Take(game);
            Assert.Equal(isSeen ? blue : red, At(picture, 50, 50));
        }

        mapCamera.Background = blue;
        Display.SetSize(960, 540);
        game.Step();
        using var last = Take(game);
        Assert.Equal((960, 540), (last.Width, last.Height));
        Assert.Equal((blue, blue, red), (At(last, 75, 75), At(last, 570, 75), At(last, 480, 500)));
        Assert.Empty(game.Errors);
    }

    private static Camera AddCamera(Color background, RenderTarget? target)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Clearing, camera.Background, camera.Target) = (Clearing.Color, background, target);
        camera.Effects = PictureEffects.None;
        return camera;
    }

    private static SKBitmap Take(HeadlessHost game)
    {
        var shot = Screenshots.Take();
        Assert.True(game.StepUntil(() => shot.IsDone, limit: 5));
        return SKBitmap.Decode(shot.Result!.ToPng());
    }

    private static Color At(SKBitmap picture, int x, int y)
    {
        var color = picture.GetPixel(x, y);
        return new Color(MathF.Round(color.Red / 255f, 1), MathF.Round(color.Green / 255f, 1), MathF.Round(color.Blue / 255f, 1));
    }
}
