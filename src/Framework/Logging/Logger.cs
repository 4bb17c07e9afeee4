using System.Diagnostics;
using FilteredLogger.Config;
using FilteredLogger.Output;

namespace FilteredLogger;

/// <summary>
/// Decides by severity, and where there are rules by the calling code and by priority, whether a line is written. Usable from any
/// thread.
/// </summary>
public sealed class Logger(ILoggerOutput loggerOutput, ILoggerConfig loggerConfig)
{
    private readonly ILoggerOutput loggerOutput = loggerOutput;
    private readonly IReadOnlyList<CategoryConfig> sortedCategories =
        [.. loggerConfig.Categories.OrderByDescending(rule => rule.Category.Length)];

    public ILoggerConfig Config { get; } = loggerConfig;

    public void Log(object? message, uint priority, Severity severity, EngineObject? context = null)
    {
        if (CanDisplayLog(priority, severity))
            loggerOutput.Log(message, priority, severity, context);
    }

    /// <summary>The text is only put together when it is written. One that does not fit its values is written as it is.</summary>
    public void LogFormat(string format, object?[] args, uint priority, Severity severity, EngineObject? context = null)
    {
        if (CanDisplayLog(priority, severity))
            loggerOutput.Log(Format(format, args), priority, severity, context);
    }

    private bool CanDisplayLog(uint priority, Severity severity)
    {
        if ((Config.CurrentBuildFilterSettings.TypeFilter & severity) == 0)
            return false;

        if (sortedCategories.Count == 0 || !Config.CurrentBuildFilterSettings.AutogenerateCategories)
            return true;

        string caller = CallingCode();
        var rule = sortedCategories.FirstOrDefault(rule => Covers(rule.Category, caller));
        return rule == null || (rule.LogTypeFilter & severity) != 0 && priority >= rule.MinimumPriority;
    }

    private static bool Covers(string category, string caller) =>
        caller == category || caller.StartsWith(category + ".", StringComparison.Ordinal);

    /// <summary>Namespace, class and method of the first caller that is not the log itself.</summary>
    private static string CallingCode()
    {
        foreach (var frame in new StackTrace().GetFrames())
        {
            var method = frame.GetMethod();
            if (method?.DeclaringType is not { } type || type == typeof(Logger) || type == typeof(global::Log))
                continue;

            string name = type.Name.Split('`')[0];
            return type.Namespace == null ? $"{name}.{method.Name}" : $"{type.Namespace}.{name}.{method.Name}";
        }

        return "";
    }

    private static string Format(string format, object?[] args)
    {
        try
        {
            return string.Format(format, args);
        }
        catch (FormatException)
        {
            return $"{format} ({string.Join(", ", args)})";
        }
    }
}
