namespace VirovovIror.Scoring;

/// <summary>One case of a kind of deed: its points, and what the player reads at that moment.</summary>
/// <param name="Points">Below 0 for a fault. 1: whoever reports it hands in the points.</param>
/// <param name="Header">Text key, over the road; null: nothing is said there.</param>
/// <param name="Info">Text key of a second line.</param>
/// <param name="BesideSwitch">Text key for the sign beside the switch, where the kind has one; null: the sign speaks for itself.</param>
public readonly record struct Deed(float Points, string? Header = null, string? Info = null, string? BesideSwitch = null);
