using Velmorin.Networking;
using VirovovIror.Cameras;

namespace VirovovIror.UI;

/// <summary>On a car of a match: for its own driver, while he looks from the cabin, or from outside.</summary>
public class ShowElementWithCameraTypeMultiplayer : ShowElementWithConditionFullfiled
{
    public CameraType cameraType;
    public NetworkingView view = null!;

    public override bool IsConditionFullfiled() => CameraSettingsManager.Instance.currentType == cameraType && view.isMine;

    protected override void Listen(bool on)
    {
        if (on)
            CameraSettingsManager.Instance.CameraPositionChanged += HandleCameraPositionChanged;
        else
            CameraSettingsManager.Instance.CameraPositionChanged -= HandleCameraPositionChanged;
    }

    private void HandleCameraPositionChanged(RelativeCameraPosition position, CameraType type) => SetState();
}
