using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>The player has found the control.</summary>
public class HideClickInfoEffect : TutorialBehaviour
{
    private HintEffect? shown;

    /// <summary>Carries the movement.</summary>
    public string gameObjectName = "";

    /// <summary>It may come to its end.</summary>
    public bool wasLoop;
    public bool objectIsDisabled;

    public override void CacheData() => shown = HintEffect.Find(gameObjectName, objectIsDisabled);

    public override void DestroyData() => shown?.Clear();

    protected override void Enter(StatePlayer lesson)
    {
        if (wasLoop)
            shown?.EndLoop();
        else
            shown?.Reset();
    }
}
