namespace FilteredLogger.Config;

/// <summary>What a <see cref="Logger"/> lets through.</summary>
public interface ILoggerConfig
{
    /// <summary>Rules for single parts of the program; empty lets everything pass.</summary>
    IReadOnlyList<CategoryConfig> Categories { get; }

    IBuildFilterSettings CurrentBuildFilterSettings { get; }
}

public interface IBuildFilterSettings
{
    Severity TypeFilter { get; }

    /// <summary>Finds out from the call stack which part of the program writes. Only done when there are rules.</summary>
    bool AutogenerateCategories { get; }
}
