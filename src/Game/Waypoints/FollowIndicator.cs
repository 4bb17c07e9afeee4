using Velmorin.Effects;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace VirovovIror.Waypoints;

/// <summary>Shows how far the driver is from the vehicle he follows, and tells when that distance is no longer right.</summary>
public class FollowIndicator : Behaviour
{
    /// <summary>Circles that run by themselves; each may be missing, as all other parts.</summary>
    public Slider? roundProgressVisibility;
    public Slider? roundProgressDistance;
    public Slider? barProgress;

    /// <summary>Hangs over the followed vehicle.</summary>
    public TranslatePosition? carIndicator;

    /// <summary>Brings the whole indicator in, and backwards out.</summary>
    public Effect? objectAnimation;

    public static FollowIndicator? Instance => World.Single<FollowIndicator>();

    public bool IsEnabled { get; private set; }

    public DistanceBracket distance { get; private set; }

    /// <summary>1 at the nearest allowed distance, 0 at the farthest.</summary>
    public float Progress
    {
        get => barProgress is { maxValue: not 0 } bar ? bar.value / bar.maxValue : 0;
        set => barProgress?.value = barProgress.minValue + (barProgress.maxValue - barProgress.minValue) * value;
    }

    public event Action<DistanceBracket>? WarningDistanceChanged;

    public event Action? VisibilityTimePassed;

    public event Action? DistanceTimePassed;

    public void ShowIndicator()
    {
        IsEnabled = true;
        objectAnimation?.Play();
    }

    public void HideIndicator()
    {
        if (IsEnabled)
            objectAnimation?.PlayReverse();

        IsEnabled = false;
    }

    /// <param name="time">Of the timer's own template.</param>
    public void ShowVisibilityTimer(float time) => roundProgressVisibility?.Object.Active = true;

    public void HideVisibilityTimer() => roundProgressVisibility?.Object.Active = false;

    /// <param name="time">Of the timer's own template.</param>
    public void ShowDistanceTimer(float time) => roundProgressDistance?.Object.Active = true;

    public void HideDistanceTimer() => roundProgressDistance?.Object.Active = false;

    /// <param name="zone">0 too far, 1 right, 2 too close; others are ignored.</param>
    public void HandleZoneChanged(int zone)
    {
        if (zone is < 0 or > 2)
            return;

        distance = (DistanceBracket)(2 - zone);
        OnWarningDistanceChanged(distance);
    }

    public void HandleTimePassed() => OnVisibilityTimePassed();

    public void HandleTimePassedDistance() => OnDistanceTimePassed();

    public void OnVisibilityTimePassed() => EachHandler.Call(VisibilityTimePassed);

    public void OnDistanceTimePassed() => EachHandler.Call(DistanceTimePassed);

    public void OnWarningDistanceChanged(DistanceBracket bracket) => EachHandler.Call(WarningDistanceChanged, bracket);

    protected override void Created()
    {
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded += Begin;
        level.EndGameAnimationStarted += HideIndicator;
    }

    protected override void Destroyed()
    {
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded -= Begin;
        level.EndGameAnimationStarted -= HideIndicator;
    }

    private void Begin()
    {
        bool isWanted = GameManager.Instance?.FinishMonitor is FollowVehicleFinish;
        HideVisibilityTimer();
        HideDistanceTimer();
        Progress = 0.5f;
        if (!isWanted)
            HideIndicator();

        IsEnabled = false;
        carIndicator?.Object.Active = isWanted;
    }
}

public enum DistanceBracket
{
    TooClose = 0,
    JustRight = 1,
    TooFar = 2,
}
