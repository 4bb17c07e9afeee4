using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class KeptPictures
{
    private static readonly Color red = new(1, 0, 0);
    private static readonly Color green = new(0, 1, 0);
    private static readonly Color blue = new(0, 0, 1);

    [Fact]
    public void ARunningNumberPaintsNothingElseAnew()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var ground = Areas.MakeSheet();
        var plate = Plate(ground, red, 300, 300);
        var needle = Plate(plate.Area, green, 30, 30);
        needle.Live = true;
        var neighbour = Plate(ground, blue, 50, 50);
        neighbour.Area.Position = new Vector2(400, 0);
        Show(game, paper, frames: 5);
        Assert.Equal((1, 5, 1), (plate.Count, needle.Count, neighbour.Count));
        Assert.Equal(green, paper.At(640, 360));
        Assert.Equal(red, paper.At(720, 360));

        neighbour.Color = green;
        Show(game, paper, frames: 3);
        Assert.Equal((1, 2), (plate.Count, neighbour.Count));

        neighbour.Area.Position = new Vector2(400, 100);
        Show(game, paper);
        Assert.Equal(1, plate.Count);
        Assert.Equal(Color.Black, paper.At(907, 360)); // nothing is left where it was
        Assert.Equal(green, paper.At(907, 293));
    }

    [Fact]
    public void StillWidgetsOverLiveOnesStayOnTop()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var ground = Areas.MakeSheet();
        Plate(ground, red, 600, 600);
        Plate(ground, green, 300, 300).Live = true;
        var cover = Plate(ground, blue, 100, 100);
        Show(game, paper, frames: 2);
        Assert.Equal((blue, green, red), (paper.At(640, 360), paper.At(720, 360), paper.At(800, 360)));
        Assert.Equal(1, cover.Count);

        cover.Object.Active = false;
        Show(game, paper);
        Assert.Equal(green, paper.At(640, 360));
    }

    [Fact]
    public void AGroupFadesAndMovesAsOnePicture()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var window = Areas.MakeSheet().Add<ElementGroup>("Window");
        var area = window.Object.Get<Area>()!;
        var plate = Plate(area, red, 300, 300);
        area.Add<ElementGroup>("Empty").Opacity = 0.5f;
        var label = Plate(area, green, 100, 100);
        for (int i = 1; i <= 10; i++)
        {
            window.Opacity = i / 20f;
            area.Position = new Vector2(0, 3 * i);
            Show(game, paper);
        }

        Assert.Equal((1, 1), (plate.Count, label.Count));
        Assert.True(paper.At(640, 340) is { R: 0, G: > 0.45f and < 0.55f }); // the plate does not shine through
        Assert.True(paper.At(720, 340) is { G: 0, R: > 0.45f and < 0.55f });
    }

    [Fact]
    public void WhatLiesFarOutsideCostsNothing()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var window = Areas.MakeSheet().Add<ElementGroup>("Window");
        window.Opacity = 0.5f;
        var area = window.Object.Get<Area>()!;
        var far = Plate(area, red, 100, 100);
        far.Area.Position = new Vector2(900_000, -900_000);
        var endless = Plate(area, green, 1_000_000, 100);
        Show(game, paper);
        Assert.Equal((0, 1), (far.Count, endless.Count));
        Assert.True(paper.At(5, 360).G > 0.4f && paper.At(1275, 360).G > 0.4f);

        area.Transform.LocalScale = Vector3.Zero;
        Show(game, paper);
        Assert.Equal(Color.Black, paper.At(640, 360));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ClipsCutWithRoundCorners()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var map = Areas.MakeSheet().Add<Area>("Map");
        (map.Size, map.Clips, map.ClipRadius) = (new Vector2(300, 300), true, 60);
        Plate(map, red, 500, 500);
        Plate(map, green, 500, 20).Live = true;
        Show(game, paper);
        Assert.Equal((red, green), (paper.At(640, 300), paper.At(545, 360)));
        Assert.Equal((Color.Black, Color.Black), (paper.At(545, 265), paper.At(760, 360)));
    }

    [Fact]
    public void AnExceptionWhilePaintingHarmsNobodyElse()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var ground = Areas.MakeSheet();
        ground.Add<Broken>("Broken");
        Plate(ground, red, 20, 20);
        Show(game, paper);
        Assert.Equal(red, paper.At(640, 360));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void SteadyFramesMakeNoGarbage()
    {
        using var game = new HeadlessHost();
        using var paper = new Paper();
        var ground = Areas.MakeSheet();
        Plate(ground, red, 300, 300);
        var speed = ground.Add<TextWidget>("Speed");
        speed.Live = true;
        Span<char> digits = stackalloc char[8];
        long least = long.MaxValue; // of several hundreds: on a busy machine the runtime itself allocates now and then
        for (int i = 0; i < 6; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int frame = 100 * i; frame < 100 * (i + 1); frame++)
            {
                frame.TryFormat(digits, out int length);
                speed.SetText(digits[..length]);
                SheetRenderer.Layout();
                paper.Draw();
            }

            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.Equal(0, least);
    }

    private static void Show(HeadlessHost game, Paper paper, int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            game.Step();
            paper.Draw();
        }
    }

    private static Counted Plate(Area parent, Color color, float width, float height)
    {
        var plate = parent.Add<Counted>("Plate");
        (plate.Color, plate.Area.Size) = (color, new Vector2(width, height));
        return plate;
    }

    private sealed class Counted : Widget
    {
        public int Count { get; private set; }

        protected internal override void Paint(Painter painter, Vector2 size)
        {
            Count++;
            painter.Fill(new Rect(0, 0, size.X, size.Y), Color.White);
        }
    }

    private sealed class Broken : Widget
    {
        protected internal override void Paint(Painter painter, Vector2 size)
        {
            painter.Move(new Vector2(500, 0), 45);
            throw new InvalidOperationException("out of paint");
        }
    }
}
