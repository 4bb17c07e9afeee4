using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>A name over a car close to the camera would cover the road: it fades on the way there.</summary>
public sealed class NearFade : Behaviour
{
    /// <summary>Metres from the camera: nearer there is nothing of it, farther all.</summary>
    private const float near = 5, far = 10;

    public TranslatePosition tag = null!;
    public ElementGroup group = null!;

    protected override void LateFrame()
    {
        if (tag.worldCam.Alive() is { } eye && tag.worldTarget.Alive() is { } target)
            group.Opacity = Math.Clamp((Vector3.Distance(eye.Transform.Position, target.Position + tag.targetOffsetOutsideCam) - near) / (far - near), 0, 1);
    }
}
