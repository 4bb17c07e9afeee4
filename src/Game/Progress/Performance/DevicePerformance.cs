using PluginAgents;
using Velmorin.Hosting;

namespace Performance;

/// <summary>
/// How much detail this computer can afford. Asked by everything that scales itself. Outside parameters, named after a feature, may
/// move the class at which it changes, give it other values, or switch it off on some devices.
/// </summary>
public class DevicePerformance
{
    private readonly Dictionary<PerformanceFunctionality, DisabledFunctionalityParams> remotePerformanceSettings = [];

    public static DevicePerformance Instance => instance.Value;

    public bool IsInitialized { get; private set; }

    public DevicePerformanceClass PerformanceClass { get; private set; }

    public iOSDeviceType DeviceType { get; private set; }

    /// <summary>Names this device where its type does not.</summary>
    public string? DeviceIndentifier { get; private set; }

    /// <summary>Called once at start, before any level.</summary>
    public void InitPerformance()
    {
        DeviceIndentifier = PerformanceClassConfig.ThisDevice;
        PerformanceClass = Device.HasGraphicsCard ? DevicePerformanceClass.Fast : DevicePerformanceClass.Medium_Fast;
        ReadSettings();
        IsInitialized = true;
        EachHandler.Call(PerformanceInitialized);
    }

    /// <summary>Outside parameters are new: what scales itself follows with the next level.</summary>
    public void ReadSettings()
    {
        remotePerformanceSettings.Clear();
        foreach (var functionality in Enum.GetValues<PerformanceFunctionality>())
        {
            if (DisabledFunctionalityParams.ParseFromString(PluginManagerUtil.GetRemoteParameter(functionality.ToString())) is not { } record)
                continue;

            record.functionalityType = functionality;
            remotePerformanceSettings[functionality] = record;
        }

        string? classes = PluginManagerUtil.GetRemoteParameter(RemoteParamName.PERFORMANCE_CLASS_REDEFINE);
        if (PerformanceClassConfig.ParseFromString(classes)?.Find(DeviceIndentifier) is { } wanted && PropertyKeys.Quality.Value == null)
            SetPerformanceClass(wanted); // else the player has chosen
    }

    public void SetPerformanceClass(DevicePerformanceClass performanceClass)
    {
        if (PerformanceClass == performanceClass)
            return;

        PerformanceClass = performanceClass;
        Log.InfoFormat("-----> Device Performace changed to: {0}", performanceClass);
        EachHandler.Call(PerformanceClassChanged);
    }

    /// <summary>True when this device is as slow as the given class, or slower.</summary>
    public bool ClassSlowerEqual(DevicePerformanceClass performanceClass) => PerformanceClass <= performanceClass;

    /// <summary>The same with the threshold that the record may set.</summary>
    public bool ClassSlowerEqual(DisabledFunctionalityParams? record, DevicePerformanceClass defaultClass)
    {
        bool isOwned = record is { functionalityType: not PerformanceFunctionality.NONE };
        return ClassSlowerEqual(isOwned ? GetDefaultFunctionalityClass(record, defaultClass) : defaultClass);
    }

    /// <summary>The same with the threshold that outside configuration may set for a feature.</summary>
    public bool ClassSlowerEqual(PerformanceFunctionality functionality, DevicePerformanceClass defaultClass) =>
        ClassSlowerEqual(GetRemoteSettings(functionality), defaultClass);

    /// <summary>Null when nothing was configured for the feature.</summary>
    public DisabledFunctionalityParams? GetRemoteSettings(PerformanceFunctionality functionality) =>
        remotePerformanceSettings.GetValueOrDefault(functionality);

    /// <summary>A record that clears all classes gives None: the feature is too heavy for nobody.</summary>
    public DevicePerformanceClass GetDefaultFunctionalityClass(DisabledFunctionalityParams? record, DevicePerformanceClass defaultClass)
    {
        if (record is { classParams: [var first, ..] })
            return first.performanceClass;

        return record is { clearClassSettings: true } ? DevicePerformanceClass.None : defaultClass;
    }

    public DevicePerformanceClass GetDefaultFunctionalityClass(PerformanceFunctionality functionality, DevicePerformanceClass defaultClass) =>
        GetDefaultFunctionalityClass(GetRemoteSettings(functionality), defaultClass);

    /// <summary>The slowest entry that is not below this device. Null when all are.</summary>
    public DisabledClassParam? GetValueForCurrentClass(DisabledFunctionalityParams? record)
    {
        if (record?.classParams is not { Length: > 0 } entries)
            return null;

        Array.Sort(entries, (one, other) => one.performanceClass.CompareTo(other.performanceClass));
        return Array.Find(entries, entry => entry.performanceClass >= PerformanceClass);
    }

    public DisabledClassParam? GetValueForCurrentClass(PerformanceFunctionality functionality) =>
        GetValueForCurrentClass(GetRemoteSettings(functionality));

    public bool ContainsCurrentDevice(DisabledFunctionalityParams? record) => record?.GetParamsForCurrentDevice() != null;

    public bool IsFunctionalityDisabledOnDevice(PerformanceFunctionality functionality) =>
        ContainsCurrentDevice(GetRemoteSettings(functionality));

    public string? GetCurrentStringIdentifier() =>
        DeviceType == iOSDeviceType.Undefined ? DeviceIndentifier : DeviceType.ToString();

    public event Action? PerformanceInitialized;

    public event Action? PerformanceClassChanged;

    private static readonly PerRun<DevicePerformance> instance = new(() => new());
}

/// <summary>From slow to fast; compared as numbers.</summary>
public enum DevicePerformanceClass
{
    None = -1,
    Slow = 0,
    Medium_Slow = 1,
    Medium = 2,
    Medium_Fast = 3,
    Fast = 4,

    /// <summary>Only by the player's choice.</summary>
    Plus = 5,
}

public enum PerformanceFunctionality
{
    NONE = 0,
    MIRRORS = 1,
    LIGHTMAPS = 2,
    EVERYPLAY = 3,
    CAMERA_SETTINGS = 4,
    QUALITY_SETTINGS = 5,
    SKYBOX = 6,
    TRAFFIC = 7,
    LIGHTING = 8,
    VIDEO_ADS = 9,
}
