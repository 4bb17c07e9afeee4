using Kerbline.Plugins.Social;
using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Stands in for the account for games that a phone has. There is one player; what he reaches stays on this computer, and the game's own pages
/// show it. Signing in asks nobody, but in the trial it may be slow, fail or be cancelled.
/// </summary>
public sealed class GamesAccount
{
    /// <summary>Keys of the windows that show trophies and lists of the best. They come with the menu.</summary>
    public const string TrophiesWindow = "Trophies", ListsWindow = "BestLists";

    /// <summary>What the page of lists is to begin with. Id: null for the first one.</summary>
    public static (string? Id, LeaderboardTimeScope Scope) Wanted { get => wanted.Value; set => wanted.Value = value; }

    /// <summary>How the player calls himself. Set by whoever knows it.</summary>
    public static Func<string> NameOfPlayer { get => name.Value; set => name.Value = value; }

    /// <summary>The player looks at what he has reached.</summary>
    public static bool IsPageOpen => Core.UI.GetWindow(TrophiesWindow) is { IsEnabled: true } || Core.UI.GetWindow(ListsWindow) is { IsEnabled: true };

    public bool IsAuthenticated { get; private set; }

    /// <param name="answer">Whether he is signed in now. Never inside the call.</param>
    public void Authenticate(Action<bool> answer)
    {
        var (end, delay) = (TrialRules.Current.End, OutsideChoice.Current.IsTrial ? TrialRules.Current.Delay : 0);
        if (end == TrialEnd.Silent)
            return;

        Core.BehaviourHost.InvokeAfterRealtime(() =>
        {
            IsAuthenticated = end is not (TrialEnd.Cancelled or TrialEnd.Failed);
            answer(IsAuthenticated);
        }, delay);
    }

    public void SignOut() => IsAuthenticated = false;

    public void SubmitScore(long score, string list) => ScoreBook.Report(list, score);

    public void ReportProgress(string achievement, float percent) => TrophyCabinet.Report(achievement, percent);

    public void AddProgress(string achievement, int percent) => TrophyCabinet.Report(achievement, TrophyCabinet.ShareOf(achievement) * 100 + percent);

    public void ShowLeaderboards(string? list, LeaderboardTimeScope scope)
    {
        Wanted = (list, scope);
        Core.UI.ShowWindow(ListsWindow);
    }

    public void ShowAchievements() => Core.UI.ShowWindow(TrophiesWindow);

    private static readonly PerRun<(string? Id, LeaderboardTimeScope Scope)> wanted = new(() => (null, LeaderboardTimeScope.week));
    private static readonly PerRun<Func<string>> name = new(() => () => "");
}
