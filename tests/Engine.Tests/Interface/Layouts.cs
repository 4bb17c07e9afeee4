using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class Layouts
{
    [Fact]
    public void AColumnGoesDownAndFitsItsContent()
    {
        using var game = new HeadlessHost();
        var list = Areas.MakeSheet().Add<Area>("List");
        list.Pivot = new Vector2(0, 1);
        list.Size = new Vector2(500, 10);
        var stack = list.Object.Add<StackLayout>();
        (stack.Padding, stack.Gap, stack.FitsHeight) = (new Margins(20), 8, true);
        var rows = new[] { 50f, 70, 30 }.Select(height =>
        {
            var row = list.Add<Area>("Row");
            row.Size = new Vector2(100, height);
            return row;
        }).ToArray();
        rows[1].Object.Active = false;
        game.Step();

        Assert.Equal(50 + 30 + 8 + 40, list.Size.Y);
        Assert.Equal(new Vector2(460, 50), rows[0].Size);
        Assert.Equal(-20 - 25, rows[0].Transform.LocalPosition.Y);
        Assert.Equal(-20 - 50 - 8 - 15, rows[2].Transform.LocalPosition.Y);

        stack.Enabled = false; // the areas' own words count again
        game.Step();
        Assert.Equal(new Vector2(100, 50), rows[0].Size);
    }

    [Theory]
    [InlineData(1000, 600, 300, 100)] // what is left goes to those who grow
    [InlineData(300, 100, 100, 100)] // no less than the least size, and no less than the content without a wish
    public void ARowSharesTheRoom(float width, float first, float second, float third)
    {
        using var game = new HeadlessHost();
        var row = Areas.MakeSheet().Add<Area>("Row");
        row.Size = new Vector2(width, 50);
        row.Object.Add<StackLayout>().IsRow = true;
        var parts = Enumerable.Range(0, 3).Select(_ => row.Add<LayoutSize>("Part")).ToArray();
        (parts[0].Preferred, parts[0].Least, parts[0].Growth) = (new Vector2(200, -1), new Vector2(100, -1), new Vector2(2, -1));
        (parts[1].Preferred, parts[1].Least, parts[1].Growth) = (new Vector2(100, -1), new Vector2(100, -1), new Vector2(1, -1));
        game.Step();

        float[] widths = [.. parts.Select(part => part.Object.Get<Area>()!.Size.X)];
        Assert.Equal(width, widths.Sum(), 0.01f);
        Assert.Equal([first, second, third], widths.Select(part => MathF.Round(part)));
    }

    [Fact]
    public void AGridFillsLineByLine()
    {
        using var game = new HeadlessHost();
        var grid = Areas.MakeSheet().Add<Area>("Grid");
        grid.Size = new Vector2(430, 10);
        var layout = grid.Object.Add<GridLayout>();
        (layout.CellSize, layout.Gap, layout.RowGap, layout.FitsHeight) = (new Vector2(100, 40), 10, 5, true);
        var cells = Enumerable.Range(0, 7).Select(_ => grid.Add<Area>("Cell")).ToArray();
        game.Step();
        Assert.Equal(40 + 5 + 40, grid.Size.Y); // four fit side by side
        Assert.Equal(cells[0].Transform.LocalPosition.X, cells[4].Transform.LocalPosition.X);

        (layout.Rows, layout.FitsWidth) = (3, true);
        game.Step();
        Assert.Equal(3 * 110 - 10, grid.Size.X);
        Assert.True(cells[3].Transform.LocalPosition.Y < cells[2].Transform.LocalPosition.Y);
    }

    [Fact]
    public void WrappedTextGetsItsHeightInTheSameFrame()
    {
        using var game = new HeadlessHost();
        var list = Areas.MakeSheet().Add<Area>("List");
        list.Size = new Vector2(200, 10);
        list.Object.Add<StackLayout>().FitsHeight = true;
        var text = list.Add<TextWidget>("Text");
        (text.Wrap, text.Text) = (true, "Start to turn when your rear wheels are level with the other car.");
        game.Step();
        Assert.Equal(200, text.Area.Size.X);
        Assert.True(list.Size.Y > 3 * text.Style.LineHeight);
        Assert.Equal(text.Style.Measure(text.Text, 200).Y, list.Size.Y, 0.01f);
    }

    [Fact]
    public void HiddenElementsHearOfANewSize()
    {
        using var game = new HeadlessHost();
        var panel = Areas.MakeSheet().Add<Area>("Panel");
        var listener = panel.Add<Listener>("Hidden");
        listener.Area.Fill();
        game.Step();
        listener.Object.Active = false;
        panel.Size = new Vector2(300, 200);
        game.Step();
        Assert.Equal(new Vector2(300, 200), listener.Last);
    }

    private sealed class Listener : Element
    {
        public Vector2 Last { get; private set; }

        protected internal override void Resized() => Last = Area.Size;
    }
}
