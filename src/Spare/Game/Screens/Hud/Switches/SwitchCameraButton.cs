using Kerbline.Engine.Interface;
using Velmorin.Events;
using VirovovIror.Cameras;

namespace VirovovIror.UI;

/// <summary>Chooses one view, and shows whether it is the present one: its second picture.</summary>
public class SwitchCameraButton : SwitchSpriteButton
{
    public CameraType cameraType;
    public RelativeCameraPosition cameraPosition;

    public override void Clicked(Pointer pointer) { }

    /// <summary>For the toggle beside it.</summary>
    [Callable]
    public void OnValueChange(bool isChosen)
    {
        if (isChosen)
            CameraSettingsManager.Instance.ChangeCamera(cameraType, cameraPosition);

        Show(isChosen ? 1 : 0);
    }

    protected override void Created() => CameraSettingsManager.Instance.CameraPositionChanged += Follow;

    protected override void Destroyed() => CameraSettingsManager.Instance.CameraPositionChanged -= Follow;

    /// <summary>In the driver's seat there are no positions.</summary>
    private void Follow(RelativeCameraPosition position, CameraType type) =>
        Show(type == cameraType && (type == CameraType.Cabin || position == cameraPosition) ? 1 : 0);
}
