namespace FilteredLogger.Config;

/// <summary>Lets every line pass.</summary>
public sealed class DefaultConfig : ILoggerConfig
{
    public IReadOnlyList<CategoryConfig> Categories => [];

    public IBuildFilterSettings CurrentBuildFilterSettings { get; } = new DefaultBuildFilterSettings();
}

public sealed class DefaultBuildFilterSettings : IBuildFilterSettings
{
    public Severity TypeFilter => Severity.All;

    public bool AutogenerateCategories => true;
}
