using GameStateRecording;

namespace VirovovIror.Gameplay;

/// <summary>
/// Stops and starts the game's time. A match goes on behind its pause: there only a flag says that the player is away.
/// </summary>
internal sealed class LevelPause(GameManager level)
{
    /// <summary>Real seconds from standing still to full speed after a rewind.</summary>
    private const float bulletTimeDuration = 3;

    private float lastTimeScale = 1;
    private bool isPausedInMatch;
    private FrameTask? bulletTime;

    public bool IsPaused => !IsBulletTime && (IsMatch ? isPausedInMatch : Clock.Scale == 0);

    /// <summary>Normal speed, and that is also what the next pause gives back.</summary>
    public void Reset()
    {
        bulletTime?.Stop();
        lastTimeScale = 1;
        Clock.Scale = 1;
    }

    /// <summary>The next resume gives normal speed, whatever was before.</summary>
    public void ForgetSpeed() => lastTimeScale = 1;

    public void Set(bool pause)
    {
        if (pause)
            Stop();
        else if (GameStateRecorder.Instance is not { IsRewinding: true })
            Clock.Scale = lastTimeScale;

        bool isNews = isPausedInMatch != pause;
        isPausedInMatch = pause;
        if (isNews && IsMatch)
            level.onMultiplayerPauseChanged?.Invoke(pause);
    }

    /// <summary>From standing still to the last speed.</summary>
    public void BeginBulletTime()
    {
        bulletTime?.Stop();
        bulletTime = level.RunTask(SpeedUp());
    }

    /// <summary>At full speed at once.</summary>
    public void EndBulletTime()
    {
        if (IsBulletTime)
            Reset();
    }

    private static bool IsMatch => GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;

    private bool IsBulletTime => bulletTime is { IsDone: false };

    private void Stop()
    {
        if (IsBulletTime)
        {
            bulletTime!.Stop();
            Clock.Scale = lastTimeScale;
        }

        if (Clock.Scale == 0)
            return;

        lastTimeScale = Clock.Scale;
        if (!IsMatch)
            Clock.Scale = 0;
    }

    private IEnumerator<Wait> SpeedUp()
    {
        double start = Clock.RealNow;
        for (float passed = 0; passed < bulletTimeDuration; passed = (float)(Clock.RealNow - start))
        {
            Clock.Scale = lastTimeScale * passed / bulletTimeDuration;
            yield return Wait.Frame;
        }

        Clock.Scale = lastTimeScale;
    }
}
