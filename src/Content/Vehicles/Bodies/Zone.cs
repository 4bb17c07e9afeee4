namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>What a piece of the surface belongs to; says which cuts reach it.</summary>
internal enum Zone
{
    /// <summary>The lower body, or the whole one of buses and lorries.</summary>
    Tub,
    /// <summary>Roof, pillars and windows.</summary>
    Cabin,
    /// <summary>See-through, with a material of its own.</summary>
    Glass,
    /// <summary>Finished; no cut touches it.</summary>
    Trim
}
