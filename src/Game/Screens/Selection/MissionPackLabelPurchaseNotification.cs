using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.Missions;

/// <summary>A mark on a tab: behind it is a pack that the player can afford.</summary>
public class MissionPackLabelPurchaseNotification : Behaviour
{
    public MissionPackSelectWindow parentWindow = null!;
    public SceneObject notificationIcon = null!;
    public VehicleInfo.VehicleType VehicleType;

    public void Initialize() => parentWindow.MissionPackAvailableForPurchase += Follow;

    public void EnableNotification(bool enable) => notificationIcon.Active = enable;

    protected override void Destroyed() => parentWindow.MissionPackAvailableForPurchase -= Follow;

    private void Follow(VehicleInfo.VehicleType type, bool isAffordable)
    {
        if (type == VehicleType)
            EnableNotification(isAffordable);
    }
}
