using Kerbline.Engine.Input;

namespace Garage;

/// <summary>Leans the view of the garage with a device that the player holds in his hands.</summary>
public class GarageAccelerometerCamera : Behaviour
{
    public float scale = 0.2f;

    /// <summary>Degrees down and to the right; they fade when the device is held still.</summary>
    public Vector3 rotation;

    protected override void Frame()
    {
        if (!MotionSensor.TellsTurning)
            return;

        rotation += MotionSensor.Turning * scale;
        rotation = new Vector3(Math.Clamp(rotation.X, -15, 10), Math.Clamp(rotation.Y, -10, 0), 0);
        Transform.LocalAngles = rotation;
        rotation *= 0.99f;
    }
}
