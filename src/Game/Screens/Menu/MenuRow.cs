using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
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
        if (window is not StandardWindow or ModalWindow)
            return;

        var present = row.Value;
        present.Heard.Clear();
        present.WasAsked = false;
        present.Due = FindDue(present, window);
        if (present.Due.Count > 1)
            present.Due.RemoveAll(static news => news.IsAlone);
    }

    private static List<MenuNews> FindDue(Row present, IWindow? page) =>
        [.. present.All.Where(news => news.Page?.IsInstanceOfType(page) == true && !present.Heard.Contains(news) && news.IsDue())];

    /// <summary>What waits for a visit of its own stays only if it was due before.</summary>
    private static List<MenuNews> FindDueNow(Row present, IWindow? page) =>
        FindDue(present, page).FindAll(news => !news.IsAlone || present.Due.Contains(news));

    /// <summary>In each frame, also on the road: nothing is allocated before the player is free.</summary>
    private static void Look()
    {
        var present = row.Value;
        if (!IsFree || !IsStill)
        {
            present.LastLook = Clock.RealNow;
            present.WasAsked |= Core.UI.GetCurrentFocusedWindow() is ModalWindow and not (LoadingWindow or ActivityWindow);
        }

        if (Clock.RealNow - present.LastLook < calm)
            return;

        present.LastLook = Clock.RealNow;
        present.Heard.RemoveAll(static news => !news.IsDue());
        var page = Core.UI.GetCurrentFocusedWindow();
        if (present.WasAsked)
            present.Due = FindDueNow(present, page);

        present.WasAsked = false;
        if (FindNext(present, page) is not { } next)
            return;

        present.Due.Remove(next);
        present.Heard.Add(next);
        next.Show();
    }

    private static MenuNews? FindNext(Row present, IWindow? page) => present.All.FirstOrDefault(
        news => (news.Page == null || news.Page.IsInstanceOfType(page) && present.Due.Contains(news)) && news.IsDue());

    private sealed class Row
    {
        public IReadOnlyList<MenuNews> All { get; set; } = [];

        /// <summary>
        /// What was due as he came to his page, or as he had closed a question there. What becomes due while he stays would lie over what he is about
        /// to press.
        /// </summary>
        public List<MenuNews> Due { get; set; } = [];

        /// <summary>What he has heard there and left as it was.</summary>
        public List<MenuNews> Heard { get; } = [];

        /// <summary>A question has covered the page since the last look.</summary>
        public bool WasAsked { get; set; }

        /// <summary>Real time at which he was last not free, or was told something, or there was nothing to tell.</summary>
        public double LastLook { get; set; }
    }

    private static readonly PerRun<Row> row = new(static () => new());
}
