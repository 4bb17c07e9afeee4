using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>Something in the cabin that only its driver sees, and only in the vehicle that the player drives.</summary>
public class ShowInOwnCabin : ShowElementWithConditionFullfiled
{
    private GameManager? level;

    public override bool IsConditionFullfiled() =>
        CameraSettingsManager.Instance.currentType == CameraType.Cabin
        && level.Alive()?.Vehicle.Alive() is { } own && own == Object.GetInParents<Vehicle>(inactiveToo: true);

    protected override void Listen(bool on)
    {
        var cameras = CameraSettingsManager.Instance;
        if (on)
        {
            cameras.CameraPositionChanged += Follow;
            level = GameManager.Instance;
            level?.VehicleLoaded += SetState;
        }
        else
        {
            cameras.CameraPositionChanged -= Follow;
            level.Alive()?.VehicleLoaded -= SetState;
        }
    }

    private void Follow(RelativeCameraPosition position, CameraType type) => SetState();
}
