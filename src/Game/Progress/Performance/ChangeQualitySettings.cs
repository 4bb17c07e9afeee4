using Kerbline.Engine.Drawing;
using VirovovIror;

namespace Performance;

/// <summary>
/// Ties the picture's quality levels to the classes of devices, and brings back the one that the player chose. The physics step is
/// the same at every level: vehicles are tuned for it.
/// </summary>
public class ChangeQualitySettings : ChangeParametersOnTargetPerformanceBaseClass
{
    private const string qualityParamName = "quality";

    /// <summary>Ends the name of a level's thrifty twin, where there is one.</summary>
    private const string lowSuffix = "Low";
    private const int littleMemory = 1200;

    public QualityClassChange[] qualityClass = [];
    public QualityDeviceChange[] qualityDevices = [];

    /// <summary>The table of the game; empty before the start.</summary>
    public static IReadOnlyList<QualityClassChange> QualityClass => table.Value;

    public static bool isLowMemoryDevice => Device.MemoryMegabytes is > 0 and < littleMemory;

    public static string GetCurrentQualityName() => Quality.Current.Name;

    protected override void Created()
    {
        table.Value = qualityClass;
        functionality = PerformanceFunctionality.QUALITY_SETTINGS;
        DevicePerformance.Instance.PerformanceInitialized += TakeChoice;
        ApplicationInitialization.Refresh += HandlePerformanceClassChanged;
        TakeChoice();
        base.Created();
    }

    protected override void Destroyed()
    {
        DevicePerformance.Instance.PerformanceInitialized -= TakeChoice;
        ApplicationInitialization.Refresh -= HandlePerformanceClassChanged;
        base.Destroyed();
    }

    protected override void InitFunctionalityParams(PerformanceFunctionality ofFunctionality) => localParameters = new()
    {
        functionalityType = PerformanceFunctionality.QUALITY_SETTINGS,
        classParams = [.. qualityClass.Select(row => new DisabledClassParam(row.devicePerformance, Named(row.qualitySettingName)))],
        deviceParams = [.. qualityDevices.Select(row => new DisabledDeviceParam(row.deviceType, Named(row.qualitySettingName)))]
    };

    protected override bool SetParameters(IReadOnlyDictionary<string, string>? parameters)
    {
        if (parameters?.GetValueOrDefault(qualityParamName) is not { } name)
            return false;

        int level = isLowMemoryDevice ? Find(name + lowSuffix) : -1;
        if (level < 0)
            level = Find(name);

        if (level >= 0)
            Quality.Level = level;

        return true;
    }

    /// <summary>What the player chose counts more than what the device could do.</summary>
    private void TakeChoice()
    {
        if (Array.Find(qualityClass, row => row.qualitySettingName == PropertyKeys.Quality.Value) is { } chosen)
            DevicePerformance.Instance.SetPerformanceClass(chosen.devicePerformance);
    }

    private static Dictionary<string, string> Named(string quality) => new() { [qualityParamName] = quality };

    private static int Find(string name) => Quality.Levels.Select(level => level.Name).ToList().IndexOf(name);

    private static readonly PerRun<IReadOnlyList<QualityClassChange>> table = new(() => []);
}

public class QualityClassChange
{
    public DevicePerformanceClass devicePerformance;

    /// <summary>A <see cref="QualityLevel"/>.</summary>
    public string qualitySettingName = "";
}

public class QualityDeviceChange
{
    public iOSDeviceType deviceType;
    public string qualitySettingName = "";
}
