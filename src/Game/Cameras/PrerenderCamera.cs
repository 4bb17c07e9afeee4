using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>Draws what its camera sees once, into the camera's target, and goes: nobody meets an empty picture there.</summary>
public class PrerenderCamera : Behaviour
{
    protected override void Started() => Object.Get<Camera>()?.DrawNow();

    protected override void Frame() => World.Destroy(Object);
}
