namespace Kerbline.Engine.Physics;

/// <summary>One limb of a figure: a rod along the part's own up axis, in metres and kilograms.</summary>
/// <param name="HangsOn">The limb above; null for the trunk. The part's own place is the joint between the two.</param>
/// <param name="Length">From the part's place upwards; negative for what hangs down from there.</param>
/// <param name="IsHinge">Elbows and knees bend in one direction only.</param>
/// <param name="Bend">
/// How far a hinge bends from straight, in degrees about the part's right axis: a knee 130, an elbow -130.
/// </param>
public sealed record Limb(
    Transform Part, Transform? HangsOn, float Length, float Radius, float Mass, bool IsHinge = false, float Bend = 130);
