using VirovovIror.UI;

namespace VirovovIror.Cameras;

/// <summary>Something that is there only for the player's own eyes, or only when he looks from outside.</summary>
public class ShowElementWithCameraType : ShowElementWithConditionFullfiled
{
    public CameraType cameraType;

    public override bool IsConditionFullfiled() => CameraSettingsManager.Instance.currentType == cameraType;

    protected override void Listen(bool on)
    {
        var cameras = CameraSettingsManager.Instance;
        if (on)
            cameras.CameraPositionChanged += Follow;
        else
            cameras.CameraPositionChanged -= Follow;
    }

    private void Follow(RelativeCameraPosition position, CameraType type) => SetState();
}
