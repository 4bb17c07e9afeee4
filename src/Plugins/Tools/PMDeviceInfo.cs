using System.Globalization;

namespace PM;

/// <summary>What the computer is made of, for support and for whatever only runs on good ones.</summary>
public static class PMDeviceInfo
{
    private const int GoodCores = 4, GoodMemory = 1500, GoodGraphicsMemory = 200; // the last two in megabytes

    public static readonly Version Version = new(1, 3);

    public static PMDeviceInfoData GetDeviceInfoData() => data.Value;

    /// <summary>Graphics memory counts only where it is known.</summary>
    public static bool IsGoodDevice(bool showDescription)
    {
        var device = data.Value;
        string? lack = device.ProcessorCores < GoodCores ? $"{device.ProcessorCores} cores, good is: {GoodCores}"
            : device.SystemMemorySize < GoodMemory ? $"{device.SystemMemorySize} memory, good is: {GoodMemory}"
            : device.GraphicsMemorySize is > 0 and < GoodGraphicsMemory ? $"{device.GraphicsMemorySize} graphics memory, good is: {GoodGraphicsMemory}"
            : null;
        if (showDescription)
        {
            string name = $"{device.DeviceName}, {device.DeviceType}, {device.DeviceModel}";
            Report(lack == null ? $"This is a good device. {name}" : $"Weak device, has only {lack}. Device: {name}");
            if (lack == null)
                ShowDeviceShortInfo();
        }

        return lack == null;
    }

    /// <param name="allInOneDebug">One line of the log, in place of one for each fact.</param>
    public static void ShowDeviceInfo(bool allInOneDebug)
    {
        var device = data.Value;
        string[] parts =
        [
            $"Processor type: {device.ProcessorType}, cores: {device.ProcessorCores}",
            $"Graphics memory size: {device.GraphicsMemorySize}",
            $"Shadows support: {device.ShadowSupport}",
            $"System memory: {device.SystemMemorySize}",
            $"Screen width x height: {Display.Width} x {Display.Height}",
            $"Screen current resolution: {Display.ScreenWidth} x {Display.ScreenHeight}",
            $"Good device: {IsGoodDevice(showDescription: false)}"
        ];
        foreach (string part in allInOneDebug ? [string.Join('\n', parts)] : parts)
            Report(part);
    }

    public static void ShowDeviceShortInfo() =>
        Report($"Processor cores: {data.Value.ProcessorCores}. System memory: {data.Value.SystemMemorySize}");

    public static void ShowDeviceFullInfo() => Report(data.Value.ToString());

    /// <summary>Pixels, for what developers read on the screen.</summary>
    public static int GetFontSizeForGUI() => Math.Max(Display.Width, Display.Height) is var side && side < 770 ? 11 : side / 70;

    private static void Report(string text) => PMLogger.Log("PMDeviceInfo : " + text);

    private static readonly PerRun<PMDeviceInfoData> data = new(() => new());
}

/// <summary>Taken once for each run. Unknown numbers are 0.</summary>
public sealed record PMDeviceInfoData
{
    public int ProcessorFrequencyMHz { get; init; } = Device.ProcessorMegahertz;

    public int ProcessorCores { get; init; } = Device.Cores;

    public string ProcessorType { get; init; } = Device.ProcessorName;

    public int SystemMemorySize { get; init; } = Device.MemoryMegabytes;

    public string GraphicsDeviceName { get; init; } = Device.GraphicsName;

    public string GraphicsDeviceVendor { get; init; } = Device.GraphicsVendor;

    public string GraphicsDeviceType { get; init; } = Device.GraphicsVersion;

    public int GraphicsMemorySize { get; init; } = Device.GraphicsMemoryMegabytes;

    /// <summary>Whatever can draw the game can draw shadows.</summary>
    public bool ShadowSupport { get; init; } = true;

    /// <summary>Never the one that its owner has given it.</summary>
    public string DeviceName { get; init; } = Device.SystemName;

    public string DeviceType { get; init; } = "Desktop";

    public string DeviceModel { get; init; } = Device.Model;

    public string DeviceOS { get; init; } = Device.SystemTitle;

    public string DeviceOSFamily { get; init; } = Device.SystemName;

    /// <summary>Inches.</summary>
    public float ScreenDiagonal { get; init; } =
        PMUtils.RoundFloat(new Vector2(Display.ScreenWidth, Display.ScreenHeight).Length() / Math.Max(1, Display.DotsPerInch), 1);

    /// <summary>Without blanks, up to the first stroke.</summary>
    public string DeviceOSShort => PMStringUtils.RemoveWhitespaces(DeviceOS.Split('/')[0]);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"""
        [PMDeviceInfoData {PMDeviceInfo.Version}]
        Device name: {DeviceName}
        Device type: {DeviceType}
        Device model: {DeviceModel}
        Processor frequency: {ProcessorFrequencyMHz}
        Processor type: {ProcessorType}
        Processor cores: {ProcessorCores}
        System memory: {SystemMemorySize}
        Graphics memory: {GraphicsMemorySize}
        Graphics device name: {GraphicsDeviceName}
        Graphics device vendor: {GraphicsDeviceVendor}
        Graphics device type: {GraphicsDeviceType}
        Shadow support: {ShadowSupport}
        Device OS: {DeviceOS}
        Device OS short: {DeviceOSShort}
        Device OS family: {DeviceOSFamily}
        Screen width x height: {Display.Width} x {Display.Height}
        Screen current resolution: {Display.ScreenWidth} x {Display.ScreenHeight}
        Screen diagonal: {ScreenDiagonal}
        """);
}
