namespace Velmorin.States;

/// <summary>Shows the progress of one operation at a time to the outside. Others that run beside it go unseen.</summary>
internal sealed class OperationsProgressTracker(Action<float> changedTo, Action completed)
{
    private CumulativeProgress? root;

    /// <summary>0 when nothing runs.</summary>
    public float Progress => root?.Progress ?? 0;

    public CumulativeProgress RegisterOperation()
    {
        var progress = new CumulativeProgress();
        if (root != null)
            return progress;

        root = progress;
        root.ChangedTo += changedTo;
        root.Completed += completed;
        return root;
    }

    public void UnregisterOperation(CumulativeProgress progress)
    {
        if (root == progress)
            root = null;
    }

    /// <summary>For an operation that was broken off.</summary>
    public void Clear() => root = null;
}
