using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror.Levels;

/// <summary>The same, but won only after a moment in the place, which is counted down over it: whoever moves off in time can park better.</summary>
public class PatientParkingFinish : PreciseParkingFinish
{
    private HoldTimer? timer;

    /// <summary>Level time at which the vehicle came to stand.</summary>
    private float holdStart;

    /// <summary>Seconds of level time.</summary>
    public float holdTime = 2;

    /// <summary>See <see cref="Checkpoint.timerObj"/>.</summary>
    public SceneObject? timerObj;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        timer?.Show("");
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        timer?.Remove();
    }

    protected override bool CanEndGame()
    {
        var level = GameManager.Instance!;
        if (!IsParked)
        {
            holdStart = level.ElapsedTime;
            timer?.Show("");
            return false;
        }

        holdStart = MathF.Min(holdStart, level.ElapsedTime); // time was wound back
        float left = holdTime - (level.ElapsedTime - holdStart);
        if (timerObj != null)
            timer ??= new HoldTimer(timerObj, Transform, level.VehicleSize.totalBounds.Size.Z);

        timer?.Show((int)MathF.Ceiling(left));
        return left <= 0;
    }

    protected override void EndGame()
    {
        base.EndGame();
        timer?.Show("");
    }
}
