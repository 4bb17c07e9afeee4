using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>What stands where the camera is in the cabin: the driver himself. In other players' cars he stays.</summary>
public class DisableInCabin : Behaviour
{
    public void Show(CameraType type) => Object.Get<Model>()?.Enabled = type != CameraType.Cabin || DriverValues.IsForeign(this);

    protected override void Created() => CameraSettingsManager.Instance.CameraPositionChanged += HandleCameraPositionChanged;

    protected override void Started() => Show(CameraSettingsManager.Instance.currentType);

    protected override void Destroyed() => CameraSettingsManager.Instance.CameraPositionChanged -= HandleCameraPositionChanged;

    private void HandleCameraPositionChanged(RelativeCameraPosition position, CameraType type) => Show(type);
}
