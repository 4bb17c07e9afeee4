using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror;

/// <summary>
/// The small volume under the player's car that feels solid lines, and reports them to whoever judges his driving.
/// </summary>
public class SolidLineCollider : Behaviour
{
    /// <summary>Seconds after which the judge is there at the latest.</summary>
    private const float longestWait = 5;

    private GPSPlayerCar? judge;

    protected override void Created()
    {
        if (GameManager.Instance is { } level)
            level.LevelLoaded += FindJudge;

        RunTask(FindJudgeLater());
    }

    protected override void Destroyed()
    {
        if (GameManager.Instance is { } level)
            level.LevelLoaded -= FindJudge;
    }

    protected override void VolumeEntered(Collider own, Collider other) => judge.Alive()?.CheckSolidLineCrossing(other);

    private void FindJudge() => judge = Object.GetInParents<GPSPlayerCar>();

    private IEnumerator<Wait> FindJudgeLater()
    {
        yield return Wait.Seconds(longestWait);
        FindJudge();
    }
}
