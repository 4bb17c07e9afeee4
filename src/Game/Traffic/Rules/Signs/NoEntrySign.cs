using VirovovIror.Scoring;

namespace VirovovIror.Traffic.Signs;

/// <summary>Nobody may drive in here; it looks the forbidden way.</summary>
public class NoEntrySign : Sign
{
    public override void OnEndLineEnter()
    {
        if (state == SignState.PlayerInZone)
            ComfortPoints.Instance?.DecreasePoints(ComfortPointsType.Sign, variation: 2);

        base.OnEndLineEnter();
    }
}
