using Kerbline.Engine.Interface;
using Velmorin.UI.DefinedWindows;

namespace Velmorin.UI;

/// <summary>A window that nobody sees: every show and hide succeeds at once.</summary>
internal sealed class QuietWindow(string key) : ILoadingWindow
{
    public string Key => key;

    public string SourceScene => "";

    public int RenderLayer => 0;

    public int RenderOffset => 0;

    public Sheet? Canvas => null;

    public string Group => "defined";

    public float LoadingProgress { get; set; }

    public bool IsEnabled => IsVisible;

    public bool IsDisabled => !IsVisible;

    public bool IsShowing => false;

    public bool IsHiding => false;

    public bool IsVisible { get; private set; }

    public bool IsHidden => !IsVisible;

    public bool IsInTransition => false;

    public bool IsRegisteredInShowQueue => false;

    public bool IsRegisteredInHideQueue => false;

    public int HierarchyPower => 1;

    public event Action<string, string>? KeyChanged;

    public event Action? Shown;

    public event Action? Hidden;

    public event Action? Enabled;

    public event Action? Disabled;

    public event Action? WillShow;

    public event Action? WillHide;

    public void Show() => Show(null, null);

    public void Show(Action? successCallback, Action? failCallback)
    {
        IsVisible = true;
        successCallback?.Invoke();
        Shown?.Invoke();
    }

    public void ShowWithoutTransition() => Show();

    public void ShowWithoutTransition(Action? successCallback, Action? failCallback) => Show(successCallback, failCallback);

    public void Hide() => Hide(null, null);

    public void Hide(Action? successCallback, Action? failCallback)
    {
        IsVisible = false;
        successCallback?.Invoke();
        Hidden?.Invoke();
    }

    public void HideWithoutTransition() => Hide();

    public void HideWithoutTransition(Action? successCallback, Action? failCallback) => Hide(successCallback, failCallback);

    public void Enable() { }

    public void Disable() { }

    public void Drop(Action? callback = null) => Hide(callback, null);
}
