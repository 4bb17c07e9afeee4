using VirovovIror.Cameras;

namespace Performance;

/// <summary>
/// Takes its object away on slow computers, or on single devices. Outside parameters for the feature may name others. A mirror only loses
/// its picture.
/// </summary>
public class DestroyOnSpecifiedDevices : Behaviour
{
    private DisabledFunctionalityParams? specifiedFunctionality;

    public PerformanceFunctionality functionalityType;

    /// <summary>The fastest that is too slow.</summary>
    public DevicePerformanceClass performanceClass;
    public iOSDeviceType[] devices = [];

    protected override void Started()
    {
        var device = DevicePerformance.Instance;
        Listen(() => device.PerformanceInitialized += Apply, () => device.PerformanceInitialized -= Apply);
        Listen(() => device.PerformanceClassChanged += Apply, () => device.PerformanceClassChanged -= Apply);
        if (device.IsInitialized)
            Apply();
    }

    private void Apply()
    {
        var device = DevicePerformance.Instance;
        var record = specifiedFunctionality ??= MakeRecord();
        if (functionalityType != PerformanceFunctionality.NONE && device.GetRemoteSettings(functionalityType) is { DevicesDefined: true } remote)
        {
            record.deviceParams = remote.deviceParams;
            if (remote.ClassDefined)
                (record.classParams, record.clearClassSettings) = (remote.classParams, remote.clearClassSettings);
        }

        bool isOff = device.ContainsCurrentDevice(record) || device.ClassSlowerEqual(record, performanceClass);
        if (functionalityType == PerformanceFunctionality.MIRRORS)
            Object.Get<EnableInCabView>()?.forceMirrorOff = isOff;

        if (isOff || functionalityType != PerformanceFunctionality.MIRRORS)
            SetActive(!isOff);
    }

    protected virtual void SetActive(bool on) => Object.Active = on;

    private DisabledFunctionalityParams MakeRecord() => new()
    {
        functionalityType = functionalityType,
        classParams = [new DisabledClassParam(performanceClass, null)],
        deviceParams = [.. devices.Select(type => new DisabledDeviceParam(type, null))]
    };
}
