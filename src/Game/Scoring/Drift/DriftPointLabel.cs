using FrozenLakeCustoms;
using GameStateRecording;
using Performance;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.Gameplay;

namespace VirovovIror.Scoring;

/// <summary>Shows the points of the present drift as they grow, that a zone multiplies them, and why a slide does not count.</summary>
public class DriftPointLabel : Behaviour
{
    public Label? pointLabel;
    public Label? boostLabel;
    public Label? faultLabel;

    private const float readingTime = 2.5f; // seconds

    /// <summary>Steps for each new text; more where drawing texts is dear.</summary>
    private int updateTextUpdatesSkip = 3;
    private int updateCount;
    private bool active;
    private bool inTrigger;
    private Effect? shake;
    private Effect? pointEffect;
    private Effect? boostEffect;
    private Effect? faultEffect;
    private FrameTask? reading;

    protected override void Started()
    {
        if (DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Medium_Slow))
            updateTextUpdatesSkip = 12;

        shake = Object.Get<Effect>();
        pointEffect = pointLabel?.Object.Get<Effect>();
        boostEffect = boostLabel?.Object.Get<Effect>();
        faultEffect = faultLabel?.Object.Get<Effect>();
        pointLabel?.SetTextDirectly("");
        PointsManager.OnSlideRefused += HandleFault;
        PointsManager.OnDriftStarted += HandleStart;
        PointsManager.OnDriftEnded += HandleEnd;
        PointsManager.OnDriftGainedPoints += HandlePoints;
        DriftBoostTrigger.DriftBoostZoneEntered += HandleZoneEntered;
        DriftBoostTrigger.DriftBoostZoneLeft += HandleZoneLeft;
        if (GameManager.Instance is { } level)
            level.LevelLoaded += BeginLevel;

        if (GameStateRecorder.Instance is { } recorder)
            recorder.StateChanged += HandleRecorderState;
    }

    protected override void Destroyed()
    {
        PointsManager.OnSlideRefused -= HandleFault;
        PointsManager.OnDriftStarted -= HandleStart;
        PointsManager.OnDriftEnded -= HandleEnd;
        PointsManager.OnDriftGainedPoints -= HandlePoints;
        DriftBoostTrigger.DriftBoostZoneEntered -= HandleZoneEntered;
        DriftBoostTrigger.DriftBoostZoneLeft -= HandleZoneLeft;
        if (GameManager.Instance is { } level)
            level.LevelLoaded -= BeginLevel;

        if (GameStateRecorder.Instance is { } recorder)
            recorder.StateChanged -= HandleRecorderState;
    }

    private void BeginLevel()
    {
        CleanEffects();
        inTrigger = false;
        Object.Active = PointsManager.Instance != null;
    }

    private void HandleRecorderState(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Recording)
            CleanEffects();
    }

    private void CleanEffects()
    {
        Reset(shake);
        Reset(pointEffect);
        Reset(boostEffect);
        Reset(faultEffect);
        reading?.Stop();
        active = false;
        updateCount = 0;
    }

    private void HandleStart()
    {
        if (active)
            return;

        active = true;
        reading?.Stop();
        Reset(faultEffect);
        pointLabel?.SetTextDirectly("");
        pointEffect?.Play();
        shake?.Play();
        if (inTrigger)
            boostEffect?.Play();
    }

    private void HandleEnd()
    {
        if (!active)
            return;

        active = false;
        updateCount = 0;
        Reset(shake);
        pointEffect?.PlayReverse();
        if (inTrigger)
            boostEffect?.PlayReverse();
    }

    private void HandlePoints(int points)
    {
        if (!active)
            return;

        if (updateCount == 0)
            pointLabel?.SetTextDirectly(points.ToString());

        updateCount = (updateCount + 1) % updateTextUpdatesSkip;
    }

    private void HandleFault(SlideFault fault)
    {
        if (active)
            return;

        faultLabel?.text = Core.Locale.GetString(fault switch
        {
            SlideFault.TooSlow => "hudDriftSlow",
            SlideFault.Bump => "hudDriftBump",
            _ => "hudDriftThrottle"
        });
        faultEffect?.Play();
        reading?.Stop();
        reading = RunTask(HideFault());
    }

    private IEnumerator<Wait> HideFault()
    {
        yield return Wait.Seconds(readingTime);
        faultEffect?.PlayReverse();
    }

    private void HandleZoneEntered()
    {
        if (active && !inTrigger)
            boostEffect?.Play();

        inTrigger = true;
    }

    private void HandleZoneLeft()
    {
        if (active && inTrigger)
            boostEffect?.PlayReverse();

        inTrigger = false;
    }

    private static void Reset(Effect? effect)
    {
        effect?.Stop();
        effect?.ResetEffect();
    }
}
