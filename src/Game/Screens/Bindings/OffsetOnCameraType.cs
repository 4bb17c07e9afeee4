using Kerbline.Engine.Interface;
using VirovovIror.Cameras;

namespace VirovovIror.UI;

/// <summary>Lies elsewhere while the player looks from the driver's seat.</summary>
public class OffsetOnCameraType : Element
{
    private Vector2 basePosition;

    /// <summary>Units; z does not count.</summary>
    public Vector3 offset;

    protected override void Created()
    {
        basePosition = Area.Position;
        CameraSettingsManager.Instance.cameraTypeChange += CameraTypeChange;
        CameraTypeChange(CameraSettingsManager.Instance.currentType);
    }

    protected override void Destroyed() => CameraSettingsManager.Instance.cameraTypeChange -= CameraTypeChange;

    private void CameraTypeChange(CameraType type) =>
        Area.Position = type == CameraType.Outside ? basePosition : basePosition + new Vector2(offset.X, offset.Y);
}
