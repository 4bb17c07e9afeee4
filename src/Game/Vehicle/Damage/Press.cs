namespace VirovovIror.Vehicles;

/// <summary>What presses a surface in round one point; all in the surface's own space.</summary>
/// <param name="Place">Where it is hit.</param>
/// <param name="Way">Of the surface right there; it fades out towards the radius.</param>
/// <param name="Radius">Metres.</param>
/// <param name="Noise">Metres by which corners are off, so that a dent does not look smooth.</param>
/// <param name="Most">Metres that a corner may ever lie from its old place; up to 0: no limit.</param>
internal readonly record struct Press(Vector3 Place, Vector3 Way, float Radius, float Noise, float Most);
