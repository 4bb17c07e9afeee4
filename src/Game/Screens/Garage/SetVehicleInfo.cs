using Garage;
using Velmorin.Items;

namespace VirovovIror.UI;

/// <summary>Keeps labels at the figures of the vehicle that the garage shows.</summary>
public class SetVehicleInfo : Behaviour
{
    private const string NUMBERS_FORMAT = "n0";

    public Label powerLabel = null!;
    public Label torqueLabel = null!;

    /// <summary>Which wheels are driven.</summary>
    public Label tractionLabel = null!;
    public Label weightLabel = null!;

    protected override void Started()
    {
        var garage = GarageConfigDataManager.Instance.Config;
        Listen(() => garage.CurrentGarageVehicleTypeChanged += Show, () => garage.CurrentGarageVehicleTypeChanged -= Show);
        Show(garage.CurrentVehicleType ?? GameplaySettings.VehicleId.Value);
    }

    /// <summary>An unknown vehicle changes nothing.</summary>
    private void Show(string? id)
    {
        if (ItemsGroup<VehicleInfo>.GetItem(id) is not { } vehicle)
            return;

        powerLabel.SetTextDirectly(Write(vehicle.power_HP) + " HP");
        torqueLabel.SetTextDirectly(Write(vehicle.torque_NM) + " NM");
        tractionLabel.SetTextDirectly(vehicle.traction);
        weightLabel.SetTextDirectly(Write(vehicle.weight_KG) + " KG");
    }

    private static string Write(float value) => value.ToString(NUMBERS_FORMAT, System.Globalization.CultureInfo.InvariantCulture);
}
