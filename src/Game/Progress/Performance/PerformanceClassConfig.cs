namespace Performance;

/// <summary>Puts single devices into another class than their own. Written as text: "Slow=model,1;model,2|Medium=iPad2".</summary>
public class PerformanceClassConfig
{
    private const char recordSeparator = '|', classSeparator = '=', deviceSeparator = ';';

    public PerformanceClassRecord[] performanceClassDefinition = [];

    /// <summary>How this computer is named there: its model without blanks, a comma, and its processors.</summary>
    public static string ThisDevice => Pack($"{Device.Model},{Device.Cores}");

    /// <summary>Whatever does not fit is left out. Null when nothing is left.</summary>
    public static PerformanceClassConfig? ParseFromString(string? text)
    {
        PerformanceClassRecord[] records =
        [
            .. from record in Pack(text ?? "").Split(recordSeparator, StringSplitOptions.RemoveEmptyEntries)
               let parts = record.Split(classSeparator)
               where parts.Length >= 2 && Enum.GetNames<DevicePerformanceClass>().Contains(parts[0])
               let devices = parts[1].Split(deviceSeparator).Where(device => device.Contains(',') || Enum.GetNames<iOSDeviceType>().Contains(device)).ToArray()
               where devices.Length > 0
               select new PerformanceClassRecord { performanceClass = Enum.Parse<DevicePerformanceClass>(parts[0]), deviceTypes = devices }
        ];
        return records.Length == 0 ? null : new PerformanceClassConfig { performanceClassDefinition = records };
    }

    /// <summary>Null: the device keeps its own class.</summary>
    public DevicePerformanceClass? Find(string? device) =>
        Array.Find(performanceClassDefinition, record => record.deviceTypes.Contains(device))?.performanceClass;

    private static string Pack(string text) => string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));
}

public class PerformanceClassRecord
{
    public DevicePerformanceClass performanceClass;
    public string[] deviceTypes = [];
}
