using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class Texts
{
    [Theory]
    [InlineData("Park between the two lorries", 150, "Park|between the|two lorries")]
    [InlineData("one\n\ntwo", 0, "one||two")]
    [InlineData("Donaudampfschifffahrt", 120, "Donaudam|pfschifffa|hrt")] // a word wider than the room breaks anyway
    [InlineData("请把车停在两辆卡车之间，慢慢来。", 150, "请把车停在两|辆卡车之间，|慢慢来。")] // no comma begins a line
    public void LinesBreakWhereTheyMay(string text, float width, string lines)
    {
        using var game = new HeadlessHost();
        var style = TextStyle.Plain;
        var walk = new LineWalk(style.Cut, text, style.Spacing, width / style.Size);
        var found = new List<string>();
        while (walk.MoveNext())
        {
            found.Add(text[walk.Line]);
            Assert.True(width == 0 || walk.Width * style.Size <= width + 0.1f);
        }

        Assert.Equal(lines, string.Join('|', found));
    }

    [Fact]
    public void MarksThatDrawNothingTakeNoRoom()
    {
        using var game = new HeadlessHost();
        var style = TextStyle.Plain;
        float plain = style.Measure("1 250").X;
        Assert.Equal(plain, style.Measure("\u200E1\u202F250\u200F").X, 0.01f); // signs of direction, narrow space of numbers
        Assert.Equal(0, style.Advance(0x200E));
        Assert.True(style.Measure("broken \ud83d half").X > 0);
        Assert.Equal(style.Measure("1:18.25").X, style.Measure("9:47.03").X, 0.01f); // running numbers stand still
    }

    [Fact]
    public void CapitalsStandCloserWhereTheyWouldGape()
    {
        using var game = new HeadlessHost();
        foreach (int width in (int[])[100, 75])
        {
            var title = new TextStyle(100) { Weight = 800, Width = width };
            float loose = title.Advance('A') + title.Advance('Y');
            Assert.InRange(loose - title.Measure("AY").X, 2, 12);
            Assert.Equal(title.Advance('H') * 2, title.Measure("HH").X, 0.5f);
        }
    }

    [Fact]
    public void OtherScriptsComeFromTheSystem()
    {
        using var game = new HeadlessHost();
        Assert.False(Font.Default.Has('停'));
        Assert.False(Font.Default.Has('★'));
        if (!Font.Default.CanShow('停'))
            return; // a computer without any Chinese font

        using var paper = new Paper(300, 60);
        var ground = Areas.MakeSheet();
        var text = ground.Add<TextWidget>("Text");
        text.Area.Fill();
        text.Style = new TextStyle(200);
        text.Text = "停";
        game.Step();
        paper.Draw();
        Assert.False(Font.Default.CanShow(0x10FFFF));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TextsShrinkTogether()
    {
        using var game = new HeadlessHost();
        var ground = Areas.MakeSheet();
        var labels = new[] { "GARAGE", "EINSTELLUNGEN" }.Select(word =>
        {
            var label = ground.Add<TextWidget>(word);
            label.Area.Size = new Vector2(190, 60);
            (label.Text, label.Style, label.SmallestShare, label.SizeGroup) = (word, new TextStyle(36), 0.5f, "menu");
            return label;
        }).ToArray();
        game.Step();
        Assert.InRange(labels[1].ShownSize, 18, 35);
        Assert.Equal(labels[1].ShownSize, labels[0].ShownSize);

        labels[1].Object.Active = false;
        game.Step(2);
        Assert.Equal(36, labels[0].ShownSize);
    }

    [Fact]
    public void MeasuringAllocatesNothing()
    {
        using var game = new HeadlessHost();
        var style = TextStyle.Plain;
        style.Measure("Mill Street 120 m", 100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        style.Measure("Mill Street 120 m", 100);
        style.Fit("Mill Street 120 m", new Vector2(80, 30), 10);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void CopiesKeepTheirText()
    {
        using var game = new HeadlessHost();
        var text = Areas.MakeSheet().Add<TextWidget>("Text");
        text.SetText("12");
        var copy = World.Copy(text);
        text.Text = "13";
        Assert.Equal("12", copy.Text);
    }
}
