namespace VirovovIror.Multiplayer;

/// <summary>
/// What any player may ask this game to tell all. Who asks while an answer waits gets that one, so nobody can make it say more than the rooms
/// let it: they would send it away, and not him.
/// </summary>
/// <param name="pause">Real seconds between two answers.</param>
internal sealed class SharedAnswer(float pause, Action tell)
{
    private double last = double.MinValue;
    private FrameTask? next;

    public void Ask()
    {
        if (next is { IsDone: false, WasStopped: false })
            return;

        double wait = last + pause - Clock.RealNow;
        if (wait <= 0)
            Tell();
        else
            next = Core.BehaviourHost.StartTask(TellLater((float)wait));
    }

    private IEnumerator<Wait> TellLater(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        Tell();
    }

    private void Tell()
    {
        last = Clock.RealNow;
        tell();
    }
}
