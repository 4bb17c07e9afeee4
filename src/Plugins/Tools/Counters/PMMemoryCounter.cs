namespace PM;

/// <summary>How much memory the computer has.</summary>
public sealed class PMMemoryCounter : PMCounter
{
    private const float Refresh = 1; // second

    private FrameTask? task;

    public PMMemoryCounter() => displayLinesCount = 1;

    public override void Reset()
    {
        task?.Stop();
        task = RunTask(Tell());
    }

    protected override void UpdateParameters()
    {
        displayPosition = GetDisplayPosition(PMRemoteParameters.PM_MEM_COUNTER_POS);
        if (PluginManager.GetRemoteParameter(PMRemoteParameters.PM_MEM_COUNTER_SHOW).ToUpperInvariant() == "TRUE")
            Show();
        else
            Hide();
    }

    private IEnumerator<Wait> Tell()
    {
        do
        {
            yield return Wait.EndOfFrame;
            Write($"RAM: {Device.MemoryMegabytes} MB");
            yield return Wait.RealSeconds(Refresh);
        }
        while (IsShown);
    }
}
