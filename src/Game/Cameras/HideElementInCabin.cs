namespace VirovovIror.Cameras;

/// <summary>What the driver cannot see from his seat: its whole object rests meanwhile.</summary>
public class HideElementInCabin : Behaviour
{
    protected override void Created() => CameraSettingsManager.Instance.cameraTypeChange += Show;

    protected override void Started() => Show(CameraSettingsManager.Instance.currentType);

    protected override void Destroyed() => CameraSettingsManager.Instance.cameraTypeChange -= Show;

    private void Show(CameraType type) => Object.Active = type != CameraType.Cabin || DriverValues.IsForeign(this);
}
