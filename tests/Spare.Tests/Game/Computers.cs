using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Performance;
using static Performance.DevicePerformanceClass;

namespace Kerbline.Spare.Tests.Game;

public class Computers
{
    [Theory]
    [InlineData(Medium, "only slow, paper", PictureEffects.None)]
    [InlineData(Fast, "glow, moves", PictureEffects.DepthOfField)]
    [InlineData(Plus, "moves", PictureEffects.DepthOfField)]
    public void ShowWhatTheyCanAfford(DevicePerformanceClass power, string shown, PictureEffects effects)
    {
        using var run = new FrameworkRun();
        var device = DevicePerformance.Instance;
        device.InitPerformance();
        device.SetPerformanceClass(power);

        var slow = new SceneObject("only slow").Add<SetActiveBasedOnDevicePerformance>(rule => (rule.performance, rule.SetTo) = (Medium, true)).Object;
        var paper = new Material(Shading.Solid);
        var model = new SceneObject("model").Add<Model>();
        model.Object.Add<ChangeMaterialBasedOnDevicePerformance>(rule => (rule.performance, rule.SetTo) = (Medium, paper));
        var glow = new SceneObject("glow").Add<Model>(part => part.Enabled = false);
        glow.Object.Add<TurnOnComponentsFast>(rule => rule.imageEffects.Add(glow));
        var moving = new SceneObject("moves").Add<DestroyAnimOnSpecifiedDevices>(rule => rule.performanceClass = Medium).Object;
        var eye = new SceneObject("eye").Add<Camera>(camera => camera.Effects = PictureEffects.DepthOfField | PictureEffects.Bloom);
        eye.Object.Add<DestroyDoFOnDevicePerformanceOrSlower>();
        eye.Object.Add<DisableImageEffects>();
        run.Host.Step(2);

        var seen = new[] { (slow.Active, "only slow"), (model.Material == paper, "paper"), (glow.Enabled, "glow"), (moving.Active, "moves") };
        Assert.Equal(shown, string.Join(", ", seen.Where(one => one.Item1).Select(one => one.Item2)));
        Assert.Equal(effects, eye.Effects);
    }
}
