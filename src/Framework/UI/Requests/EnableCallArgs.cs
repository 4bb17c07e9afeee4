namespace Velmorin.UI.Internal;

public sealed class EnableCallArgs : UICallArgs
{
    /// <summary>For the modal window on top: the lock does not hold it.</summary>
    public bool IsTopModal { get; set; }

    public bool OverrideHierarchyLock { get; set; }

    public EnableCallType CallType { get; set; }
}

public sealed class DisableCallArgs : UICallArgs
{
    public EnableCallType CallType { get; set; }
}

public enum EnableCallType
{
    Manual = 0,

    /// <summary>A modal window came or went.</summary>
    UiLock = 1,
    History = 2,
}
