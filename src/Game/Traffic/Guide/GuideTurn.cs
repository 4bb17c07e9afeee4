namespace VirovovIror.Traffic;

/// <summary>What the driver does at a junction of his way.</summary>
/// <param name="Way">Metres from the start of the line to where the junction begins.</param>
/// <param name="Direction"><see cref="Direction.None"/>: the way ends here.</param>
/// <param name="Street">Text key of the street into which he drives; empty when it has no name.</param>
public readonly record struct GuideTurn(float Way, Direction Direction, string Street = "");
