using Kerbline.Engine.Drawing;
using Velmorin.UI.DefinedWindows;

namespace Velmorin.UI;

/// <summary>
/// Stands in for the window system: no windows, and the ones that the framework needs itself come and go unseen.
/// </summary>
[RequiredModules]
public sealed class QuietUI : QuietModule, IUIModule, IDefinedWindows
{
    private readonly QuietWindow loadingWindow = new("LoadingWindow");

    public Camera? Camera => null;

    public int Layer => 0;

    public bool IsShrankToSafeArea => false;

    public IDefinedWindows DefinedWindows => this;

    public ILoadingWindow LoadingWindow => loadingWindow;

    public IWindow ActivityWindow { get; } = new QuietWindow("ActivityWindow");

    public IMessageDialog MessageDialog { get; } = new QuietMessageDialog();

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

    public event Action<string>? ButtonClicked;

    public void RegisterWindow(IWindow window) { }

    public IWindow? LoadAndRegisterWindow(string resourcesPath, string? overrideKey = null) => null;

    public void UnloadRegisteredWindow(IWindow window) { }

    public void UnloadRegisteredWindow(string windowKey) { }

    public IWindow? GetCurrentFocusedWindow() => null;

    public IWindow? GetTopHistoryWindow() => null;

    public List<IWindow> GetWindowsHistory() => [];

    public IWindow? HideCurrentFocusedWindow() => null;

    public void DropWindowsFromGroup(string groupKey) { }

    public void PushWindowToHistory(string windowKey) { }

    public void RemoveWindowFromHistory(IHistoryTrigger window) { }

    public IWindow? GetWindow(string key) => null;

    public IWindow? GetWindow(Type windowType) => null;

    public T? GetWindow<T>() where T : class => null;

    public T? GetWindow<T>(string key) where T : class => null;

    public List<T> GetWindows<T>() where T : class => [];

    public IWindow? ShowWindow(string key) => null;

    public IWindow? HideWindow(string key) => null;

    public void CleanUpCanvases() { }
}
