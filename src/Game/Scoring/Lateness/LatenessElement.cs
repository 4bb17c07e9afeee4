using GameStateRecording;
using Velmorin;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace VirovovIror.Scoring;

/// <summary>
/// Takes points again and again from a driver who is late. The time counts from the moment in which the engine starts, on the level's
/// own clock: it rests with the level, and winding time back gives it back.
/// </summary>
public abstract class LatenessElement : LevelElement
{
    /// <summary>Level time; null until the engine runs.</summary>
    private float? startTime;
    private int steps;
    private float factor = 1;

    /// <summary>Seconds that the level may take, at least 1. An easier difficulty and bought time give more.</summary>
    public int levelLength { get; set => field = value < 1 ? 60 : value; } = 60;

    /// <summary>Points that each step costs at least.</summary>
    public int minimalPunishment { get; set => field = value < 1 ? 50 : value; } = 50;

    /// <summary>False: with the engine.</summary>
    public bool startTimerImmediately;

    /// <summary>Level time from which on the driver is late; null until the engine runs.</summary>
    public float? LateFrom => startTime + Length;

    /// <summary>The time counts from now on.</summary>
    public virtual void PrepareTimer()
    {
        startTime = GameManager.Instance?.ElapsedTime ?? 0;
        factor = LevelSettingsModifierManager.Instance.TimeFactor(GameManager.Instance?.Difficulty);
    }

    /// <summary>Points of the next step, below 0.</summary>
    public int GetPunishmentValue()
    {
        float points = ComfortPoints.Instance?.currentPoints ?? 0;
        int share = points > 0 ? (int)(points * StepShare) : 0;
        return -Math.Max(share, minimalPunishment);
    }

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        (startTime, steps) = (null, 0);
    }

    /// <summary>Seconds that this driver has, from the start on.</summary>
    protected float Length => levelLength * factor;

    /// <summary>Seconds from the start to the first step.</summary>
    protected abstract float FirstStep { get; }

    /// <summary>Seconds between two steps.</summary>
    protected abstract float StepTime { get; }

    /// <summary>Of the present points, 0 to 1.</summary>
    protected abstract float StepShare { get; }

    protected virtual SmartProperty<bool> StartSign => PropertyKeys.CanDrive.Property;

    /// <summary>Seconds since the start; null before it.</summary>
    protected float? Passed => startTime is { } start ? (GameManager.Instance?.ElapsedTime ?? start) - start : null;

    protected override void Frame()
    {
        if (GameManager.Instance is not { GameState: GameState.Playing } level || ComfortPoints.Instance is not { } points
            || GameStateRecorder.Instance is { IsUnsettled: true } || level.FinishMonitor.Alive() is PreciseParkingFinish { IsParked: true })
            return;

        if (startTime > level.ElapsedTime)
            startTime = null; // time was wound back to before it

        if (startTime == null && (startTimerImmediately || StartSign.Value))
            PrepareTimer();

        if (Passed is not { } passed)
            return;

        int due = passed < FirstStep ? 0 : 1 + (int)((passed - FirstStep) / StepTime);
        bool isNew = due > steps;
        steps = due;
        if (isNew)
            points.DecreasePoints(ComfortPointsType.TimePenalty, GetPunishmentValue(), variation: 0);
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["levelLength"] = levelLength;
        elementParameters["minimalPunishment"] = minimalPunishment;
        elementParameters["startTimerImmediately"] = startTimerImmediately;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        levelLength = elementParameters.Read("levelLength", levelLength);
        minimalPunishment = elementParameters.Read("minimalPunishment", minimalPunishment);
        startTimerImmediately = elementParameters.Read("startTimerImmediately", startTimerImmediately);
    }
}
