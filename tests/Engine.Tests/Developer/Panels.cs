using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Kerbline.Engine.Tests;

public class Panels
{
    [Fact]
    public void PanelsAndMarksLieOverThePicture()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 640, Height = 360 }, pictures: true);
        new SceneObject("Eye").Add<Camera>(camera => (camera.Clearing, camera.Background) = (Clearing.Color, Color.Black));
        var panel = new EveryTool();
        DeveloperPanels.Add(panel);
        Assert.True(DeveloperPanels.AreAvailable);

        game.Step();
        Assert.Equal(0, panel.Frames);

        DeveloperPanels.Visible = DebugLines.Visible = panel.IsOpen = true;
        DebugLines.Box(new Bounds(new Vector3(0, 0, 5), Vector3.One), Quaternion.Identity, Color.White, seconds: 60);
        DebugLines.Ball(new Vector3(2, 0, 5), 0.7f, Color.White, seconds: 60);
        DebugLines.Arrow(new Vector3(-1, -1, -5), new Vector3(1, 1, 5), Color.White, seconds: 60);
        DebugLines.Text(new Vector3(0, 1, 5), "a box", Color.White, seconds: 60);
        game.Step(4);

        byte[] pixels = ReadWindow();
        Assert.True(pixels.Distinct().Count() > 20);
        Assert.Equal(4, panel.Frames);
        Assert.Contains("on purpose", Assert.Single(game.Errors).Text);
    }

    /// <summary>Screenshots leave developer tools out.</summary>
    private static unsafe byte[] ReadWindow()
    {
        var window = GameWindow.Current!;
        var pixels = new byte[window.PixelWidth * window.PixelHeight * 4];
        fixed (byte* start = pixels)
        {
            window.Gl.ReadPixels(0, 0, (uint)window.PixelWidth, (uint)window.PixelHeight,
                PixelFormat.Rgba, PixelType.UnsignedByte, start);
        }

        return pixels;
    }

    private sealed class EveryTool() : DeveloperPanel("Every tool")
    {
        private bool on = true;
        private float share = 0.5f;
        private int number = 3, chosen = 1;
        private string text = "text";

        public int Frames { get; private set; }

        protected internal override void Draw(PanelTools tools)
        {
            Frames++;
            tools.Text("Warning", Color.Hex(0xFFB422));
            tools.Button("Go", new Vector2(60, 20));
            tools.SameLine();
            tools.Toggle("Lights", ref on);
            tools.Slider("Share", ref share, 0, 1);
            tools.Number("Number", ref number);
            tools.Field("Name", ref text);
            tools.Choice("Choice", ref chosen, ["one", "two"]);
            tools.Plot("Plot", [1, 3, 2, 5], 0, 5);
            tools.Picture(Picture.FromPixels(1, 1, [255, 0, 0, 255]), new Vector2(20, 20));
            tools.Style(Color.White, Color.Hex(0xFF4B4B), 20);
            tools.Button("Big");
            tools.End();
            tools.Scroll("Part", new Vector2(100, 40));
            if (Frames == 2)
                throw new InvalidOperationException("on purpose");

            tools.End();
        }
    }
}
