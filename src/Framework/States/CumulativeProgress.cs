namespace Velmorin.States;

/// <summary>Progress of some work, 0 to 1, a share of which may come from one part of the work at a time.</summary>
public sealed class CumulativeProgress
{
    private float own;
    private float subprogressMagnitude;
    private float reported;

    /// <summary>The part that runs now; null when there is none.</summary>
    public CumulativeProgress? Subprogress { get; private set; }

    /// <summary>The new total.</summary>
    public event Action<float>? ChangedTo;

    public event Action? Completed;

    /// <summary>The total. Writing it sets the own share, which no running part may disturb.</summary>
    public float Progress
    {
        get => own + (Subprogress?.Progress ?? 0) * subprogressMagnitude;
        set
        {
            if (Subprogress != null)
            {
                Log.Warning("Cannot increase progress while subprogress is active.");
                return;
            }

            float next = Math.Clamp(value, 0, 1);
            if (!IsClose(value, next))
                Log.WarningFormat("Progress cannot be less than 0.0 or more than 1.0. Passed progress: {0}", value);

            if (IsClose(next, own))
                return;

            own = IsClose(next, 1) ? 1 : next;
            Report();
            if (own >= 1)
                Completed?.Invoke();
        }
    }

    /// <summary>Begins a part of the work; one that still runs is finished first.</summary>
    /// <param name="magnitude">Its share of this progress.</param>
    public CumulativeProgress StartSubprogress(float magnitude)
    {
        FinishSubprogress();
        if (magnitude is < 0 or > 1)
        {
            Log.WarningFormat(
                "Subprogress magnitude inside cumulative progress requires value between 0.0 and 1.0. Passed value: {0}",
                magnitude);
        }

        subprogressMagnitude = Math.Clamp(magnitude, 0, 1);
        Subprogress = new CumulativeProgress();
        Subprogress.ChangedTo += _ => Report();
        return Subprogress;
    }

    /// <summary>Counts the part as done, however far it came.</summary>
    public void FinishSubprogress()
    {
        if (Subprogress == null)
            return;

        Subprogress = null;
        Progress = own + subprogressMagnitude;
    }

    private void Report()
    {
        float total = Progress;
        if (IsClose(total, reported))
            return;

        reported = total;
        ChangedTo?.Invoke(total);
    }

    private static bool IsClose(float a, float b) => Math.Abs(a - b) < 0.000001f;
}
