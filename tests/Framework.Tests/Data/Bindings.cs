using Velmorin;
using Velmorin.Data;
using Velmorin.Data.Bindings;

namespace Kerbline.Framework.Tests.Data;

public sealed class Bindings
{
    [Fact]
    public void WidgetAndValueFollowEachOtherUntilTheWidgetGoes()
    {
        using var run = new FrameworkRun();
        var slider = new SceneObject("Slider").Add<Slider>();
        slider.Object.Add<FloatPropertyValueBinding>(binding => (binding.prefKey, binding.defaultValue) = ("volume", 0.5f));
        run.Host.Step();
        var volume = Core.Data.GetProperty("volume", 0f, "Local");
        Assert.Equal(0.5f, slider.Content);

        volume.Value = 0.75f;
        Assert.Equal(0.75f, slider.Content);
        slider.Move(0.25f);
        Assert.Equal(0.25f, volume.Value);

        World.DestroyNow(slider.Object);
        volume.Value = 1;
        Assert.Equal(0.25f, slider.Content);
    }

    [Fact]
    public void AValueOfAnotherTypeLeavesTheWidgetAlone()
    {
        using var run = new FrameworkRun();
        var laps = Core.Data.GetProperty("laps", 3, "Local");
        var slider = new SceneObject("Slider").Add<Slider>();
        slider.Content = 0.7f;
        slider.Object.Add<FloatPropertyValueBinding>(binding => binding.prefKey = "laps");
        run.Host.Step();
        slider.Move(0.25f);
        laps.Value = 4;
        Assert.Equal((0.25f, 4), (slider.Content, laps.Value));
        World.DestroyNow(slider.Object);
        Assert.Contains("already created with different type", Assert.Single(run.Errors).Text);
    }

    private sealed class Slider : Behaviour, IContentContainer<float>, IContentUpdateNotifier<float>
    {
        public float Content { get; set; }

        public event Action<float>? ValueChanged;

        public void Move(float value)
        {
            Content = value;
            ValueChanged?.Invoke(value);
        }
    }
}
