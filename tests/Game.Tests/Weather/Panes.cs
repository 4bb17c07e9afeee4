using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Weather;

namespace Kerbline.Game.Tests.Weather;

public sealed class Panes : IDisposable
{
    private readonly HeadlessHost game = new();
    private readonly Material glass = new(Shading.SeeThrough);

    public void Dispose() => game.Dispose();

    [Fact]
    public void FrostGrowsAndMelts()
    {
        var pane = Put<FreezingWindow>();
        game.Step();
        Assert.Equal((0.8f, 1.7f), (glass.GetFloat("_AlphaMul"), glass.GetFloat("_NoiseClamp")), new Near(0.01f));
        (float least, float most) = (9, 0);
        for (int i = 0; i < 200; i++)
        {
            game.StepSeconds(0.1f);
            (least, most) = (Math.Min(least, glass.GetFloat("_AlphaMul")), Math.Max(most, glass.GetFloat("_AlphaMul")));
        }

        Assert.Equal((pane.minValue, pane.maxValue), (least, most), new Near(0.02f));
    }

    [Fact]
    public void RainSlidesOnAPictureOfItsOwn()
    {
        var rain = Put<RainGarage>();
        (rain.RainDirection, rain.RainScale, rain.RainSpeed) = (new Vector2(0, -1), new Vector2(2, 1), 0.5f);
        game.Step();
        var look = rain.Object.Get<Model>()!.Material!;
        float before = look.PictureOffset.Y;
        game.StepSeconds(0.5f);
        Assert.Equal(0.25f, Math.Abs(look.PictureOffset.Y - before), 0.01f);
        Assert.Equal((new Vector2(2, 1), Vector2.One, Vector2.Zero), (look.PictureScale, glass.PictureScale, glass.PictureOffset));
    }

    private T Put<T>() where T : Component, new()
    {
        var pane = new SceneObject("Pane");
        pane.Add<Model>().Material = glass;
        return pane.Add<T>();
    }

    private sealed class Near(float by) : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) x, (float, float) y) => Math.Abs(x.Item1 - y.Item1) <= by && Math.Abs(x.Item2 - y.Item2) <= by;

        public int GetHashCode((float, float) pair) => 0;
    }
}
