using Velmorin.UI;

namespace OBRIN;

/// <summary>
/// The league of the week: gives the player a group, shows it, and finds the run of the one just above him. A page says only how it
/// looks.
/// </summary>
public abstract class HighscoreLeagueWindow : StandardWindow
{
    /// <summary>Last week's place, and the league to ask for now.</summary>
    public static Func<LeagueResult, int> LeagueCalculator { get => calculator.Value; set => calculator.Value = value; }

    public ScrollableList? rankings;

    /// <summary>The first three rise.</summary>
    public static int DefaultLeagueCalculator(LeagueResult lastWeekResult) =>
        (lastWeekResult.league ?? 0) + (lastWeekResult.rank is >= 1 and <= 3 ? 1 : 0);

    protected abstract void OnDisplayLeague(int? league);

    protected abstract void OnDisplayLoading(bool active);

    protected abstract void OnDisplayError(bool active);

    protected abstract void OnDisplayTime(int secondsToEnd);

    /// <param name="opponent">The row above the player; his own when he leads.</param>
    /// <param name="ghost">His run, see <see cref="Kerbline.Contracts.Run"/>; null: there is none.</param>
    protected abstract void OnSetOpponent(Ranking opponent, string chunkId, byte[]? ghost);

    private static readonly PerRun<Func<LeagueResult, int>> calculator = new(() => DefaultLeagueCalculator);
}
