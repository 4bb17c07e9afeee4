using Velmorin.UI.DefinedWindows;

namespace Velmorin.UI;

/// <summary>Answers nothing: there is nobody who could press a button.</summary>
internal sealed class QuietMessageDialog : IMessageDialog
{
    public bool IsEnabled => false;

    public bool IsDisabled => false;

    public bool IsShowing => false;

    public bool IsHiding => false;

    public bool IsVisible => false;

    public bool IsHidden => false;

    public bool IsInTransition => false;

    public bool IsRegisteredInShowQueue => false;

    public bool IsRegisteredInHideQueue => false;

    public event Action<int>? ButtonPressed;

    public void Initialize(string messageDialogWindowPrefabPath, uint poolSize) { }

    public void Show(string title, string text, string[] buttons, Action<int>? dialogPressCallback = null) =>
        Log.InfoFormat("Message without a window: {0}: {1}", title, text);

    public void Show(MessageDialogContent content, Action<int>? dialogPressCallback = null) =>
        Show(content.titleContent.labelText.localeKey, content.textContent.labelText.localeKey, [], dialogPressCallback);

    public void Hide() { }
}
