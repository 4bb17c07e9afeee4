using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace VirovovIror.Scoring;

/// <summary>Costs nothing for the length of the level, then points at each step. A window shows the time that is left.</summary>
public class ReducePointsInIntervalsV2 : LatenessElement
{
    private DriftLevelTimer? window;
    private bool isShown;

    /// <summary>Percent of the present points that each step takes.</summary>
    public int pointPercent = 25;

    /// <summary>Seconds between two steps.</summary>
    public int reducePointsInterval { get; set => field = value < 1 ? 5 : value; } = 5;

    public TimePunisherState currentState => Passed is not { } passed ? TimePunisherState.Idle
        : passed < Length ? TimePunisherState.Timer : TimePunisherState.Punishing;

    /// <summary>Seconds until the driver is late, or until the next step.</summary>
    public float currentTime => Passed is not { } passed ? levelLength
        : passed < Length ? Length - passed : StepTime - (passed - Length) % StepTime;

    public override void PrepareTimer()
    {
        base.PrepareTimer();
        window = DriftLevelTimer.Instance;
    }

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        Show(false);
    }

    protected override float FirstStep => Length + reducePointsInterval;

    protected override float StepTime => reducePointsInterval;

    protected override float StepShare => pointPercent / 100f;

    protected override void Frame()
    {
        base.Frame();
        Show(currentState != TimePunisherState.Idle && GameManager.Instance is { GameState: GameState.Playing or GameState.CheckingContinue }
            && GameStateRecorder.Instance is not { IsRewinding: true });
        if (isShown && window.Alive() is { } clock)
            (clock.time, clock.punishment) = (currentTime, currentState == TimePunisherState.Punishing);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Show(false);
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["pointPercent"] = pointPercent;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        pointPercent = elementParameters.Read("pointPercent", pointPercent);
    }

    private void Show(bool shown)
    {
        if (isShown == shown)
            return;

        isShown = shown;
        if (shown)
            window.Alive()?.Activate();
        else
            window.Alive()?.Reset();
    }
}
