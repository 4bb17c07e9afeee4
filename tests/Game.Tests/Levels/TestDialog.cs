using Velmorin.UI.DefinedWindows;

namespace Kerbline.Game.Tests.Levels;

/// <summary>Keeps what the player would read.</summary>
internal sealed class TestDialog : IMessageDialog
{
    public List<string> Told { get; } = [];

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

    public void Show(string title, string text, string[] buttons, Action<int>? dialogPressCallback = null) => Told.Add(text);

    public void Show(MessageDialogContent content, Action<int>? dialogPressCallback = null) =>
        Told.Add(content.textContent.labelText.localeKey);

    public void Hide() { }
}
