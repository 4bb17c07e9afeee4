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
    /// <summary>Share of the shine round lit lamps that reaches the camera, 0 to 1.</summary>
    float Glare { get; set; }

    /// <param name="strength">0 to 1.</param>
    void SetLamp(VehicleLamp lamp, float strength);
}
