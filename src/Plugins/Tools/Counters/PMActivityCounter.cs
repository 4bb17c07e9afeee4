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
        var running = PMActivityTracker.Activities;
        bool isWanted = PMLogger.DEBUG && running.Count > 0; // an empty one would only hide what lies below it
        if (isWanted != IsShown)
        {
            if (isWanted)
                Show();
            else
                Hide();
        }

        int state = running.Count == 0 ? 0 : running[^1].ActivityId * 100 + running.Count;
        if (!IsShown || state == shown)
            return;

        shown = state;
        Write(string.Join('\n', running.Take(displayLinesCount)));
    }
}
