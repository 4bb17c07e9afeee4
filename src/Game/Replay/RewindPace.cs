using VirovovIror;

namespace GameStateRecording;

/// <summary>
/// Winds level time by something that the player holds: slowly at first, so that a tap finds the exact moment, then faster and faster.
/// </summary>
public sealed class RewindPace
{
    // Seconds of level time in a second, and what each second of holding adds.
    private const float first = 1.5f;
    private const float gain = 6;
    private const float most = 12;

    private float held;

    /// <summary>Once a frame.</summary>
    /// <param name="direction">-1 back, 1 forwards; less for a stick that is not pushed all the way; 0: nothing is held.</param>
    public void Wind(float direction)
    {
        if (direction == 0 || GameStateRecorder.Instance is not { State: GameStateRecorder.RecorderState.Rewinding } recorder)
        {
            held = 0;
            return;
        }

        held += Clock.RealDelta;
        float window = recorder.recordingEndTime - recorder.recordingStartTime;
        float way = direction * MathF.Min(first + gain * held, most) * Clock.RealDelta;
        if (window > 0)
            PropertyKeys.TimeRewindValue.Value = Math.Clamp(PropertyKeys.TimeRewindValue.Value + way / window, 0, 1);
    }
}
