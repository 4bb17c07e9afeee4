using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Forgets what the player did too early, so that he has to do it again.</summary>
public class ConsumeTrigger : TutorialBehaviour
{
    public string triggerName = "";

    protected override void Enter(StatePlayer lesson) => lesson.ClearTrigger(StatePlayer.IdOf(triggerName));
}
