namespace Kerbline.Content.Sceneries.Streets;

/// <summary>From one lane into another.</summary>
/// <param name="Lane">The next one.</param>
/// <param name="Link">Over a junction; null: it lies beside the last one.</param>
public readonly record struct LaneStep(int Lane, LaneLink? Link);
