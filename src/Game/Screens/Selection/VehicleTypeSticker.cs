using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Shows the sign of one kind of vehicle; cars have theirs whenever no other fits.</summary>
public class VehicleTypeSticker : Behaviour
{
    public SceneObject CarSprite = null!;
    public SceneObject BusSprite = null!;
    public SceneObject TrailerSprite = null!;
    public SceneObject SpecialSprite = null!;

    [Copied(false)]
    public VehicleInfo.VehicleType CurrentVehicleType { get; private set; }

    public void SetVehicleType(VehicleInfo.VehicleType type)
    {
        CurrentVehicleType = type;
        TrailerSprite.Active = type == VehicleInfo.VehicleType.CarAndTriler;
        BusSprite.Active = type == VehicleInfo.VehicleType.Bus;
        SpecialSprite.Active = type == VehicleInfo.VehicleType.Special;
        CarSprite.Active = type is VehicleInfo.VehicleType.Car or VehicleInfo.VehicleType.None;
    }
}
