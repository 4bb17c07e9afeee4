using Kerbline.Engine.Animation;
using VirovovIror.Traffic;

namespace VirovovIror.Tutorial;

/// <summary>Holds until a zone with a limit is left, or the next level is there.</summary>
public class SetSpeedLimit : TutorialBehaviour
{
    /// <summary>km/h as on the sign.</summary>
    public float limit = 50;

    protected override void Enter(StatePlayer lesson) => TrafficGPS.Instance?.LimitSpeed(limit);
}
