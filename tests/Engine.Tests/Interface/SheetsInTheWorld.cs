using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class SheetsInTheWorld
{
    private static readonly Color red = new(1, 0, 0);
    private static readonly Color green = new(0, 1, 0);

    [Fact]
    public void APlateIsSeenAndHitWhereTheCameraShowsIt()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var camera = new SceneObject("Camera").Add<Camera>();
        var plate = new SceneObject("Plate").Add<Sheet>();
        plate.InWorld = true;
        plate.Transform.Position = new Vector3(0, 0, 5);
        var area = plate.Object.Get<Area>()!;
        area.Size = new Vector2(200, 100); // 2 m x 1 m
        var ground = area.Add<PlateWidget>("Ground");
        ground.Area.Fill();
        ground.Color = red;
        var corner = area.Add<PlateWidget>("Corner");
        corner.Area.SetFromTop(0, 0, 50, 50);
        corner.Color = green;
        Show(game, paper);

        float metre = 360 / MathF.Tan(MathF.PI / 6) / 5; // pixels, at 5 m
        Assert.Equal((red, green), (paper.At(640, 360), paper.At(640 - (int)(0.9f * metre), 360 - (int)(0.4f * metre))));
        Assert.Equal(Color.Black, paper.At(640 + (int)(1.1f * metre), 360));
        var found = new List<SceneObject>();
        SheetRenderer.FindAt(new Vector2(640 - 0.9f * metre, 360 + 0.4f * metre), found);
        Assert.Equal([corner.Object, ground.Object], found);
        Assert.Equal(-1, corner.Transform.Position.X + 0.25f - 0.5f, 0.001f);

        plate.Transform.Angles = new Vector3(0, 60, 0); // turned away it is narrower, and its near side is higher
        Show(game, paper);
        Assert.Equal(Color.Black, paper.At(640 + (int)(0.9f * metre), 360));
        var right = area.ToScreen(new Vector2(100, 50)) - area.ToScreen(new Vector2(100, -50));
        var left = area.ToScreen(new Vector2(-100, 50)) - area.ToScreen(new Vector2(-100, -50));
        Assert.True(right.Y > 1.2f * left.Y);

        camera.Transform.Position = new Vector3(0, 0, 10);
        Show(game, paper);
        Assert.Equal(Color.Black, paper.At(640, 360)); // behind the camera
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASheetBeforeACameraFitsToItsPoints(bool mirrored)
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Mirrored = mirrored;
        camera.Transform.Place(new Vector3(300, 2, -900), Maths.FromAngles(new Vector3(10, 130, 0)));
        var sheet = new SceneObject("Screen").Add<Sheet>();
        sheet.Camera = camera;
        var sign = sheet.Object.Get<Area>()!.Add<PlateWidget>("Sign");
        sign.Area.SetFromTop(90, 60, 60, 60);
        sign.Color = red;
        Show(game, paper);

        var seen = camera.PointToScreen(sign.Transform.Position);
        Assert.Equal(80, seen.X, 0.5f); // far from the middle of the world places are coarse
        Assert.Equal(660, seen.Y, 0.5f);
        Assert.Equal((red, Color.Black), (paper.At(80, 60), paper.At(1200, 60)));

        camera.Enabled = false;
        Show(game, paper);
        Assert.Equal(Color.Black, paper.At(80, 60));
    }

    private static void Show(HeadlessHost game, Paper paper)
    {
        game.Step();
        paper.Draw();
    }
}
