namespace Velmorin.UI;

/// <summary>The windows that can be seen, lowest first: by layer, then by offset, then the latest on top.</summary>
internal sealed class RenderQueue
{
    private readonly List<Window> windows = [];

    public int Count => windows.Count;

    /// <summary>A copy: windows may come and go while it is walked.</summary>
    public Window[] ToArray() => [.. windows];

    /// <returns>Its new place.</returns>
    public int Update(Window window)
    {
        windows.Remove(window);
        int index = windows.FindIndex(other => IsOver(other, window));
        if (index < 0)
            index = windows.Count;

        windows.Insert(index, window);
        return index;
    }

    public void Remove(Window window) => windows.Remove(window);

    private static bool IsOver(Window other, Window window) =>
        other.RenderLayer > window.RenderLayer ||
        other.RenderLayer == window.RenderLayer && other.RenderOffset > window.RenderOffset;
}
