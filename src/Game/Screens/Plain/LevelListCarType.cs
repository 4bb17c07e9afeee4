using Velmorin.Items;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>The sign for the kind of vehicle that is chosen for the next level.</summary>
public class LevelListCarType : Behaviour
{
    public SceneObject carSticker = null!;
    public SceneObject busSticker = null!;
    public SceneObject trailerSticker = null!;

    protected override void Started()
    {
        GameplaySettings.VehicleId.ValueChanged += Show;
        Show(GameplaySettings.VehicleId.Value);
    }

    protected override void Destroyed() => GameplaySettings.VehicleId.ValueChanged -= Show;

    /// <summary>An unknown vehicle changes nothing.</summary>
    private void Show(string? vehicle)
    {
        if (ItemsGroup<VehicleInfo>.GetItem(vehicle) is not { } known)
            return;

        carSticker.Active = known.vehicleType == VehicleInfo.VehicleType.Car;
        busSticker.Active = known.vehicleType == VehicleInfo.VehicleType.Bus;
        trailerSticker.Active = known.vehicleType == VehicleInfo.VehicleType.CarAndTriler;
    }
}
