using Kerbline.Engine.Animation;
using VirovovIror.Traffic;

namespace VirovovIror.Tutorial;

/// <summary>The player finds his way without the arrow over his vehicle.</summary>
public class DisableGPSArrow : TutorialBehaviour
{
    private SceneObject? arrow;

    public override void CacheData() => arrow = World.Find<PointingArrow>()?.Object;

    public override void DestroyData() => arrow.Alive()?.Active = true;

    protected override void Enter(StatePlayer lesson) => arrow.Alive()?.Active = false;
}
