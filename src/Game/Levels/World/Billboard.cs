using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>Always turned like the camera that looks at it.</summary>
public class Billboard : Behaviour
{
    public string cameraTag = "";

    private Camera? carCamera;

    protected override void Started()
    {
        GameManager.InstanceInit += FindCamera;
        FindCamera();
    }

    protected override void Destroyed() => GameManager.InstanceInit -= FindCamera;

    protected override void LateFrame()
    {
        if (carCamera.Alive() is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }

    private void FindCamera() => carCamera = carCamera.Alive() ?? World.FindTagged(cameraTag)?.GetInChildren<Camera>();
}
