namespace FilteredLogger.Output;

/// <summary>Where lines go that the filter let through.</summary>
public interface ILoggerOutput
{
    /// <param name="context">The object the line is about.</param>
    void Log(object? message, uint priority, Severity severity, EngineObject? context = null);
}
