using GameStateRecording;

namespace VirovovIror.Scoring;

/// <summary>Lets the same fault count again only after a pause. Follows the level's clock, also back to an earlier time.</summary>
internal sealed class Reminder
{
    private float next;

    /// <summary>True once, then not before the pause is over.</summary>
    /// <param name="now">Level time.</param>
    /// <param name="pause">Seconds.</param>
    public bool IsDue(float now, float pause)
    {
        bool isResting = now < next && next <= now + pause;
        if (isResting)
            return false;

        PutOff(now, pause);
        return true;
    }

    /// <summary>After a rewind the pause is that of the moment to which it led.</summary>
    public void KeepIn(SettingsRecorder memory) => memory.Remember(() => next, then => next = then);

    public void Clear() => next = 0;

    public void PutOff(float now, float pause) => next = now + pause;
}
