namespace FilteredLogger.Config;

/// <summary>
/// A rule for one namespace, class or method, named from the front: "Velmorin.UI" covers everything below it. The most exact
/// rule counts.
/// </summary>
public sealed record CategoryConfig(string Category, Severity LogTypeFilter = Severity.All, uint MinimumPriority = 0);
