namespace FilteredLogger;

/// <summary>How serious a line is; filters are sums of these.</summary>
[Flags]
public enum Severity
{
    None = 0,
    Info = 1,
    Warning = 2,
    Error = 4,
    All = 7,
}
