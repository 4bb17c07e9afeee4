using Kerbline.Content.Screens.People;
using Velmorin;

namespace Kerbline.Content.Screens.Together;

/// <summary>Lamps and ticks for the last seconds before an event, and before its end.</summary>
public sealed class MultiplayerCounterHUD : Behaviour
{
    /// <summary>Seconds left when the lamps come, all dark.</summary>
    private const int first = StartLights.Count + 1;

    private int cachedSecond = -1;

    public SceneObject frame = null!;
    public StartLights lights = null!;

    [KeyOf(KeyKind.Sound)]
    public string soundStart = "mpTickStart1", soundEnd = "mpTickEnd1", soundStartInverted = "mpTickStart2", soundEndInverted = "mpTickEnd2";

    /// <param name="inversed">They count to the end of an event.</param>
    public void UpdateTime(int seconds, bool inversed)
    {
        if (cachedSecond == seconds)
            return;

        cachedSecond = seconds;
        frame.Active = seconds <= first;
        (lights.Seconds, lights.IsEnd) = (seconds, inversed);
        if (seconds == 0)
            Core.Audio.Play(inversed ? soundEndInverted : soundEnd);
        else if (seconds < first)
            Core.Audio.Play(inversed ? soundStartInverted : soundStart);
    }

    public void Hide()
    {
        cachedSecond = -1;
        frame.Active = false;
    }
}
