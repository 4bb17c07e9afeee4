using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Players;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>
/// Takes scores of players: for the league only with the drive behind them, and wins only in the week's scenery, from those whom the rooms have
/// seen with others.
/// </summary>
internal sealed class Scores(Database data, Weeks weeks, WeekPlan plan, RunStore runs, Standings standings, Company company) : ISubject
{
    private const int longestId = 64;

    public IReadOnlyList<string> Tables { get; } =
    [
        "ALTER TABLE scores ADD COLUMN report TEXT NOT NULL DEFAULT ''",
        "CREATE INDEX scores_by_place ON scores (week, category, score DESC, player)",
        "CREATE INDEX scores_by_player ON scores (player, week)",
        "CREATE TABLE best_scores (category TEXT NOT NULL, player TEXT NOT NULL, score DOUBLE PRECISION NOT NULL, PRIMARY KEY (category, player))",
        "CREATE INDEX best_scores_by_place ON best_scores (category, score DESC, player)",
        // Nobody can have them, but they were believed once.
        $"DELETE FROM best_scores WHERE category = '{ScoreReport.OpenLeague}' AND score > 1000",
        $"DELETE FROM scores WHERE category = '{ScoreReport.OpenLeague}' AND score > 1000",
    ];

    public void Open(Roads roads) => roads.Answer(MatchRoads.ReportScore, async (player, report, _) =>
    {
        await Take(player, report);
        await using var connection = await data.Connect();
        var own = await standings.RowOf(connection, new Ladder(report.category, weeks.Current), player);
        return new ScoreReportArgs { rank = own?.rank ?? 0, score = own?.score ?? 0 };
    });

    private async Task Take(string player, ScoreReport report)
    {
        bool isAdded = report.category.StartsWith(ScoreReport.Additive, StringComparison.Ordinal);
        int? week = isAdded ? WeekOfWin(report.category[ScoreReport.Additive.Length..]) : weeks.Current;
        if (week == null || report.id.Length is 0 or > longestId || (isAdded ? report.score != 1 : report.category != ScoreReport.OpenLeague))
            throw new RefusedException(Refusal.BadQuestion);

        await data.Together(async connection =>
        {
            if (isAdded)
                await Add(connection, player, week.Value, report);
            else
                await Compare(connection, player, week.Value, report);

            return true;
        });
    }

    /// <summary>This week, or the last one for a match that went on over its end. Null: nobody drives there together.</summary>
    private int? WeekOfWin(string mode)
    {
        int week = weeks.Current;
        if (mode == plan.ModeOf(week))
            return week;

        bool hasJustBegun = week > 0 && weeks.Seconds - weeks.SecondsLeft < weeks.Grace;
        return hasJustBegun && mode == plan.ModeOf(week - 1) ? week - 1 : null;
    }

    private async Task Add(DbConnection connection, string player, int week, ScoreReport report)
    {
        string? last = await connection.ExecuteScalarAsync<string?>(
            "SELECT report FROM scores WHERE week = @week AND category = @category AND player = @player", new { week, report.category, player });
        if (last == report.id)
            return; // the answer was lost

        if (!await company.TakeWin(connection, player))
            throw new RefusedException(Refusal.NotFound, 404);

        await connection.ExecuteAsync(
            """
            INSERT INTO scores (week, category, player, score, report) VALUES (@week, @category, @player, 1, @id)
            ON CONFLICT (week, category, player) DO UPDATE SET score = scores.score + 1, report = excluded.report
            """,
            new { week, report.category, player, report.id });
        await connection.ExecuteAsync(
            """
            INSERT INTO best_scores (category, player, score) VALUES (@category, @player, 1)
            ON CONFLICT (category, player) DO UPDATE SET score = best_scores.score + 1
            """,
            new { report.category, player });
    }

    private async Task Compare(DbConnection connection, string player, int week, ScoreReport report)
    {
        string mission = plan.MissionOf(week);
        if (await runs.Check(connection, player, report.run, mission, report.score) is not { } drive)
            throw new RefusedException(Refusal.BadQuestion);

        var known = await connection.QuerySingleOrDefaultAsync<(double? Score, string? Run)>(
            "SELECT score, run FROM scores WHERE week = @week AND category = @category AND player = @player", new { week, report.category, player });
        if (known.Score >= report.score)
            return;

        string run = await runs.Keep(connection, player, drive, report.run!, known.Run);
        var values = new { week, report.category, player, score = (double)report.score, run, report.id };
        await connection.ExecuteAsync(
            """
            INSERT INTO scores (week, category, player, score, run, report) VALUES (@week, @category, @player, @score, @run, @id)
            ON CONFLICT (week, category, player) DO UPDATE SET score = excluded.score, run = excluded.run, report = excluded.report
            """,
            values);
        await connection.ExecuteAsync(
            """
            INSERT INTO best_scores (category, player, score) VALUES (@category, @player, @score)
            ON CONFLICT (category, player) DO UPDATE SET score = excluded.score WHERE excluded.score > best_scores.score
            """,
            values);
    }
}
