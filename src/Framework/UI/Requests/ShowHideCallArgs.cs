namespace Velmorin.UI.Internal;

public abstract class ShowHideCallArgs : UICallArgs
{
    /// <summary>May take over an opposite transition that is on its way.</summary>
    public bool OverrideCall { get; set; } = true;

    /// <summary>It did take one over.</summary>
    public bool CausedCallOverride { get; set; }

    /// <summary>Straight to the end state.</summary>
    public bool SkipTransition { get; set; }

    /// <summary>Runs at once, whatever the queue does.</summary>
    public bool SkipQueue { get; set; }

    public CallType callType;
}

public sealed class ShowCallArgs : ShowHideCallArgs
{
    /// <summary>Afterwards the back key leads nowhere else.</summary>
    public bool ClearHistoryWhenShown { get; set; }
}

public sealed class HideCallArgs : ShowHideCallArgs
{
    /// <summary>The focus moves on when the hiding begins, not when it has ended.</summary>
    public bool unfocusAtStart = true;

    /// <summary>The window below in the history answers by showing.</summary>
    public bool TriggerHierarchyEvents { get; set; } = true;
}

public enum CallType
{
    Manual = 0,

    /// <summary>Made because another window shows or hides.</summary>
    History = 1,
}
