namespace VirovovIror.UI;

/// <summary>For one vehicle.</summary>
public class ShowElementWithVehicle : ShowElementWithConditionFullfiled
{
    /// <summary>Id of the vehicle.</summary>
    public string vehicleType = "";

    public override bool IsConditionFullfiled() => GameplaySettings.VehicleId.Value == vehicleType;

    protected override void Listen(bool on)
    {
        if (Core.Data == null)
            return;

        if (on)
            GameplaySettings.VehicleId.ValueChanged += HandleChange;
        else
            GameplaySettings.VehicleId.ValueChanged -= HandleChange;
    }

    private void HandleChange(string? vehicle) => SetState();
}
