namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>What keeps the sun off the instruments of a car.</summary>
internal enum HoodShape
{
    /// <summary>A flat box from side to side.</summary>
    Flat,

    /// <summary>One arch over all.</summary>
    Round,

    /// <summary>A tube round each dial.</summary>
    Twin
}
