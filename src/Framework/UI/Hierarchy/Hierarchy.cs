using Velmorin.Hosting;
using Velmorin.UI.Internal;
using Velmorin.Worker;

namespace Velmorin.UI;

/// <summary>
/// The state of the window system: windows by key, which are seen and in which order, who has the focus, the way back, the lock
/// of modal windows, and the queue of requests. Where a window is drawn is up to its kinds.
/// </summary>
public abstract class Hierarchy
{
    private readonly Dictionary<string, IWindow> windows = [];
    private readonly RenderQueue visibleWindows = new();
    private readonly FocusQueue focusQueue;
    private readonly WindowHistory history = new();
    private readonly Semaphore modalWindowsSemaphore = new();

    protected Hierarchy()
    {
        focusQueue = new FocusQueue(
            window => EachHandler.Call(WindowFocused, window), window => EachHandler.Call(WindowUnfocused, window));
        modalWindowsSemaphore.Locked += DisableAllButFocused;
        modalWindowsSemaphore.Unlocked += EnableAll;
        Scenes.SceneUnloaded += RemoveWindowsOf;
    }

    /// <summary>The main ground leaves room at the edges of the screen.</summary>
    public bool IsShrankToSafeArea { get; protected set; }

    public event Action<IWindow>? WindowHidden;

    public event Action<IWindow>? WindowShown;

    public event Action<IWindow>? WindowDisabled;

    public event Action<IWindow>? WindowEnabled;

    public event Action<IWindow>? WindowWillShow;

    public event Action<IWindow>? WindowWillHide;

    public event Action<IFocusable>? WindowFocused;

    public event Action<IFocusable>? WindowUnfocused;

    public event Action<IHistoryTrigger?, IHistoryTrigger?>? TransitionWillStart;

    public event Action<IHistoryTrigger?, IHistoryTrigger?>? TransitionEnded;

    public Worker<UITask> CommandWorker { get; } = new();

    public IFocusable? CurrentFocusedWindow => focusQueue.Current;

    public IHistoryTrigger? TopHistoryWindow => history.Top;

    /// <summary>A new list, the latest last.</summary>
    public List<IHistoryTrigger> WindowsHistory => [.. history.All];

    public bool IsLockedByModal => modalWindowsSemaphore.IsLocked;

    /// <summary>How many windows can be seen.</summary>
    protected int VisibleCount => visibleWindows.Count;

    public void AddWindow(IWindow window)
    {
        window.KeyChanged += MoveKey;
        windows.Add(window.Key, window);
        if (window is Window component)
            component.Gone += _ => Forget(component);
    }

    /// <summary>False, with an error line, when it is empty or taken.</summary>
    public bool IsValidWindowKey(string? key)
    {
        if (string.IsNullOrEmpty(key))
            Log.Error("[ui] A window key is null or empty");
        else if (windows.ContainsKey(key))
            Log.ErrorFormat("[ui] A window with key {0} is already registered in hierarchy", key);
        else
            return true;

        return false;
    }

    public IWindow? GetWindow(string key) => windows.GetValueOrDefault(key);

    /// <summary>In order of registration.</summary>
    public List<IWindow> GetWindows() => [.. windows.Values];

    public List<IWindow> GetWindows(Type type) => [.. windows.Values.Where(type.IsInstanceOfType)];

    public T? GetWindow<T>() where T : class => windows.Values.OfType<T>().FirstOrDefault();

    public T? GetWindow<T>(string key) where T : class => GetWindow(key) as T;

    public List<T> GetWindows<T>() where T : class => [.. windows.Values.OfType<T>()];

    /// <summary>Takes the window out of everything and destroys it. Whoever waits for its transition is answered first.</summary>
    public void RemoveWindow(string key)
    {
        if (!windows.TryGetValue(key, out var window))
            return;

        if (window is Window component)
        {
            Forget(component);
            component.TryDeinitialize();
            World.Destroy(component.Object);
        }
        else
        {
            windows.Remove(key);
        }
    }

    public void CreateShowRequest(UIElement elementToShow, ShowCallArgs args) =>
        Register(new UIShowElementTask(elementToShow, args), args);

    public void CreateHideRequest(UIElement elementToHide, HideCallArgs args) =>
        Register(new UIHideElementTask(elementToHide, args), args);

    public void CancelShowRequest(UIElement elementToShow) =>
        CommandWorker.RemoveTask(task => task is UIShowElementTask && task.TargetElement == elementToShow);

    public void CancelHideRequest(UIElement elementToHide) =>
        CommandWorker.RemoveTask(task => task is UIHideElementTask && task.TargetElement == elementToHide);

    /// <summary>A request for it waits; the one that runs does not count.</summary>
    public bool HasTasksForElement(UIElement uiElement) => CommandWorker.Tasks.Any(task => task.TargetElement == uiElement);

    public bool HasShowTask(UIElement element) =>
        CommandWorker.Tasks.Any(task => task is UIShowElementTask && task.TargetElement == element);

    public bool HasHideTask(UIElement element) =>
        CommandWorker.Tasks.Any(task => task is UIHideElementTask && task.TargetElement == element);

    /// <summary>Brings the window to its place among those that are seen; the latest lies on top of its equals.</summary>
    public void UpdateRenderQueue(Window window) => SortWindow(window, visibleWindows.Update(window));

    public void NotifyWindowWillShow(Window window) => EachHandler.Call(WindowWillShow, window);

    public void NotifyWindowWillHide(Window window) => EachHandler.Call(WindowWillHide, window);

    public void WindowWasShown(Window window) => EachHandler.Call(WindowShown, window);

    public void WindowWasEnabled(Window window) => EachHandler.Call(WindowEnabled, window);

    public void WindowWasDisabled(Window window) => EachHandler.Call(WindowDisabled, window);

    public virtual void WindowWasHidden(Window window)
    {
        visibleWindows.Remove(window);
        EachHandler.Call(WindowHidden, window);
    }

    public void Focus(IFocusable window) => focusQueue.Focus(window);

    public void Unfocus(IFocusable window) => focusQueue.Unfocus(window);

    /// <summary>A history window is about to show: the one below it makes room first.</summary>
    public void RegisterHistoryTriggerShow(IHistoryTrigger window, Action continueTransitionCallback, Action failAction)
    {
        if (window == null)
        {
            Exceptions.Throw(new ArgumentNullException(nameof(window)));
            return;
        }

        if (history.Top == null)
        {
            AddWindowToHistory(window);
            continueTransitionCallback();
            TellTransition(TransitionWillStart, null, window);
        }
        else if (history.Top == window)
        {
            continueTransitionCallback();
        }
        else
        {
            var below = history.All[AddWindowToHistory(window)];
            TellTransition(TransitionWillStart, below, window);
            below.ReactOnShowCall(window, continueTransitionCallback, failAction);
        }
    }

    /// <returns>Place of the window directly below it, from the bottom.</returns>
    public int AddWindowToHistory(IHistoryTrigger window)
    {
        Log.InfoFormat("[ui] Window {0} -- will be registered in history.", KeyOf(window));
        return history.Add(window);
    }

    /// <summary>A history window is hiding: it leaves, and the one below it comes back.</summary>
    public void HistoryTriggerHide(IHistoryTrigger window, HideCallArgs args)
    {
        if (window == null)
        {
            Exceptions.Throw(new ArgumentNullException(nameof(window)));
            return;
        }

        if (args.TriggerHierarchyEvents && history.PositionOf(window) < 0)
        {
            Exceptions.Throw(new InvalidOperationException(history.Top == null
                ? $"History call trigger was called, but no window is present in history! (call from window: {KeyOf(window)})"
                : $"History call trigger was called but the window is not present in history({KeyOf(window)})"));
            return;
        }

        Log.InfoFormat("[ui] Window {0} will hide and unregister from history.", KeyOf(window));
        if (history.Top != window)
        {
            if (args.callType != CallType.History)
                history.Remove(window);

            return;
        }

        history.Remove(window);
        var newTop = args.TriggerHierarchyEvents ? history.Top : null;
        TellTransition(TransitionWillStart, window, newTop);
        newTop?.ReactOnHideCall(window);
    }

    /// <summary>It has finished showing or hiding.</summary>
    public void HistoryTransitionFinished(IHistoryTrigger window)
    {
        if (history.PositionOf(window) >= 0)
            TellTransition(TransitionEnded, history.BelowTop, window);
        else
            TellTransition(TransitionEnded, window, history.Top);
    }

    public void RemoveWindowFromHistory(IHistoryTrigger window) => history.Remove(window);

    /// <summary>Only this one is left.</summary>
    public void RebuildWindowHistory(IHistoryTrigger window)
    {
        history.Clear();
        history.Add(window);
    }

    /// <summary>0 for the top; -1 when it is not there.</summary>
    public int GetHistoryPosition(IHistoryTrigger window) => history.PositionOf(window);

    public void Lock() => modalWindowsSemaphore.Raise();

    public void Unlock() => modalWindowsSemaphore.Release();

    /// <returns>The window that is expected to take over.</returns>
    public IWindow? HideCurrentFocusedWindow()
    {
        var focused = focusQueue.Current;
        bool leadsBack = focused != null && focused == history.Top as IFocusable && history.BelowTop != null;
        var next = leadsBack ? history.BelowTop as IWindow : focusQueue.Next as IWindow;
        (focused as IUIElement)?.Hide();
        return next;
    }

    /// <summary>
    /// Hides a window out of turn and takes it out of focus, history and picture; if it was still waiting to show, it stays away. It
    /// stays registered. The callback comes at the end.
    /// </summary>
    public void DropWindow(IWindow window, Action? callback = null)
    {
        if (window == null)
        {
            Exceptions.Throw(new ArgumentNullException(nameof(window)));
            return;
        }

        CommandWorker.Lock();
        if (window is UIElement element)
            CancelShowRequest(element);

        if (window is Window component && (component.IsShowing || component.IsVisible))
            component.DropInternal(Complete);
        else
            Complete();

        void Complete()
        {
            if (window is Window { IsShowing: false } dropped)
                TakeOut(dropped);

            CommandWorker.Unlock();
            if (!CommandWorker.IsLocked)
                BringBackTop(window as IHistoryTrigger);

            focusQueue.Restore();
            EachHandler.Call(callback);
        }
    }

    public void DropWindowsFromGroup(string groupKey)
    {
        foreach (var window in GetWindows().Where(window => window.Group == groupKey))
            DropWindow(window);
    }

    /// <summary>Leaves out what is gone.</summary>
    public void Validate()
    {
        focusQueue.Validate();
        history.Validate();
    }

    /// <summary>A new window gets its ground.</summary>
    protected internal abstract void AssignWindow(Window newWindow);

    /// <summary>The window now has this place among those that are seen.</summary>
    protected internal abstract void SortWindow(Window window, int index);

    /// <summary>An unregistered window is about to go, or has gone.</summary>
    protected virtual void RemoveWindowInternal(Window window) { }

    /// <summary>It still has its place in the history, and no other window took it on the screen.</summary>
    internal bool MayComeBack(IHistoryTrigger window) => history.PositionOf(window) >= 0 && !history.IsReplaced(window);

    /// <summary>The top of the history is shown or switched on if it is not.</summary>
    /// <param name="gone">The window that left.</param>
    internal void BringBackTop(IHistoryTrigger? gone)
    {
        if (history.Top is not UIElement top || top == gone as UIElement)
            return;

        if (top is { IsHidden: true, IsRegisteredInShowQueue: false })
            top.Show(new ShowCallArgs { callType = CallType.History, CallSourceWindow = gone as IWindow });
        else if (top is { IsVisible: true, IsEnabled: false })
            top.Enable();
    }

    internal void Close()
    {
        Scenes.SceneUnloaded -= RemoveWindowsOf;
        CommandWorker.ClearTasks();
    }

    private static string KeyOf(IHistoryTrigger window) => (window as IWindow)?.Key ?? "";

    private static void TellTransition(
        Action<IHistoryTrigger?, IHistoryTrigger?>? handlers, IHistoryTrigger? from, IHistoryTrigger? to) =>
        EachHandler.Call(handlers, handler => handler(from, to));

    /// <summary>A refused request is answered, too.</summary>
    private void Register(UITask task, ShowHideCallArgs args)
    {
        if (!CommandWorker.RegisterTask(task))
            args.Terminate();
    }

    private void MoveKey(string oldKey, string newKey)
    {
        if (windows.Remove(oldKey, out var window))
            windows[newKey] = window;
    }

    private void RemoveWindowsOf(Scene scene)
    {
        Validate();
        foreach (var window in GetWindows().Where(window => window.SourceScene == scene.Name))
            RemoveWindow(window.Key);
    }

    /// <summary>The window goes, or is gone already: everybody who counts on it is released.</summary>
    private void Forget(Window window)
    {
        if (GetWindow(window.Key) != window)
            return;

        window.EndTransition();
        TakeOut(window);
        RemoveWindowInternal(window);
        windows.Remove(window.Key);
        window.KeyChanged -= MoveKey;
        CommandWorker.RemoveTask(task => task.TargetElement == window);
        (window as ModalWindow)?.ReleaseLock();
        focusQueue.Restore();
    }

    private void TakeOut(Window window)
    {
        if (window is IFocusable focusable)
            focusQueue.Remove(focusable);

        if (window is IHistoryTrigger trigger)
            history.Remove(trigger);

        if (!window.IsHiding) // until then it has its place in the picture
            visibleWindows.Remove(window);
    }

    private void DisableAllButFocused()
    {
        Log.Info("[ui] Locked");
        var args = new DisableCallArgs { CallType = EnableCallType.UiLock };
        foreach (var window in visibleWindows.ToArray())
        {
            if (window != focusQueue.Current as Window)
                window.Disable(args);
        }
    }

    private void EnableAll()
    {
        Log.Info("[ui] Unlocked");
        var args = new EnableCallArgs { CallType = EnableCallType.UiLock };
        foreach (var window in visibleWindows.ToArray())
            window.Enable(args);
    }
}
