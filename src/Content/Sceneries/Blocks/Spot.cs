namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>A place that levels know by its name.</summary>
/// <param name="Yaw">Driving direction; in a bay, of a car that stands nose first.</param>
/// <param name="Lane">Name of the lane there; null in a bay.</param>
public readonly record struct Spot(Vector3 At, float Yaw, string? Lane);
