using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Hosting;
using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>
/// Base of everything that shows and hides. Own screens override the On... hooks. An element hidden in the middle of a
/// transition, or destroyed, still answers its callbacks.
/// </summary>
public abstract class UIElement : Element, IUIElement
{
    private const float shortestTransition = 0.05f;

    /// <summary>What is carried out at the moment, or waits for another window to make room.</summary>
    private ShowHideCallArgs? running;
    private bool wasPrepared;

    public bool visibleOnActivation;

    /// <summary>Seconds of real time, at least 0.05.</summary>
    public float showTransitionTime = 0.25f;
    public float hideTransitionTime = 0.25f;
    public bool equalTransitionTime = true;

    public event Action? Shown;

    public event Action? Hidden;

    /// <summary>The engine's switch of the same name is reached as <c>((Component)element).Enabled</c>.</summary>
    public new event Action? Enabled;

    public event Action? Disabled;

    public event Action? WillShow;

    public event Action? WillHide;

    public virtual int HierarchyPower => 0;

    [Copied(false)] public bool IsInitialized { get; private set; }

    /// <summary>Null: it belongs to no window system, so its requests run at once.</summary>
    [Copied(false)] public Hierarchy? ParentHierarchy { get; private protected set; }

    /// <summary>The effects below it that play while it shows and hides.</summary>
    [Copied(false)] public EffectGroup? EffectGroup { get; private set; }

    /// <summary>Its controls may be used.</summary>
    [Copied(false)] public bool IsEnabled { get; protected set; }

    public bool IsDisabled => !IsEnabled;

    [Copied(false)] public bool IsShowing { get; protected set; }

    [Copied(false)] public bool IsHiding { get; protected set; }

    [Copied(false)] public bool IsVisible { get; protected set; }

    [Copied(false)] public bool IsHidden { get; protected set; } = true;

    public bool IsInTransition => IsShowing || IsHiding;

    /// <summary>It will show as soon as it is its turn.</summary>
    [Copied(false)] public bool IsRegisteredInShowQueue { get; protected set; }

    [Copied(false)] public bool IsRegisteredInHideQueue { get; protected set; }

    public float ShowTransitionTime => Math.Max(showTransitionTime, shortestTransition);

    public float HideTransitionTime =>
        equalTransitionTime ? ShowTransitionTime : Math.Max(hideTransitionTime, shortestTransition);

    public void Show() => Show(null, null);

    public void Show(Action? successCallback, Action? failCallback)
    {
        LogElementEvent("Public show call requested");
        Show(Answering(new ShowCallArgs(), successCallback, failCallback));
    }

    public void ShowWithoutTransition() => ShowWithoutTransition(null, null);

    public void ShowWithoutTransition(Action? successCallback, Action? failCallback)
    {
        LogElementEvent("Public show w/o transition call requested");
        Show(Answering(new ShowCallArgs { SkipTransition = true, SkipQueue = true }, successCallback, failCallback));
    }

    public void Hide() => Hide(null, null);

    public void Hide(Action? successCallback, Action? failCallback)
    {
        LogElementEvent("Public hide call requested");
        Hide(Answering(new HideCallArgs(), successCallback, failCallback));
    }

    public void HideWithoutTransition() => HideWithoutTransition(null, null);

    public void HideWithoutTransition(Action? successCallback, Action? failCallback)
    {
        LogElementEvent("Public hide w/o transition call requested");
        Hide(Answering(new HideCallArgs { SkipTransition = true, SkipQueue = true }, successCallback, failCallback));
    }

    public void Enable()
    {
        if (!IsEnabled)
            Enable(new EnableCallArgs());
    }

    public void Disable()
    {
        if (IsEnabled)
            Disable(new DisableCallArgs());
    }

    /// <summary>All ways to show lead here. Overrides call the base, or terminate the request.</summary>
    public virtual void Show(ShowCallArgs args)
    {
        LogElementEvent("Internal show call");
        if (args.IsTerminated)
        {
            LogElementEvent("Show call aborted, because of args termiate flag.");
            return;
        }

        bool takesOver = IsHiding && CanTakeOver(args);
        if (!args.SkipQueue && !takesOver && ParentHierarchy != null)
        {
            LogElementEvent("Show call will be registered in the queue");
            IsRegisteredInShowQueue = true;
            args.FailCallback += () => IsRegisteredInShowQueue = ParentHierarchy.HasShowTask(this);
            ParentHierarchy.CreateShowRequest(this, args);
            return;
        }

        LogElementEvent(
            $"Show call will invoke immediately becasue SkipQueue: {args.SkipQueue} | Hiding & Override: {takesOver}");
        args.CausedCallOverride = IsHiding;
        HoldQueue(args);
        InvokeShow(args);
    }

    /// <summary>All ways to hide lead here.</summary>
    public virtual void Hide(HideCallArgs args)
    {
        LogElementEvent("Internal hide call");
        if (args.IsTerminated)
        {
            LogElementEvent("Hide call aborted, because of args termiate flag.");
            return;
        }

        if (IsHiding && !IsRegisteredInShowQueue)
        {
            LogElementEvent("Hide call aborted, because it is hiding."); // waiting in the queue, it would take back the next request to show it
            args.Terminate();
            return;
        }

        bool takesOver = IsShowing && CanTakeOver(args);
        if (!args.SkipQueue && !takesOver && ParentHierarchy != null)
        {
            LogElementEvent("Hide call will be registered in the queue");
            IsRegisteredInHideQueue = true;
            args.FailCallback += () => IsRegisteredInHideQueue = ParentHierarchy.HasHideTask(this);
            ParentHierarchy.CreateHideRequest(this, args);
            return;
        }

        LogElementEvent(
            $"Hide call will invoke immediately becasue SkipQueue: {args.SkipQueue} | Showing & Override: {takesOver}");
        args.CausedCallOverride = IsShowing;
        HoldQueue(args);
        InvokeHide(args);
    }

    /// <summary>Its turn has come.</summary>
    public void InvokeShow(ShowCallArgs args)
    {
        TryInitialize();
        if (args.IsTerminated)
        {
            LogElementEvent("Show invoke aborted, because of args termiate flag.");
        }
        else if (IsShowing || IsVisible)
        {
            LogElementEvent($"Show invoke aborted, because IsShowing {IsShowing} | IsVisible {IsVisible}.");
            args.Terminate();
        }
        else
        {
            LogElementEvent("Show execution will be invoked.");
            Begin(args);
            RunExecuteShow(args);
        }
    }

    public void InvokeHide(HideCallArgs args)
    {
        if (args.IsTerminated)
        {
            LogElementEvent("Hide invoke aborted, because of args termiate flag.");
        }
        else if (IsHidden || IsHiding)
        {
            LogElementEvent($"Hide invoke aborted, because IsHiding {IsHiding} | IsHidden {IsHidden}.");
            (running as ShowCallArgs)?.Terminate(); // it was still waiting for others to make room
            args.Terminate();
        }
        else
        {
            LogElementEvent("Hide execution will be invoked.");
            Begin(args);
            ExecuteHide(args);
        }
    }

    /// <summary>Prepares the element, once. One that is visible on activation is there afterwards.</summary>
    public void TryInitialize()
    {
        if (IsInitialized)
            return;

        IsEnabled = IsShowing = IsHiding = IsVisible = false;
        IsHidden = true;
        EffectGroup = new EffectGroup(this);
        PrepareElement();
        wasPrepared = true;
        RunHook(Initialize);
        IsInitialized = true;
        if (visibleOnActivation)
            ShowWithoutTransition();
    }

    public void TryDeinitialize()
    {
        if (!IsInitialized)
            return;

        IsInitialized = false;
        RunHook(Deinitialize);
    }

    /// <summary>Once, before it is shown for the first time; its object may still be off.</summary>
    protected virtual void Initialize() { }

    protected virtual void Deinitialize() { }

    /// <summary>A window that nobody has opened was initialised all the same, and lets go of what it listens to.</summary>
    protected override bool HasBegun => wasPrepared || base.HasBegun;

    protected virtual void OnWillShow() { }

    protected virtual void OnShown() { }

    protected virtual void OnWillHide() { }

    protected virtual void OnHidden() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    protected virtual void LogElementEvent(string message) => Log.InfoFormat("[ui] Element {0} {1}", Name, message);

    /// <summary>Lays it into the window system, switched off.</summary>
    internal virtual void BindToHierarchy(Hierarchy hierarchy, int layer, bool resetWindowPosition)
    {
        SetLayer(Object, layer);
        Disable(new DisableCallArgs());
        Object.Active = false;
    }

    internal virtual void Enable(EnableCallArgs args)
    {
        if (args.IsTerminated)
            return;

        IsEnabled = !IsHiding || IsHidden;
        if (!IsEnabled)
            return;

        TellEnabled();
        RunHook(OnEnabled);
    }

    internal virtual void Disable(DisableCallArgs args)
    {
        if (args.IsTerminated)
            return;

        IsEnabled = false;
        TellDisabled();
        RunHook(OnDisabled);
    }

    /// <summary>
    /// The element is about to go, or has gone: what it was doing ends now. It counts as hidden when it was hiding, and as not
    /// shown when it was showing.
    /// </summary>
    internal void EndTransition()
    {
        if (running is not { } args)
            return;

        if (args is HideCallArgs && IsHiding)
        {
            running = null;
            if (IsAlive)
                EffectGroup?.StopTransition();

            HideSuccessfull((HideCallArgs)args);
        }
        else
        {
            args.Terminate();
        }
    }

    /// <summary>Whoever waits until this element has made room hears of it when the present hiding ends.</summary>
    private protected bool JoinHiding(Action success, Action fail)
    {
        if (!IsHiding || running == null)
            return false;

        running.SuccessCallback += success;
        running.FailCallback += fail;
        return true;
    }

    private protected virtual void PrepareElement() { }

    /// <summary>Windows with a place in the history first let the one below make room.</summary>
    private protected virtual void RunExecuteShow(ShowCallArgs args) => ExecuteShow(args);

    private protected virtual void ExecuteShow(ShowCallArgs args)
    {
        if (args.IsTerminated)
        {
            LogElementEvent("Show execution aborted, because of args termiate flag.");
            return;
        }

        IsHiding = IsHidden = IsRegisteredInShowQueue = false;
        TellWillShow();
        RunHook(OnWillShow);
        IsShowing = true;
        Object.Active = true;
        if (args.SkipTransition)
        {
            LogElementEvent("Show execution will start without transition.");
            EffectGroup?.PlayImmediateShowTransition();
            ShowSuccessfull(args);
            return;
        }

        LogElementEvent("Show execution will start with transition.");
        StopWhenTerminated(args);
        EffectGroup!.ShowTransitionTime = ShowTransitionTime;
        EffectGroup.PlayShowTransition(
            () => IfRunning(args, () => ShowSuccessfull(args)), () => IfRunning(args, () => ShowFailed(args)));
    }

    private protected virtual void ShowSuccessfull(ShowCallArgs args)
    {
        LogElementEvent("Show succeeded");
        running = null;
        IsShowing = false;
        IsVisible = true;
        TellShown();
        RunHook(OnShown);
        args.OnSuccessCallback();
        if (IsVisible) // those who were told may have hidden it
            Enable(new EnableCallArgs());
    }

    private protected void ShowFailed(ShowCallArgs args)
    {
        LogElementEvent("Show failed");
        IsShowing = false;
        args.Terminate();
    }

    private protected virtual void ExecuteHide(HideCallArgs args)
    {
        if (args.IsTerminated)
            return;

        IsVisible = IsShowing = IsRegisteredInHideQueue = false;
        TellWillHide();
        RunHook(OnWillHide);
        IsHiding = true;
        Disable(new DisableCallArgs());
        if (args.SkipTransition)
        {
            LogElementEvent("Hide execution will start without transition.");
            EffectGroup?.PlayImmediateHideTransition();
            HideSuccessfull(args);
            return;
        }

        LogElementEvent("Hide execution will start with transition.");
        StopWhenTerminated(args);
        EffectGroup!.HideTransitionTime = HideTransitionTime;
        // Switched off or destroyed in the middle it is gone just the same.
        Action hidden = () => IfRunning(args, () => HideSuccessfull(args));
        EffectGroup.PlayHideTransition(hidden, hidden);
    }

    private protected virtual void HideSuccessfull(HideCallArgs args)
    {
        running = null;
        IsHiding = false;
        IsHidden = true;
        if (Object.IsAlive)
            Object.Active = false;

        TellHidden();
        RunHook(OnHidden);
        args.OnSuccessCallback();
    }

    // What the window system itself does at each step. The hooks above come after it and belong to the game.
    private protected virtual void TellWillShow() => EachHandler.Call(WillShow);

    private protected virtual void TellShown() => EachHandler.Call(Shown);

    private protected virtual void TellWillHide() => EachHandler.Call(WillHide);

    private protected virtual void TellHidden() => EachHandler.Call(Hidden);

    private protected virtual void TellEnabled() => EachHandler.Call(Enabled);

    private protected virtual void TellDisabled() => EachHandler.Call(Disabled);

    private static T Answering<T>(T args, Action? success, Action? fail) where T : UICallArgs
    {
        args.SuccessCallback += success;
        args.FailCallback += fail;
        return args;
    }

    private bool CanTakeOver(ShowHideCallArgs args) =>
        args.OverrideCall && ParentHierarchy?.HasTasksForElement(this) != true;

    /// <summary>Nothing from the queue runs beside a request that did not wait there.</summary>
    private void HoldQueue(ShowHideCallArgs args)
    {
        if (args.SkipQueue || ParentHierarchy?.CommandWorker is not { } worker)
            return;

        worker.Lock();
        args.SuccessCallback += worker.Unlock;
        args.FailCallback += worker.Unlock;
    }

    /// <summary>The request that it takes over from has come to nothing; its transition turns round where it is.</summary>
    private void Begin(ShowHideCallArgs args)
    {
        var former = running;
        running = args;
        former?.Terminate();
    }

    private void StopWhenTerminated(ShowHideCallArgs args) => args.FailCallback += () => IfRunning(args, () =>
    {
        running = null;
        IsShowing = IsHiding = false;
        if (IsAlive)
            EffectGroup!.StopTransition();
    });

    private void IfRunning(ShowHideCallArgs args, Action next)
    {
        if (running == args)
            next();
    }

    /// <summary>An error in a screen's own code must not hold up the others.</summary>
    private void RunHook(Action hook)
    {
        if (!IsAlive)
            return;

        try
        {
            hook();
        }
        catch (Exception e)
        {
            Journal.Error(e, this);
        }
    }

    private static void SetLayer(SceneObject item, int layer)
    {
        item.Layer = layer;
        for (int i = 0; i < item.Transform.ChildCount; i++)
            SetLayer(item.Transform.Child(i).Object, layer);
    }
}
