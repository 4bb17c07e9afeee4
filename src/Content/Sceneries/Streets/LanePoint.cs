namespace Kerbline.Content.Sceneries.Streets;

/// <summary>One point of a lane.</summary>
/// <param name="Yaw">Driving direction in degrees.</param>
/// <param name="FromPrevious">Metres; 0 for the first.</param>
/// <param name="Control">The way from the previous one bends towards it. Null: a straight line.</param>
public readonly record struct LanePoint(Vector3 At, float Yaw, float FromPrevious, Vector3? Control = null);
