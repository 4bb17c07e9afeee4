namespace Velmorin.UI;

/// <summary>The way that the back key goes: open screens, and those that made room for them. The top comes last.</summary>
internal sealed class WindowHistory
{
    private readonly List<IHistoryTrigger> windows = [];

    public IHistoryTrigger? Top => windows.Count > 0 ? windows[^1] : null;

    public IHistoryTrigger? BelowTop => windows.Count > 1 ? windows[^2] : null;

    public IReadOnlyList<IHistoryTrigger> All => windows;

    /// <summary>0 for the top; -1 when it is not there.</summary>
    public int PositionOf(IHistoryTrigger window) =>
        windows.IndexOf(window) is >= 0 and var index ? windows.Count - 1 - index : -1;

    /// <summary>Above all that are not stronger. Below stronger ones only, it still does not become the very first.</summary>
    /// <returns>Place of the one directly below it.</returns>
    public int Add(IHistoryTrigger window)
    {
        windows.Remove(window);
        if (windows.Count == 0)
        {
            windows.Add(window);
            return 0;
        }

        int below = Math.Max(0, windows.FindLastIndex(other => PowerOf(other) <= PowerOf(window)));
        windows.Insert(below + 1, window);
        return below;
    }

    public bool Remove(IHistoryTrigger window) => windows.Remove(window);

    public void Clear() => windows.Clear();

    public void Validate() => windows.RemoveAll(window => window.Alive() == null);

    /// <summary>A window above it has taken its place on the screen.</summary>
    public bool IsReplaced(IHistoryTrigger window) => window.HidesWhenNextWindowShows &&
        windows.Skip(windows.IndexOf(window) + 1).Any(above => PowerOf(above) == PowerOf(window));

    private static int PowerOf(IHistoryTrigger window) => (window as IUIElement)?.HierarchyPower ?? 0;
}
