namespace VirovovIror.Vehicles;

public enum VehicleLamp
{
    Head,
    Tail,
    Brake,
    Reverse,
    Left,
    Right,
}

/// <summary>The lamps of a vehicle's or trailer's body, as they are seen. Cheap to set to the same value again.</summary>
public interface IVehicleLamps
{
    /// <param name="strength">0 to 1.</param>
    void SetLamp(VehicleLamp lamp, float strength);
}
