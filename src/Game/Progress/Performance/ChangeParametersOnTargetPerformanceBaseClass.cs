namespace Performance;

/// <summary>
/// Base of components that set something according to the device: its entry for this very device, else the one for the class. Outside
/// parameters for the feature replace its own entries.
/// </summary>
public abstract class ChangeParametersOnTargetPerformanceBaseClass : Behaviour
{
    /// <summary>Own entries; made anew before each use.</summary>
    protected DisabledFunctionalityParams localParameters = new();
    protected PerformanceFunctionality functionality;

    protected override void Created()
    {
        DevicePerformance.Instance.PerformanceInitialized += HandlePerformanceClassChanged;
        DevicePerformance.Instance.PerformanceClassChanged += HandlePerformanceClassChanged;
        if (DevicePerformance.Instance.IsInitialized)
            ChangeParameters(functionality);
    }

    protected override void Destroyed()
    {
        DevicePerformance.Instance.PerformanceInitialized -= HandlePerformanceClassChanged;
        DevicePerformance.Instance.PerformanceClassChanged -= HandlePerformanceClassChanged;
    }

    protected virtual void HandlePerformanceClassChanged() => ChangeParameters(functionality);

    /// <summary>False when there is nothing in the values to apply.</summary>
    protected abstract bool SetParameters(IReadOnlyDictionary<string, string>? parameters);

    /// <summary>Fills <see cref="localParameters"/>.</summary>
    protected abstract void InitFunctionalityParams(PerformanceFunctionality ofFunctionality);

    private void ChangeParameters(PerformanceFunctionality changed)
    {
        InitFunctionalityParams(changed);
        var device = DevicePerformance.Instance;
        var remote = device.GetRemoteSettings(changed);
        var devices = remote is { DevicesDefined: true } ? remote : localParameters;
        if (devices.GetParamsForCurrentDevice() is { } ofDevice && SetParameters(ofDevice.parameters))
            return;

        var classes = remote is { ClassDefined: true } ? remote : localParameters;
        if (device.GetValueForCurrentClass(classes) is { } ofClass)
            SetParameters(ofClass.parameters);
    }
}
