using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>For the driver's seat, in vehicles with mirrors.</summary>
public class ShowElementInCabinView : ShowElementWithConditionFullfiled
{
    private GameManager? level;

    public override bool IsConditionFullfiled() =>
        VehicleSettingsManager.Instance.CurrentVehicleSettings is { CameraSettings.UseMirrors: true }
            && CameraSettingsManager.Instance.currentType == CameraType.Cabin;

    protected override void Listen(bool on)
    {
        var cameras = CameraSettingsManager.Instance;
        if (on)
        {
            cameras.CameraPositionChanged += HandleCamera;
            level = GameManager.Instance;
            level?.VehicleLoaded += SetState;
        }
        else
        {
            cameras.CameraPositionChanged -= HandleCamera;
            level.Alive()?.VehicleLoaded -= SetState;
        }
    }

    private void HandleCamera(RelativeCameraPosition position, CameraType type) => SetState();
}
