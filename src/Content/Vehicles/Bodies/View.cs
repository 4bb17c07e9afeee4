namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Direction from which cuts are projected on a body, with the two coordinates that count.</summary>
internal enum View
{
    /// <summary>z and y.</summary>
    Side,
    /// <summary>x and y; also for the rear.</summary>
    Front,
    /// <summary>x and z.</summary>
    Top
}
