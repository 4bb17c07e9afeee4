namespace PM;

/// <summary>What providers do right now, at the lower right, while the layer writes its debug log.</summary>
public sealed class PMActivityCounter : PMCounter
{
    private int shown = -1;

    public PMActivityCounter() => (displayLinesCount, displayPosition) = (5, DisplayPositionEnum.BottomRight);

    public override void Reset() => shown = -1;

    protected override void UpdateParameters() { }

    protected override void Frame()
    {
        if (PMLogger.DEBUG != IsShown)
        {
            if (PMLogger.DEBUG)
                Show();
            else
                Hide();
        }

        var running = PMActivityTracker.Activities;
        int state = running.Count == 0 ? 0 : running[^1].ActivityId * 100 + running.Count;
        if (!IsShown || state == shown)
            return;

        shown = state;
        Write(string.Join('\n', running.Take(displayLinesCount)));
    }
}
