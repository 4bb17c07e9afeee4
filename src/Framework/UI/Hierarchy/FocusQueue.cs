namespace Velmorin.UI;

/// <summary>
/// Who gets the focus, and who is next. Stronger windows stand behind weaker ones; the last one has it.
/// </summary>
/// <param name="focused">Told after a window got the focus.</param>
/// <param name="unfocused">Told after a window lost it.</param>
internal sealed class FocusQueue(Action<IFocusable> focused, Action<IFocusable> unfocused)
{
    private readonly List<IFocusable> windows = [];

    public IFocusable? Current => windows.Count > 0 ? windows[^1] : null;

    /// <summary>The one that gets it when the present one goes.</summary>
    public IFocusable? Next => windows.Count > 1 ? windows[^2] : null;

    /// <summary>A weaker window joins below the present one and has to wait.</summary>
    public void Focus(IFocusable window)
    {
        var previous = Current is { } current && current != window && PowerOf(current) <= PowerOf(window) ? current : null;
        windows.Remove(window);
        windows.Insert(windows.FindLastIndex(other => PowerOf(other) <= PowerOf(window)) + 1, window);
        if (previous != null)
            Leave(previous);

        if (Current == window)
            Enter(window);
    }

    public void Unfocus(IFocusable window)
    {
        bool hadIt = Current == window;
        if (!windows.Remove(window))
        {
            Log.WarningFormat(
                "[ui] Window {0} send a request to unfocus itself, but it is not present in the focus queue",
                (window as IWindow)?.Key);
            return;
        }

        if (!hadIt)
            return;

        Leave(window);
        if (Current is { } next)
            Enter(next);
    }

    /// <summary>Without telling anybody: <see cref="Restore"/> follows.</summary>
    public void Remove(IFocusable window) => windows.Remove(window);

    /// <summary>The last one gets the focus if it does not have it.</summary>
    public void Restore()
    {
        if (Current is { IsFocused: false } current)
            Enter(current);
    }

    public void Validate() => windows.RemoveAll(window => window.Alive() == null);

    private void Enter(IFocusable window)
    {
        window.Focus();
        focused(window);
    }

    private void Leave(IFocusable window)
    {
        window.Unfocus();
        unfocused(window);
    }

    private static int PowerOf(IFocusable window) => (window as IUIElement)?.HierarchyPower ?? 0;
}
