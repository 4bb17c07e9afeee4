namespace VirovovIror.Cameras;

/// <summary>Always turned as the camera behind the player's vehicle is.</summary>
public class RotateAsCamera : Behaviour
{
    protected override void LateFrame()
    {
        if (CameraSettingsManager.Instance.CarCamera.Alive()?.camera.Alive() is { } eye)
            Transform.Rotation = eye.Transform.Rotation;
    }
}
