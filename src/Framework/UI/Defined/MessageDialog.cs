using Velmorin.Hosting;

namespace Velmorin.UI.DefinedWindows;

/// <summary>Shows dialogs in windows that are made once and used again.</summary>
public sealed class MessageDialog : IMessageDialog
{
    private readonly List<MessageDialogWindow> activeWindows = [];
    private readonly ObjectPool<MessageDialogWindow> messageDialogPool;
    private string messageDialogPrefabPath = "";
    private bool isInitialized;

    public MessageDialog() => messageDialogPool = new ObjectPool<MessageDialogWindow>(CreateWindow, DestroyWindow);

    public bool IsEnabled => activeWindows.Exists(window => window.IsEnabled);

    public bool IsDisabled => activeWindows.Exists(window => window.IsDisabled);

    public bool IsShowing => activeWindows.Exists(window => window.IsShowing);

    public bool IsHiding => activeWindows.Exists(window => window.IsHiding);

    public bool IsVisible => activeWindows.Exists(window => window.IsVisible);

    public bool IsHidden => activeWindows.Exists(window => window.IsHidden);

    public bool IsInTransition => activeWindows.Exists(window => window.IsInTransition);

    public bool IsRegisteredInShowQueue => activeWindows.Exists(window => window.IsRegisteredInShowQueue);

    public bool IsRegisteredInHideQueue => activeWindows.Exists(window => window.IsRegisteredInHideQueue);

    public event Action<int>? ButtonPressed;

    public void Initialize(string messageDialogWindowPrefabPath, uint poolSize)
    {
        if (isInitialized)
            return;

        messageDialogPrefabPath = messageDialogWindowPrefabPath;
        isInitialized = true;
        messageDialogPool.Populate(poolSize);
    }

    public void Show(string title, string text, string[] buttons, Action<int>? dialogPressCallback = null) =>
        Ask(dialogPressCallback, (window, answer) => window.Show(title, text, buttons, answer));

    public void Show(MessageDialogContent content, Action<int>? dialogPressCallback = null) => Ask(
        dialogPressCallback,
        (window, answer) => window.Show(
            content.titleContent, content.textContent, content.buttonsContent, answer, content.picture, content.isGrave));

    public void Hide()
    {
        if (activeWindows.Count == 0)
            Log.Error("No message dialog to hide");
        else
            activeWindows[^1].Hide();
    }

    private void Ask(Action<int>? callback, Action<MessageDialogWindow, Action<int>> show)
    {
        if (messageDialogPool.Get() is not { } window)
        {
            Tell(0); // nobody can press a button, but the caller waits
            return;
        }

        activeWindows.Add(window);
        show(window, answer =>
        {
            activeWindows.Remove(window);
            Tell(answer);
        });

        void Tell(int answer)
        {
            EachHandler.Call(callback, answer);
            EachHandler.Call(ButtonPressed, answer);
        }
    }

    private MessageDialogWindow CreateWindow()
    {
        var made = Core.UI.LoadAndRegisterWindow(messageDialogPrefabPath);
        if (made is not MessageDialogWindow window)
        {
            Log.ErrorFormat("Could load message dialog prefab from '{0}'", messageDialogPrefabPath);
            return null!;
        }

        // Each needs a key of its own.
        window.SetKey(window.Key + (messageDialogPool.Count + 1));
        window.Name = window.Key;
        window.Freed += () => messageDialogPool.Release(window);
        return window;
    }

    private static void DestroyWindow(MessageDialogWindow window)
    {
        if (window.Alive() != null)
            Core.UI.UnloadRegisteredWindow(window);
    }
}
