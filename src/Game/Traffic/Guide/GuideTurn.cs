namespace VirovovIror.Traffic;

/// <summary>What the driver does at a junction of his way, or where he leaves the road.</summary>
/// <param name="Way">Metres from the start of the line to where the junction begins; for the end those beyond the road, too.</param>
/// <param name="Direction"><see cref="Direction.None"/>: the way ends here.</param>
/// <param name="Street">Text key of the street or car park into which he drives; empty when it has no name.</param>
/// <param name="LeavesRoad">Into a car park or yard: nobody asks for a signal there.</param>
public readonly record struct GuideTurn(float Way, Direction Direction, string Street = "", bool LeavesRoad = false);
