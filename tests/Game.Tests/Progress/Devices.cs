using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Game.Tests.Levels;
using Performance;
using PM;
using VirovovIror;

namespace Kerbline.Game.Tests.Progress;

public sealed class Devices
{
    [Theory]
    [InlineData("classes=Slow@distance:150;Medium@distance:300|devices=iPhone5@distance:100", "Slow distance=150,Medium distance=300", "iPhone5")]
    [InlineData("classes = clear | devices = iPhone4 ; iPhone10,3", "clear", "iPhone4,iPhone10,3")]
    [InlineData("classes=Medium_slow;Fast@a:b:c;;=|Classes=Slow|devices=toaster", "Fast ", "")]
    [InlineData("classes=Medium_slow|nonsense", null, null)]
    [InlineData("", null, null)]
    public void RecordsAreReadAsFarAsTheyMakeSense(string text, string? classes, string? devices)
    {
        var record = DisabledFunctionalityParams.ParseFromString(text);
        var entries = record?.classParams?.Select(entry =>
            $"{entry.performanceClass} {string.Join(' ', entry.parameters!.Select(value => $"{value.Key}={value.Value}"))}");
        Assert.Equal(classes, record is { clearClassSettings: true } ? "clear" : entries == null ? null : string.Join(',', entries));
        Assert.Equal(devices, record == null ? null : string.Join(',', record.deviceParams?.Select(entry => entry.deviceIdentifier) ?? []));
    }

    /// <summary>Each class counts from the whole flock, however often it changes.</summary>
    [Fact]
    public void SlowComputersHaveNoBirds()
    {
        using var game = new HeadlessHost();
        Core.Plugins = new PM.CoreModule.QuietPlugins();
        var device = DevicePerformance.Instance;
        device.InitPerformance();
        new SceneObject("Extras").Add<PerformanceHelper>(extras => extras.Medium_Fast_ = new(0.5f, 2));
        var birds = new SceneObject("Birds").Add<Flock>();
        birds.Object.Add<BirdFlocksPerformanceHelper>();
        game.Step();
        foreach (var (power, count) in new[]
            { (DevicePerformanceClass.Medium_Fast, 4), (DevicePerformanceClass.Medium, 0), (DevicePerformanceClass.Slow, 0), (DevicePerformanceClass.Fast, 7) })
        {
            device.SetPerformanceClass(power);
            Assert.Equal((power, count), (power, birds.Object.Active ? birds._childAmount : 0));
        }
    }

    [Fact]
    public void FeatureTakesTheEntryForTheDevice()
    {
        using var game = new HeadlessHost();
        Core.Plugins = new PM.CoreModule.QuietPlugins();
        PM.CoreModule.QuietPlugins.Parameters["TRAFFIC"] = "classes=Medium@cars:20;Slow@cars:5";
        var device = DevicePerformance.Instance;
        device.InitPerformance();

        Assert.Equal(DevicePerformanceClass.Fast, device.PerformanceClass);
        Assert.Null(CarsAt(DevicePerformanceClass.Medium_Fast)); // both are for slower ones
        Assert.Equal("20", CarsAt(DevicePerformanceClass.Medium_Slow));
        Assert.Equal("5", CarsAt(DevicePerformanceClass.Slow));
        Assert.True(device.ClassSlowerEqual(PerformanceFunctionality.TRAFFIC, DevicePerformanceClass.None));
        Assert.False(device.ClassSlowerEqual(PerformanceFunctionality.SKYBOX, DevicePerformanceClass.None));

        string? CarsAt(DevicePerformanceClass performanceClass)
        {
            device.SetPerformanceClass(performanceClass);
            return device.GetValueForCurrentClass(PerformanceFunctionality.TRAFFIC)?.parameters?["cars"];
        }
    }

    /// <summary>Parameters arrive a moment after each start.</summary>
    [Theory]
    [InlineData(null, DevicePerformanceClass.Slow)]
    [InlineData("High", DevicePerformanceClass.Fast)]
    public void WhoeverHasChosenAQualityKeepsIt(string? chosen, DevicePerformanceClass expected)
    {
        using var run = new LevelRun();
        DevicePerformance.Instance.InitPerformance();
        PropertyKeys.Quality.Value = chosen;
        new SceneObject("Page of settings").Add<QualityPropertyValueBinding>(); // a look at it is no choice
        run.Host.Step();
        PM.CoreModule.QuietPlugins.Parameters["PERFORMANCE_CLASS_REDEFINE"] = "Slow=" + PerformanceClassConfig.ThisDevice;
        DevicePerformance.Instance.ReadSettings();
        Assert.Equal(expected, DevicePerformance.Instance.PerformanceClass);
    }

    [Fact]
    public void CamerasSeeAsFarAndAsWellAsTheyAreTold()
    {
        using var run = new LevelRun();
        PM.CoreModule.QuietPlugins.Parameters["CAMERA_SETTINGS"] = "classes=Medium@camEffectsName:Slow@distance:300;Fast@distance:900";
        Quality.Levels = [new("Low") { Effects = PictureEffects.SmoothEdges }, new("High")];
        var device = DevicePerformance.Instance;
        device.InitPerformance();
        new SceneObject("Quality").Add<ChangeQualitySettings>(settings =>
            settings.qualityClass = [new() { devicePerformance = DevicePerformanceClass.Slow, qualitySettingName = "Low" }]);
        var eye = new SceneObject("Eye").Add<Camera>(camera => camera.Effects = PictureEffects.SmoothEdges | PictureEffects.Bloom);
        eye.Object.Add<ChangeCameraParamsOnTargetPerformance>();
        eye.Object.Add<ChangeEffectsTargetPerformance>();
        Assert.Equal((900, PictureEffects.SmoothEdges | PictureEffects.Bloom), (eye.Far, eye.Effects));
        device.SetPerformanceClass(DevicePerformanceClass.Medium);
        Assert.Equal((300, PictureEffects.SmoothEdges), (eye.Far, eye.Effects));
        device.SetPerformanceClass(DevicePerformanceClass.Fast);
        Assert.Equal((900, PictureEffects.SmoothEdges | PictureEffects.Bloom), (eye.Far, eye.Effects));
    }

    [Fact]
    public void SurfacesAreDrawnInTheWayOfTheirClass()
    {
        using var game = new HeadlessHost();
        Core.Plugins = new PM.CoreModule.QuietPlugins();
        var device = DevicePerformance.Instance;
        device.InitPerformance();
        var glass = new Material(Shading.SeeThrough);
        var window = new SceneObject("Window").Add<Model>(window => window.Materials = [glass]);
        new SceneObject("Quality").Add<Android.ChangeShadersOnTargetPerformance>(quality => quality.shaderQualityChange =
        [
            new() { baseShader = Shading.SeeThrough, shaderQualityPair = [new(DevicePerformanceClass.Slow, Shading.Flat)] },
            new() { baseShader = Shading.Facade, shaderQualityPair = [new(DevicePerformanceClass.Slow, Shading.Solid)] },
        ]);
        foreach (var (power, shading) in new[]
            { (DevicePerformanceClass.Slow, Shading.Flat), (DevicePerformanceClass.Medium, Shading.SeeThrough), (DevicePerformanceClass.Slow, Shading.Flat) })
        {
            device.SetPerformanceClass(power);
            Assert.Equal(shading, glass.Shading);
        }

        // Another one may be built with it later.
        window.Materials = [];
        device.SetPerformanceClass(DevicePerformanceClass.Medium);
        Assert.Equal(Shading.SeeThrough, glass.Shading);
        window.Materials = [glass];
        device.SetPerformanceClass(DevicePerformanceClass.Slow);

        // A service speaks up after the start. It counts from the next scene on.
        PM.CoreModule.QuietPlugins.Parameters["QUALITY_SETTINGS"] = "classes=Slow@SeeThrough:Solid";
        device.ReadSettings();
        Scenes.Register("town", _ => []);
        Scenes.LoadNow("town");
        Assert.Equal(Shading.Solid, glass.Shading);
    }

    private sealed class Flock : Behaviour, IBirdFlock
    {
        public int _childAmount { get; set; } = 7;

        public int _updateDivisor { get; set; }
    }
}
