namespace Kerbline.Content.Sceneries.Streets;

/// <summary>A part of a way along the streets, in metres from the start of its lane.</summary>
/// <param name="Link">Over the junction before it; null: the way begins here, or comes from the lane beside it.</param>
public readonly record struct LaneStretch(int Lane, LaneLink? Link, float From, float To);
