namespace FilteredLogger.Output;

/// <summary>Writes lines to the engine's journal, text unchanged.</summary>
public sealed class ConsoleOutput : ILoggerOutput
{
    public void Log(object? message, uint priority, Severity severity, EngineObject? context = null)
    {
        string text = message?.ToString() ?? "null";
        switch (severity)
        {
            case Severity.Info:
                Journal.Info(text, context);
                break;
            case Severity.Warning:
                Journal.Warning(text, context);
                break;
            case Severity.Error:
                Journal.Error(text, context);
                break;
        }
    }
}
