using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
namespace Kerbline.Engine.Tests.Interface;
public class Gallery
{
    [Fact]
    public void Draw()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 1280, Height = 720 });
        using var paper = new Paper();
        var ground = Areas.MakeSheet();
        var back = ground.Add<PlateWidget>("Back"); back.Area.Fill(); back.Style = new PlateStyle(Color.Hex(0x1A2740)) { FillBelow = Color.Hex(0x0B111D) };
        float y = 30;
        void Line(string text, TextStyle style, Color color, float height = 60) {
            var t = ground.Add<TextWidget>("t"); t.Area.SetFromTop(60, y, 1100, height); t.Text = text; t.Style = style; t.Color = color; y += height + 6; }
        Line("HERO 120 PAVLTY", new TextStyle(120) { Weight = 800, Width = 75 }, Color.White, 110);
        Line("PARK AT THE LATE TAVERN", new TextStyle(62) { Weight = 800, Width = 75 }, Color.White, 66);
        Line("继续 任务 自由驾驶 Mission 5 · 绕远的路 12/60", new TextStyle(44) { Weight = 800, Width = 75 }, Color.Hex(0xFFB422));
        Line("第 5 关 · 绕远的路 (normal)", new TextStyle(30), Color.White, 44);
        Line("\uFEE3\uFEAE\uFEA3\uFE92\uFE8E ← ↑ → ★ ☆ ﺮﻴﺴﻟﺍ", new TextStyle(44), Color.White);
        Line("Größe, Überholen, Привет, Ελλάδα, żółć", new TextStyle(36), Color.White);
        Line("+260  1:18.25  −40  +1,250  42 %", new TextStyle(44) { Weight = 800, Width = 75 }, Color.Hex(0x2FD07A));
        Line("Edge and shadow", new TextStyle(60) { Weight = 800, Width = 75, Edge = Color.Black, EdgeWidth = 3, Shadow = Color.Hex(0xFF0000, 0.8f), ShadowDrop = 8 }, Color.White, 70);
        var w = ground.Add<TextWidget>("w"); w.Area.SetFromTop(1250, 60, 500, 200); w.Wrap = true; w.Text = "Start to turn when your rear wheels are level with the other car. Press C to look at the gap from above, and take it slowly: there is no time limit."; w.VerticalAlign = VerticalAlign.Top;
        var f = ground.Add<PlateWidget>("f"); f.Area.SetFromTop(1250, 60, 500, 200); f.Style = new PlateStyle(Color.Clear) { Edge = Color.White };
        var d = ground.Add<TextWidget>("d"); d.Area.SetFromTop(1250, 300, 500, 70); d.Wrap = true; d.Overflow = TextOverflow.Dots; d.Text = w.Text; d.VerticalAlign = VerticalAlign.Top;
        var p = ground.Add<TextWidget>("p"); p.Area.SetFromTop(1250, 380, 300, 70); p.Text = "260 m to go"; p.Parts = [new(3, 2, Color.Hex(0xFFB422)), new(9, 2, Color.Hex(0xFF4B4B))]; p.Align = TextAlign.Right;
        var b = ground.Add<PlateWidget>("b"); b.Area.SetFromTop(1250, 480, 420, 96); b.Style = new PlateStyle(Color.Hex(0xFFC247)) { FillBelow = Color.Hex(0xFFA818), Radius = 12, Shadow = Color.Hex(0x03060C, 0.4f), ShadowDrop = 8, ShadowBlur = 26 };
        var bt = b.Area.Add<TextWidget>("bt"); bt.Area.Fill(); bt.Align = TextAlign.Centre; bt.Text = "NEXT MISSION"; bt.Style = new TextStyle(40) { Weight = 800, Width = 75, Spacing = 0.012f }; bt.Color = Color.Hex(0x0D1320);
        var ic = ground.Add<IconWidget>("i"); ic.Area.SetFromTop(1250, 620, 60, 60); ic.Icon = Outline.Parse("M7 16V10.5L9 8.5H15L17.5 11H19.5V17.5H17L15 19.5H10L7.5 17 M3.5 10.5V16.5 M3.5 13.5H7 M12 8.5V5 M9 5H15");
        var sp = ground.Add<Sampler>("s"); sp.Area.SetFromTop(1250, 700, 600, 300);
        game.Step();
        paper.Draw();
        paper.Save("gallery.png");
        Assert.Empty(game.Errors);
    }
    private sealed class Sampler : Widget
    {
        protected internal override void Paint(Painter p, Vector2 size)
        {
            p.Frame(new Rect(0, 0, size.X, size.Y), Color.White, 2, 10);
            p.Arc(new Vector2(100, 150), 80, -132, 264, Color.Hex(0x33456A), 14);
            p.Arc(new Vector2(100, 150), 80, -132, 100, Color.White, 14);
            p.Move(new Vector2(100, 150), -32); p.Line(Vector2.Zero, new Vector2(0, 60), Color.Hex(0xFFB422), 5); p.Back();
            p.Lines([new(220, 50), new(220, 150), new(300, 150), new(300, 250)], Color.Hex(0xFFB422, 0.5f), 16);
            p.Circle(new Vector2(400, 200), 40, Color.Hex(0xFF4B4B)); p.Arc(new Vector2(400, 80), 40, 0, 90, Color.Hex(0x2FD07A), 0);
            p.Gradient(new Rect(480, 40, 100, 220), new Vector2(480, 40), new Vector2(580, 260), Color.Hex(0x3DA5FF), Color.Clear);
            p.Shape(Outline.FromText("Ko", new TextStyle(60)), new Rect(460, 100, 100, 60), Color.White, 0);
        }
    }
}
