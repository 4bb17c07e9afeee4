using Kerbline.Engine.Animation;
using VirovovIror.Cameras;

namespace VirovovIror.Tutorial.Behaviours;

/// <summary>Whoever presses the throttle sees his vehicle from outside again.</summary>
public class SetResetCamera : TutorialBehaviour
{
    public bool enable = true;

    public override void DestroyData() => CameraSettingsManager.Instance.resetOnMove = false;

    protected override void Enter(StatePlayer lesson) => CameraSettingsManager.Instance.resetOnMove = enable;
}
