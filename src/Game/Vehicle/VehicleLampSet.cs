namespace VirovovIror.Vehicles;

/// <summary>The lamps of a car and of all trailers that were built with it.</summary>
internal sealed class VehicleLampSet(IVehicleLamps[] bodies)
{
    public static VehicleLampSet Of(Vehicle vehicle) => new(
    [
        .. vehicle.Object.GetAllInChildren<IVehicleLamps>(inactiveToo: true),
        .. vehicle.Trailers.SelectMany(trailer => trailer.Object.GetAllInChildren<IVehicleLamps>(inactiveToo: true))
    ]);

    public void SetGlare(float share)
    {
        foreach (var body in bodies)
            body.Glare = share;
    }

    public void Set(VehicleLamp lamp, float strength)
    {
        foreach (var body in bodies)
            body.SetLamp(lamp, strength);
    }
}
