using VirovovIror.Cameras;

namespace VirovovIror.Controls;

/// <summary>The right stick turns the view as a finger on the road does, but upwards it raises the outside camera.</summary>
public sealed class ControllerFreeMoveCamWrapper : ControllerButtonWrapper
{
    private const int pointer = 7;

    /// <summary>Null: the one of the scene.</summary>
    public CameraFreeMove? cameraFreeMove;

    /// <summary>Steps of a drag in a sixtieth of a second, with the stick at its end.</summary>
    public float camSpeedMultiplier = 0.5f;

    private bool isMoving;

    protected override void Frame()
    {
        if (Drags is not { } drags)
            return;

        var pad = InputManager.ActiveDevice;
        float up = CameraSettingsManager.Instance.currentType == CameraType.Cabin ? 1 : -1; // there the driver looks up
        var stick = pad == null ? Vector2.Zero : new Vector2(pad.RightStickX, up * pad.RightStickY);
        if (stick.Length() <= PadControll.nudge)
        {
            End(drags);
            return;
        }

        if (!isMoving)
            drags.BeginDrag(pointer, Vector2.Zero);

        isMoving = true;
        drags.Drag(pointer, Vector2.Zero, stick * (camSpeedMultiplier * Clock.RealDelta * 60));
    }

    /// <summary>The pad may be pulled out with its stick still pushed.</summary>
    protected override void Switched(bool on)
    {
        if (!on && isMoving && Drags is { } drags)
            End(drags);
    }

    private CameraFreeMove? Drags => cameraFreeMove.Alive() ?? CameraFreeMove.Instance;

    private void End(CameraFreeMove drags)
    {
        if (!isMoving)
            return;

        isMoving = false;
        drags.EndDrag(pointer);
    }
}
