using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>A screen: hides when the next one shows, comes back by the back key.</summary>
public class StandardWindow : FocusableWindow, IHistoryTrigger
{
    public bool supportsSimultaneousTransition;

    public override int HierarchyPower => 3;

    public bool SupportsSimultaneousTransition => supportsSimultaneousTransition;

    public virtual bool HidesWhenNextWindowShows => true;

    public virtual void ReactOnShowCall(IHistoryTrigger newTopWindow, Action continueTransitionCallback, Action failAction)
    {
        var next = (UIElement)newTopWindow;
        bool makesRoom = HidesWhenNextWindowShows && HierarchyPower == next.HierarchyPower;
        bool isTogether = SupportsSimultaneousTransition && newTopWindow.SupportsSimultaneousTransition;
        LogElementEvent(isTogether
            ? $"will hide simultaneously with the show of window {KeyOf(newTopWindow)}."
            : $"will hide triggering show of window  {KeyOf(newTopWindow)}.");

        if (!makesRoom)
        {
            if (isTogether || next.HierarchyPower >= HierarchyPower)
                Disable(new DisableCallArgs { CallType = EnableCallType.History, CallSourceWindow = newTopWindow as IWindow });

            continueTransitionCallback();
            return;
        }

        if (IsHidden)
        {
            continueTransitionCallback();
            return;
        }

        if (JoinHiding(isTogether ? static () => { }
        : continueTransitionCallback, failAction))
        {
            if (isTogether)
                continueTransitionCallback();

            return;
        }

        var hide = new HideCallArgs { SkipQueue = true, callType = CallType.History, CallSourceWindow = newTopWindow as IWindow };
        hide.FailCallback += failAction;
        if (!isTogether)
            hide.SuccessCallback += continueTransitionCallback;

        Hide(hide);
        if (isTogether)
            continueTransitionCallback();
    }

    public virtual void ReactOnHideCall(IHistoryTrigger prevTopWindow)
    {
        var source = prevTopWindow as IWindow;
        bool isTogether = SupportsSimultaneousTransition && prevTopWindow.SupportsSimultaneousTransition;
        LogElementEvent(isTogether
            ? $"will show simultaneously during {KeyOf(prevTopWindow)} window hide."
            : $"will show after {KeyOf(prevTopWindow)} window hide.");

        if (!IsVisible)
            Show(new ShowCallArgs { callType = CallType.History, CallSourceWindow = source, SkipQueue = isTogether });
        else if (isTogether || source is not { IsHidden: false })
            ComeBack();
        else
            source.Hidden += ComeBackOnce;

        void ComeBackOnce()
        {
            source.Hidden -= ComeBackOnce;
            ComeBack();
        }

        void ComeBack()
        {
            if (IsVisible && !IsEnabled)
                Enable(new EnableCallArgs { CallType = EnableCallType.History, CallSourceWindow = source });
        }
    }

    private protected override void RunExecuteShow(ShowCallArgs args)
    {
        if (ParentHierarchy is not { } hierarchy)
        {
            ExecuteShow(args);
            return;
        }

        IsRegisteredInShowQueue = true; // until the one below has made room
        args.FailCallback += LeaveHistory;
        hierarchy.RegisterHistoryTriggerShow(this, Continue, () => ShowFailed(args));

        void Continue()
        {
            if (!args.IsTerminated && hierarchy.MayComeBack(this))
                ExecuteShow(args);
            else
                args.Terminate();

            if (IsHidden)
                hierarchy.BringBackTop(this);
        }

        // Broken off before it began. Later the hiding itself takes it out.
        void LeaveHistory()
        {
            if (!IsHidden)
                return;

            IsRegisteredInShowQueue = hierarchy.HasShowTask(this);
            hierarchy.RemoveWindowFromHistory(this);
        }
    }

    private protected override void ShowSuccessfull(ShowCallArgs args)
    {
        ParentHierarchy?.HistoryTransitionFinished(this);
        if (args.ClearHistoryWhenShown)
            ParentHierarchy?.RebuildWindowHistory(this);

        base.ShowSuccessfull(args);
    }

    private protected override void ExecuteHide(HideCallArgs args)
    {
        // It leaves the focus when it is hidden, so that the next one gets it right then.
        args.unfocusAtStart = false;
        base.ExecuteHide(args);
        if (!args.IsTerminated && !args.SkipTransition)
            ParentHierarchy?.HistoryTriggerHide(this, args);
    }

    private protected override void HideSuccessfull(HideCallArgs args)
    {
        if (args.SkipTransition)
            ParentHierarchy?.HistoryTriggerHide(this, args);

        if (args.TriggerHierarchyEvents)
            ParentHierarchy?.HistoryTransitionFinished(this);

        base.HideSuccessfull(args);
    }

    private protected override void TellHidden()
    {
        ParentHierarchy?.Unfocus(this);
        base.TellHidden();
    }

    private static string KeyOf(IHistoryTrigger window) => (window as IWindow)?.Key ?? "";
}
