namespace VirovovIror.Levels;

/// <summary>Turns with a camera, for things painted into the far distance.</summary>
public class SkyboxRotation : Behaviour
{
    public Transform? camera;

    protected override void Frame()
    {
        if (camera.Alive() is { } eye)
            Transform.Rotation = eye.Rotation;
    }
}
