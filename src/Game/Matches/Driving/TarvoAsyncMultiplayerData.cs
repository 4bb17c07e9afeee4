namespace PluginAgents.TarvoAsyncMultiplayer;

/// <summary>Missions that are never chosen at random.</summary>
public static class TarvoAsyncMultiplayerData
{
    /// <summary>Names of packs.</summary>
    public static IReadOnlyList<string> ignoredLevelGroups { get; } = [];

    public static IReadOnlyList<IgnoredLevel> ignoredLevels { get; } = [];
}

/// <param name="levelGroup">Pack.</param>
/// <param name="levelName">Mission.</param>
public sealed record IgnoredLevel(string levelGroup, string levelName);
