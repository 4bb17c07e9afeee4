namespace Kerbline.Content.Sceneries.Plans;

/// <summary>What stands on a block.</summary>
public enum Zone
{
    /// <summary>Fields, meadows and woods.</summary>
    Country,
    /// <summary>Single houses with gardens.</summary>
    Housing,
    /// <summary>Walls along the pavement, shops on the ground floor.</summary>
    Downtown,
    Industry,
    Park,
    /// <summary>A fenced plain of asphalt.</summary>
    Yard
}
