using Kerbline.Engine.Input;
using VirovovIror.Controls;

namespace VirovovIror.Cameras;

/// <summary>Turns the driver's head with a device that the player holds in his hands. Who drives with keys has it on his desk.</summary>
public class CabinAccelerometerCamera : Behaviour
{
    public float scale = 0.2f;

    /// <summary>Degrees down and to the right; they fade when the device is held still.</summary>
    public Vector3 rotation;

    private CabinCamera? cabCam;

    protected override void Created() => cabCam = Object.GetInParents<CabinCamera>(inactiveToo: true);

    protected override void Frame()
    {
        if (!MotionSensor.TellsTurning || InputDevices.Last != InputDevice.Touch || cabCam == null || World.Single<Glance>() is { IsLooking: true })
            return;

        rotation += MotionSensor.Turning * scale;
        rotation = new Vector3(Math.Clamp(rotation.X, -15, 10), Math.Clamp(rotation.Y, -10, 10), 0);
        cabCam.angleY = PlayerInput.Instance.ReverseSteering.Value ? -rotation.Y : rotation.Y;
        cabCam.angleX = rotation.X;
        rotation *= 0.995f;
    }
}
