using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Praise or blame that counts in any case.</summary>
public class GiveComfortPoints : TutorialBehaviour
{
    public ComfortPointsType pointsType;
    public bool penalty;

    protected override void Enter(StatePlayer lesson)
    {
        if (penalty)
            ComfortPoints.Instance?.DecreasePoints(pointsType, force: true);
        else
            ComfortPoints.Instance?.IncreasePoints(pointsType, force: true);
    }
}
