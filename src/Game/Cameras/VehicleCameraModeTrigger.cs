using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace VirovovIror.Cameras;

/// <summary>A zone in which the outside camera turns with the vehicle, as on steep ramps, or with the world.</summary>
public class VehicleCameraModeTrigger : VehicleActionTrigger
{
    public CarCameras.CameraMode cameraModeInside = CarCameras.CameraMode.TargetRelative;

    /// <summary>Counts the vehicle as inside.</summary>
    public bool isActive;

    /// <summary>Zones may overlap: the usual mode comes back with the last of them.</summary>
    private static readonly PerRun<CarCameras.CameraMode?> usualMode = new();
    private static readonly PerRun<int> activeTriggersCount = new();

    private readonly Visitors inside;

    public VehicleCameraModeTrigger() => inside = new Visitors(this);

    protected override void VehicleEnteredTrigger(Collider collider)
    {
        inside.Enter(collider);
        if (isActive || CameraSettingsManager.Instance.CarCamera.Alive() is not { } camera)
            return;

        if (activeTriggersCount.Value++ == 0)
            usualMode.Value = camera.cameraMode;

        camera.cameraMode = cameraModeInside;
        isActive = true;
    }

    protected override void VehicleExitedTrigger(Collider collider)
    {
        inside.Leave(collider);
        if (!inside.Any)
            End();
    }

    protected override void ResetTriggerState()
    {
        inside.Clear();
        End();
    }

    protected override void Destroyed()
    {
        End();
        base.Destroyed();
    }

    private void End()
    {
        if (!isActive)
            return;

        isActive = false;
        if (--activeTriggersCount.Value == 0 && usualMode.Value is { } mode && CameraSettingsManager.Instance.CarCamera.Alive() is { } camera)
            camera.cameraMode = mode;
    }
}
