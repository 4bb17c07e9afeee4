namespace VirovovIror.Traffic;

/// <summary>Where the way leaves the road at its end, into a car park or yard.</summary>
/// <param name="Inside">In the world, beside the end of the way.</param>
/// <param name="Name">Text key of the car park; empty when it has no name.</param>
/// <param name="Swing">Metres that a long vehicle drives on before it turns in.</param>
/// <param name="Rest">Metres from there to where the player has to stop, as the crow flies.</param>
public readonly record struct GuideEntry(Vector3 Inside, string Name = "", float Swing = 0, float Rest = 0);
