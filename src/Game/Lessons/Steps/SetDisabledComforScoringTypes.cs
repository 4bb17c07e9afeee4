using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>What nobody judges from now on; all else counts again.</summary>
public class SetDisabledComforScoringTypes : TutorialBehaviour
{
    public bool doors, crossroad, speed, sign, braking, crash, waypoint, seatbelt, blinkers, doubleLine, headLights, wipers, engine, upstream,
        crashOther, missedRoad;

    public override void DestroyData() => Set(new bool[16]);

    protected override void Enter(StatePlayer lesson) => Set(
    [
        doors, crossroad, speed, sign, braking, crash, waypoint, seatbelt, blinkers, doubleLine, headLights, wipers, engine, upstream,
        crashOther, missedRoad
    ]);

    /// <summary>In the order of <see cref="ComfortPointsType"/>.</summary>
    private static void Set(bool[] flags)
    {
        if (ComfortPoints.Instance is { } points)
            flags.CopyTo(points.disabledScoringTypes, 0);
    }
}
