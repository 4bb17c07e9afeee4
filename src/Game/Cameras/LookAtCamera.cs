namespace VirovovIror.Cameras;

/// <summary>Always looks into the camera behind the player's vehicle.</summary>
public class LookAtCamera : Behaviour
{
    protected override void LateFrame()
    {
        if (CameraSettingsManager.Instance.CarCamera.Alive()?.camera.Alive() is { } eye)
            Transform.LookAt(eye.Transform.Position);
    }
}
