using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>The time of day on the player's clock, as in 7:05.</summary>
public class DisplayTime : Behaviour
{
    private int lastMinute = -1;

    public Label label = null!;

    protected override void Frame()
    {
        var now = Clock.Wall.GetLocalNow().LocalDateTime;
        if (now.Minute == lastMinute)
            return;

        lastMinute = now.Minute;
        Span<char> text = stackalloc char[6];
        text.TryWrite($"{now.Hour}:{now.Minute:00}", out int length);
        label.SetText(text[..length]);
    }
}
