using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>The way from the end of one lane to the start of another.</summary>
/// <param name="Control">Where both lines meet; used when the shape is a curve.</param>
public readonly record struct LaneLink(int To, Direction Turn, TransitionType Shape, Vector3 Control, float Length);
