namespace VirovovIror.Scoring;

/// <summary>What a fault or a good deed is worth, in which sum the end screen shows it, and what the player reads about it.</summary>
/// <param name="Points">Of one plain case.</param>
/// <param name="Sum">Where the end screen counts it.</param>
/// <param name="Header">Text key; null: a sign beside the switch in the car tells it, or nothing does.</param>
/// <param name="Info">Text key of a second line.</param>
internal readonly record struct Deed(float Points, DeedSum Sum = DeedSum.None, string? Header = null, string? Info = null);

internal enum DeedSum
{
    None,
    CarHandling,
    RoadRules
}
