namespace Performance;

/// <summary>What a feature does on slower classes and on single devices. Written as text: "classes=Slow@distance:150;Medium|devices=iPad2".</summary>
public class DisabledFunctionalityParams
{
    private const StringSplitOptions withoutEmpty = StringSplitOptions.RemoveEmptyEntries;
    private const string titleClasses = "classes";
    private const string titleDevices = "devices";
    private const string clearKeyword = "clear";

    /// <summary>No device is treated in another way.</summary>
    public bool clearDeviceSettings;

    /// <summary>No class is treated in another way.</summary>
    public bool clearClassSettings;
    public DisabledDeviceParam[]? deviceParams;
    public DisabledClassParam[]? classParams;
    public PerformanceFunctionality functionalityType;

    public bool DevicesDefined => clearDeviceSettings || deviceParams is { Length: > 0 };

    public bool ClassDefined => clearClassSettings || classParams is { Length: > 0 };

    /// <summary>Whatever does not fit is left out. Null when nothing is left.</summary>
    public static DisabledFunctionalityParams? ParseFromString(string? text)
    {
        var record = new DisabledFunctionalityParams();
        string packed = string.Concat((text ?? "").Where(letter => !char.IsWhiteSpace(letter)));
        foreach (string section in packed.Split('|', withoutEmpty))
        {
            if (section.Split('=', withoutEmpty) is [var title, var entries])
                record.Read(title, entries);
        }

        return record.ClassDefined || record.DevicesDefined ? record : null;
    }

    public DisabledDeviceParam? GetParamsForCurrentDevice() =>
        Array.Find(deviceParams ?? [], entry => entry.deviceIdentifier == DevicePerformance.Instance.GetCurrentStringIdentifier());

    private void Read(string title, string entries)
    {
        bool clears = entries.Equals(clearKeyword, StringComparison.OrdinalIgnoreCase);
        var parts = clears ? [] : entries.Split(';', withoutEmpty).Select(entry => entry.Split('@', withoutEmpty)).Where(entry => entry.Length > 0);
        if (title == titleClasses)
        {
            clearClassSettings |= clears;
            classParams = clears ? classParams : [.. parts.Select(DisabledClassParam.Read).OfType<DisabledClassParam>()];
        }
        else if (title == titleDevices)
        {
            clearDeviceSettings |= clears;
            deviceParams = clears ? deviceParams : [.. parts.Select(DisabledDeviceParam.Read).OfType<DisabledDeviceParam>()];
        }
    }

    /// <summary>Null without any; those that are no pair of key and value are left out.</summary>
    internal static Dictionary<string, string>? ReadParameters(string[] entry)
    {
        if (entry.Length < 2)
            return null;

        var parameters = new Dictionary<string, string>();
        foreach (string parameter in entry.Skip(1))
        {
            if (parameter.Split(':', withoutEmpty) is [var key, var value])
                parameters[key] = value;
        }

        return parameters;
    }
}

/// <summary>From this class on, these values.</summary>
public class DisabledClassParam(DevicePerformanceClass performanceClass, Dictionary<string, string>? parameters)
{
    public DevicePerformanceClass performanceClass = performanceClass;
    public Dictionary<string, string>? parameters = parameters;

    internal static DisabledClassParam? Read(string[] entry) =>
        Enum.GetNames<DevicePerformanceClass>().Contains(entry[0])
            ? new(Enum.Parse<DevicePerformanceClass>(entry[0]), DisabledFunctionalityParams.ReadParameters(entry))
            : null;
}

/// <summary>On this device, these values.</summary>
public class DisabledDeviceParam(string deviceIdentifier, Dictionary<string, string>? parameters)
{
    /// <summary>Name of a known type, or a hardware model, which has a comma in it.</summary>
    public string deviceIdentifier = deviceIdentifier;
    public Dictionary<string, string>? parameters = parameters;

    public DisabledDeviceParam(iOSDeviceType type, Dictionary<string, string>? parameters) : this(type.ToString(), parameters) { }

    public string? GetParam(string name) => parameters?.GetValueOrDefault(name);

    internal static DisabledDeviceParam? Read(string[] entry) =>
        entry[0].Contains(',') || Enum.GetNames<iOSDeviceType>().Contains(entry[0])
            ? new(entry[0], DisabledFunctionalityParams.ReadParameters(entry))
            : null;
}
