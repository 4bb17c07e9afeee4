using Kerbline.Engine.Hosting;
using Performance;
using PM;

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

    [Fact]
    public void FeatureTakesTheEntryForTheDevice()
    {
        using var game = new HeadlessHost();
        Core.Plugins = new PM.CoreModule.QuietPlugins();
        PM.CoreModule.QuietPlugins.Parameters["TRAFFIC"] = "classes=Medium@cars:20;Slow@cars:5";
        var device = DevicePerformance.Instance;
        device.InitPerformance();

        Assert.Equal(DevicePerformanceClass.Fast, device.PerformanceClass);
        Assert.Equal("20", CarsAt(DevicePerformanceClass.Plus));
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
}
