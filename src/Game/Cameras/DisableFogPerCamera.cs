using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>Its camera sees through the haze; all others have their own.</summary>
public class DisableFogPerCamera : Behaviour
{
    private bool revertFogState = true;

    protected override void Switched(bool on)
    {
        if (Object.Get<Camera>() is not { } camera)
            return;

        if (on)
            (revertFogState, camera.Haze) = (camera.Haze, false);
        else
            camera.Haze = revertFogState;
    }
}
