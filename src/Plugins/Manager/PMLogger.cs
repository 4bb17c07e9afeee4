namespace PM;

/// <summary>
/// Lines of the outside layer for its developers. Silent until the parameter PM_DEBUG_ON says "TRUE"; never put personal data in.
/// </summary>
public static class PMLogger
{
    public static bool DEBUG { get => isOn.Value; set => isOn.Value = value; }

    /// <summary>Messages below it are left out; warnings always come.</summary>
    public static PMLogLevel LogLevel { get => least.Value; set => least.Value = value; }

    public static void Log(string message, PMLogLevel level = PMLogLevel.NORMAL, EngineObject? context = null)
    {
        if (DEBUG && level >= LogLevel)
            Journal.Info($"LOG INFO : {NameOf(context)}{message}");
    }

    public static void LogWarning(string message, EngineObject? context = null)
    {
        if (DEBUG)
            Journal.Warning($"LOG WARN : {NameOf(context)}{message}");
    }

    /// <summary>Who has called this, and who called him.</summary>
    public static void LogStackTrace(string message)
    {
        if (DEBUG)
        {
            Journal.Info($"-----------START STACK TRACE :: {message}--------------");
            Journal.Info($"stack trace to string={Environment.StackTrace}");
            Journal.Info("-----------END STACK TRACE-------------------------------------------");
        }
    }

    private static string NameOf(EngineObject? context) => context.Alive() is { } known ? $"{known.GetType().FullName} : " : "";

    private static readonly PerRun<bool> isOn = new();
    private static readonly PerRun<PMLogLevel> least = new(() => PMLogLevel.NORMAL);
}

public enum PMLogLevel
{
    LOW = 0,
    NORMAL = 1,
    HIGH = 2,
    HIGHER = 3,
    HIGHEST = 4,
}
