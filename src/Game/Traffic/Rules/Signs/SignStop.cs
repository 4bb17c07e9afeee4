using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace VirovovIror.Traffic.Signs;

/// <summary>Everybody has to stand still once before its line.</summary>
public class SignStop : Sign
{
    /// <summary>m/s.</summary>
    private const float standing = 0.1f;

    private bool isPraised;

    /// <summary>The player has stood there and may go on, or is over the line.</summary>
    public bool IsServed => state is SignState.PlayerStoppedInZone or SignState.PlayerInZoneRed;

    public override void Restart()
    {
        base.Restart();
        isPraised = false;
    }

    public override void OnStartLineEnter()
    {
        if (state != SignState.PlayerInZoneRed)
            base.OnStartLineEnter();
    }

    public override void OnEndLineEnter()
    {
        if (state == SignState.PlayerInZone)
            ComfortPoints.Instance?.DecreasePoints(ComfortPointsType.Sign);

        state = SignState.PlayerInZoneRed;
        isPraised = false; // whoever comes back later has to stop again
    }

    protected override void Created()
    {
        base.Created();
        Memory.Remember(() => isPraised, praised => isPraised = praised);
    }

    protected override void Frame()
    {
        if (GameStateRecorder.Instance is { IsUnsettled: true })
            return;

        if (state != SignState.PlayerInZone || GameManager.Instance?.Vehicle.Alive() is not { } car
            || MathF.Abs(car.Velocity) >= standing)
            return;

        state = SignState.PlayerStoppedInZone;
        if (!isPraised) // else one could earn points by rolling to and fro
            ComfortPoints.Instance?.IncreasePoints(ComfortPointsType.Sign);

        isPraised = true;
    }
}
