namespace Kerbline.Content.Sceneries.Streets;

/// <summary>A place on a lane, in metres from its start.</summary>
/// <param name="Lane">Index in its <see cref="LaneNet"/>.</param>
public readonly record struct LaneSpot(int Lane, float Way);
