using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>An object that is there only for the driver's eyes, in vehicles that use mirrors.</summary>
public class EnableInCabView : Behaviour
{
    private bool mirrorOff;
    private GameManager? level;

    /// <summary>This computer is too slow for it; who sets it hides the object.</summary>
    public bool forceMirrorOff
    {
        get => mirrorOff;
        set
        {
            bool isBack = mirrorOff && !value;
            mirrorOff = value;
            if (isBack)
                HandleVehicleLoaded();
        }
    }

    public void HandleVehicleLoaded() =>
        Object.Active = !mirrorOff && UseMirrors && CameraSettingsManager.Instance.currentType == CameraType.Cabin;

    protected override void Created()
    {
        CameraSettingsManager.Instance.CameraPositionChanged += HandleCameraPositionChanged;
        level = GameManager.Instance;
        if (level != null)
            level.VehicleLoaded += HandleVehicleLoaded;
    }

    protected override void Destroyed()
    {
        CameraSettingsManager.Instance.CameraPositionChanged -= HandleCameraPositionChanged;
        if (level.Alive() != null)
            level!.VehicleLoaded -= HandleVehicleLoaded;
    }

    private static bool UseMirrors => VehicleSettingsManager.Instance.CurrentVehicleSettings?.CameraSettings.UseMirrors ?? true;

    private void HandleCameraPositionChanged(RelativeCameraPosition position, CameraType type)
    {
        if (!mirrorOff && UseMirrors)
            Object.Active = type == CameraType.Cabin;
    }
}
