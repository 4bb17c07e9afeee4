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
    Yard,
    /// <summary>As Downtown, with towers on it.</summary>
    Centre,
    /// <summary>Streets between stacks of containers.</summary>
    Containers,
    /// <summary>Paved, with a row of trees round it: something great stands there.</summary>
    Square
}
