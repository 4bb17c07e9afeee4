using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>How much faults cost from now on, beside the usual.</summary>
public class SetComfortPenaltyModifier : TutorialBehaviour
{
    public float modifier = 1;

    public override void DestroyData() => Set(1);

    protected override void Enter(StatePlayer lesson) => Set(modifier);

    private static void Set(float value) => ComfortPoints.Instance?.penaltyModifier = value;
}
