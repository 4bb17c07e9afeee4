using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.UI;
using VirovovIror.States;

namespace VirovovIror.UI;

/// <summary>
/// The one row of all that comes to somebody in the menus without a press of his. It knows when he is free to hear something, and then shows the first
/// thing that is due; whatever waits behind that comes when he is free again.
/// </summary>
public static class MenuRow
{
    /// <summary>Real seconds: what has just closed may lead him away from here, or be followed by the next card.</summary>
    private const float calm = 0.2f;

    /// <summary>
    /// A page of the menus stands, no level is about to take its place, and no question lies over it: the answer would be taken for that of the news.
    /// Below a clip or anything else that covers the game they would have the keys unseen.
    /// </summary>
    public static bool IsFree =>
        Core.States is { IsSwitchingState: false, CurrentState.Key: StateKeys.Menu } && !TarvoAsyncMultiplayerManager.IsChallengeRunning
        && Core.UI.DefinedWindows.LoadingWindow is { IsHidden: true, IsRegisteredInShowQueue: false }
        && !Core.Activity.IsEntered && Core.UI.GetCurrentFocusedWindow() is not ModalWindow;

    /// <summary>Once, when the framework has started.</summary>
    /// <param name="news">The first thing first.</param>
    public static void Open(IReadOnlyList<MenuNews> news)
    {
        row.Value.All = news;
        Core.UI.WindowShown += Come;
        Core.BehaviourHost.FrameUpdate += Look;
    }

    /// <summary>No other page is on its way.</summary>
    private static bool IsStill =>
        Core.UI.GetCurrentFocusedWindow() is FocusableWindow { IsEnabled: true, ParentHierarchy.CommandWorker.IsBusy: false };

    /// <summary>As if the player had just come to his page: he was away from the program, or the page has news of its own.</summary>
    public static void ComeAgain() => Come(Core.UI.GetCurrentFocusedWindow());

    private static void Come(IWindow? window)
    {
        if (window is StandardWindow and not ModalWindow)
            row.Value.Due = FindDue(window);
    }

    /// <summary>What becomes due while he stays would lie over what he is about to press: it waits until he comes again.</summary>
    private static List<MenuNews> FindDue(IWindow page)
    {
        var due = row.Value.All.Where(news => news.Page?.IsInstanceOfType(page) == true && news.IsDue()).ToList();
        if (due.Count > 1)
            due.RemoveAll(news => news.IsAlone);

        return due;
    }

    private static void Look()
    {
        var present = row.Value;
        if (!IsFree || !IsStill)
            present.LastLook = Clock.RealNow;

        if (Clock.RealNow - present.LastLook < calm)
            return;

        present.LastLook = Clock.RealNow;
        if (FindNext(present, Core.UI.GetCurrentFocusedWindow()) is not { } next)
            return;

        present.Due.Remove(next);
        next.Show();
    }

    private static MenuNews? FindNext(Row present, IWindow? page) => present.All.FirstOrDefault(
        news => (news.Page == null || news.Page.IsInstanceOfType(page) && present.Due.Contains(news)) && news.IsDue());

    private sealed class Row
    {
        public IReadOnlyList<MenuNews> All { get; set; } = [];

        /// <summary>What he is still to hear on the page to which he has come.</summary>
        public List<MenuNews> Due { get; set; } = [];

        public double LastLook { get; set; }
    }

    private static readonly PerRun<Row> row = new(static () => new());
}
