namespace VirovovIror;

/// <summary>Shows its object for some vehicles only, or for all others.</summary>
public class EnableObjectForVehicle : Behaviour
{
    /// <summary>Ids.</summary>
    public string[] vehicles = [];
    public bool disableForSelected;

    protected override void Created() =>
        Object.Active = vehicles.Contains(GameplaySettings.VehicleId.Value) != disableForSelected;
}
