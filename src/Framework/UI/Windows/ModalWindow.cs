using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>Lies over the screens and locks them while it is there.</summary>
public class ModalWindow : StandardWindow
{
    private bool holdsLock;

    public override int HierarchyPower => 4;

    public override int RenderLayer => 4;

    public override bool HidesWhenNextWindowShows => false;

    /// <summary>One that was there before all screens lies below them in the history, but over them in the picture.</summary>
    internal override void Enable(EnableCallArgs args)
    {
        args.IsTopModal |= ParentHierarchy?.GetHistoryPosition(this) == 0 || ParentHierarchy?.CurrentFocusedWindow == this;
        base.Enable(args);
    }

    /// <summary>Once for each time it was taken, however the window went.</summary>
    internal void ReleaseLock()
    {
        if (!holdsLock)
            return;

        holdsLock = false;
        ParentHierarchy?.Unlock();
        if (ParentHierarchy?.CurrentFocusedWindow is ModalWindow { IsVisible: true } next)
            next.Enable();
    }

    private protected override void ExecuteShow(ShowCallArgs args)
    {
        if (!args.IsTerminated && !holdsLock)
        {
            holdsLock = true;
            ParentHierarchy?.Lock();
            if (ParentHierarchy?.CurrentFocusedWindow is ModalWindow { IsEnabled: true } below && below != this)
                below.Disable(new DisableCallArgs { CallType = EnableCallType.UiLock }); // the lock found it on top
        }

        base.ExecuteShow(args);
    }

    private protected override void TellHidden()
    {
        base.TellHidden();
        ReleaseLock();
    }
}
