using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using Velmorin.UI.Config;

namespace Kerbline.Framework.Tests.UI;

public sealed class CanvasTests
{
    private const string twoKinds = "{'UI':{'useCanvasHierarchy':'true','alternativeCanvases':[{'name':'small'}]}}";

    [Fact]
    public void WindowsOfTwoKindsShareAsFewCanvasesAsTheirOrderAllows()
    {
        using var run = new WindowRun(twoKinds);
        var lower = Show("Lower", 0);
        var upper = Show("Upper", 4);
        Assert.Equal(lower.Canvas, upper.Canvas);
        Assert.Equal(0, lower.Canvas!.Order);

        var between = Show("Between", 2, "small");
        Assert.Equal([0, 10, 20], Orders(lower, between, upper));
        var lowest = Show("Lowest", -1, "small");
        Assert.Equal([0, 10, 20, 30], Orders(lowest, lower, between, upper));
        between.HideWithoutTransition();
        lowest.HideWithoutTransition();
        Assert.Equal(lower.Canvas, upper.Canvas);
        Assert.True(lower.Transform.ChildIndex < upper.Transform.ChildIndex);

        var lost = Show("Lost", 5, "unknown");
        Assert.Equal(upper.Canvas, lost.Canvas);

        HudWindow Show(string key, int offset, string canvas = "")
        {
            var window = run.Add<HudWindow>(key, made => (made.renderOffset, made.alternativeCanvas) = (offset, canvas));
            window.ShowWithoutTransition();
            return window;
        }

        static IEnumerable<int> Orders(params Window[] windows) => windows.Select(window => window.Canvas!.Order);
    }

    [Fact]
    public void WindowsOfTwoKindsLieInTheirOrder()
    {
        using var run = new WindowRun(twoKinds);
        var windows = new List<HudWindow>();
        foreach (int offset in (ReadOnlySpan<int>)[5, 8, 0, 1, 9, 4])
        {
            windows.Add(run.Add<HudWindow>($"{offset}", made => (made.renderOffset, made.alternativeCanvas) = (offset, offset % 4 == 1 ? "small" : "")));
            windows[^1].ShowWithoutTransition();
            Check();
        }

        foreach (var window in windows)
        {
            window.renderOffset = 20 - window.renderOffset;
            run.Hierarchy.UpdateRenderQueue(window);
            Check();
        }

        World.DestroyNow(windows[3].Object);
        windows.RemoveAt(3);
        windows[0].renderOffset = 21;
        run.Hierarchy.UpdateRenderQueue(windows[0]);
        Check();

        void Check() => Assert.Equal(
            windows.OrderBy(window => window.renderOffset), windows.OrderBy(window => (window.Canvas!.Order, window.Transform.ChildIndex)));
    }

    [Theory]
    [InlineData(1920, 1080, 0, 1920)]
    [InlineData(2340, 1080, 210, 1920)]
    [InlineData(1170, 540, 210, 1920)] // the same shape with half the pixels
    public void LongScreensKeepTheirEdgesFree(int width, int height, float edge, float room)
    {
        using var game = new HeadlessHost(new HostOptions { Width = width, Height = height });
        var frame = CanvasUtility.CreateCanvasFromConfig(
            new SceneObject("Root"), new CanvasConfig { name = "main" }, new UIConfig());
        game.Step();
        Assert.Equal(edge > 0, frame.IsShrank);
        Assert.Equal(edge, frame.WindowsRoot.LowerOffset.X, 0.1f);
        Assert.Equal(room, frame.WindowsRoot.Size.X, 0.1f);
        Assert.Equal(1080, frame.WindowsRoot.Size.Y, 0.1f);
    }
}
