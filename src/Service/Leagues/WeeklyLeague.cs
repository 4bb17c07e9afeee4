using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Players;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>
/// The league of the week: everybody drives the same mission, in groups of players who are about as good. Practice partners fill a
/// group up and make room for players who join.
/// </summary>
internal sealed class WeeklyLeague(Database data, Weeks weeks, WeekPlan plan) : ISubject
{
    private const int groupSize = 20, highestLeague = 4;

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE league_places (
            week INTEGER NOT NULL, category TEXT NOT NULL, player TEXT NOT NULL, league INTEGER NOT NULL, chunk TEXT NOT NULL,
            PRIMARY KEY (week, category, player))
        """,
        """
        CREATE TABLE scores (
            week INTEGER NOT NULL, category TEXT NOT NULL, player TEXT NOT NULL, score DOUBLE PRECISION NOT NULL, run TEXT,
            PRIMARY KEY (week, category, player))
        """,
        "CREATE INDEX league_places_by_player ON league_places (player, week)",
    ];

    public void Open(Roads roads)
    {
        roads.Answer(MatchRoads.ManageLeague, (player, question, _) => Manage(player, question));
        roads.Answer(MatchRoads.League, async (player, question, _) =>
        {
            await using var connection = await data.Connect();
            return await Show(connection, player, weeks.Current, question.category ?? ScoreReport.OpenLeague)
                ?? throw new RefusedException(Refusal.NotFound, 404);
        });
    }

    /// <summary>The player's group, the best first. Null: he had none in that week.</summary>
    public async Task<GetHighscoreLeagueListArgs?> Show(DbConnection connection, string player, int week, string category)
    {
        if (await PlaceOf(connection, player, week, category) is not { } place)
            return null;

        var rows = await Group(connection, place, week, category);
        return new GetHighscoreLeagueListArgs
        {
            rankings = rows,
            userRanking = rows.First(row => row.id == player),
            totalRecordsCount = rows.Length,
            league = place.league,
            chunkId = place.chunk,
            week = week,
            secondsToEnd = week == weeks.Current ? weeks.SecondsLeft : 0,
        };
    }

    private async Task<ManageHighscoreLeagueArgs> Manage(string player, LeagueQuestion question)
    {
        string category = question.category ?? ScoreReport.OpenLeague;
        if (category != ScoreReport.OpenLeague)
            throw new RefusedException(Refusal.BadQuestion);

        int week = weeks.Current;
        LeagueResult? last, present;
        await using (var connection = await data.Connect())
        {
            last = await ResultOf(connection, player, await LastWeekOf(connection, player, week, category), category);
            present = await ResultOf(connection, player, week, category);
        }

        if (question.level is { } wanted && present == null)
        {
            int highest = (last?.league ?? 0) + (last?.rank is >= 1 and <= Prizes.PlacesThatRise ? 1 : 0);
            int league = Math.Clamp(wanted, 0, Math.Min(highest, highestLeague));
            await data.Together(connection => Join(connection, player, week, category, league));
            await using var connection = await data.Connect();
            present = await ResultOf(connection, player, week, category);
        }

        var answer = new ManageHighscoreLeagueArgs { remainingLeaguetime = weeks.SecondsLeft };
        if (last != null)
            answer.lastWeekResults[category] = last;

        if (present != null)
            answer.currentWeekResults[category] = present;

        return answer;
    }

    /// <summary>The first group with a place for him.</summary>
    private static async Task<int> Join(DbConnection connection, string player, int week, string category, int league)
    {
        string? chunk = await connection.ExecuteScalarAsync<string?>(
            """
            SELECT chunk FROM league_places WHERE week = @week AND category = @category AND league = @league
            GROUP BY chunk HAVING COUNT(*) < @groupSize ORDER BY COUNT(*) DESC, chunk LIMIT 1
            """,
            new { week, category, league, groupSize });
        chunk ??= $"{week}-{league}-{Guid.NewGuid().ToString("N")[..8]}";
        return await connection.ExecuteAsync(
            """
            INSERT INTO league_places (week, category, player, league, chunk)
            VALUES (@week, @category, @player, @league, @chunk) ON CONFLICT DO NOTHING
            """,
            new { week, category, player, league, chunk });
    }

    /// <summary>Before this one. Whoever stays away for some weeks goes on where he was: nobody falls.</summary>
    private static async Task<int> LastWeekOf(DbConnection connection, string player, int week, string category) =>
        await connection.ExecuteScalarAsync<int?>(
            "SELECT MAX(week) FROM league_places WHERE week < @week AND category = @category AND player = @player",
            new { week, category, player }) ?? -1;

    private static Task<Place?> PlaceOf(DbConnection connection, string player, int week, string category) =>
        connection.QuerySingleOrDefaultAsync<Place>(
            "SELECT league, chunk FROM league_places WHERE week = @week AND category = @category AND player = @player",
            new { week, category, player });

    /// <summary>Null: he had no place in that week.</summary>
    private async Task<LeagueResult?> ResultOf(DbConnection connection, string player, int week, string category) =>
        await Show(connection, player, week, category) is { userRanking: { } row } group
            ? new LeagueResult { league = group.league, chunkId = group.chunkId, week = week, rank = row.rank }
            : null;

    /// <summary>All of a group, the best first. Players who have not driven stand at the end.</summary>
    private async Task<Ranking[]> Group(DbConnection connection, Place place, int week, string category)
    {
        var members = await connection.QueryAsync<Member>(
            $"""
            SELECT {Member.Columns} FROM league_places
            JOIN players ON players.id = league_places.player
            LEFT JOIN scores ON scores.week = league_places.week AND scores.category = league_places.category AND scores.player = players.id
            WHERE league_places.week = @week AND league_places.category = @category AND chunk = @chunk
            """,
            new { week, category, place.chunk });
        var rows = members.Select(member => member.ToRow()).ToList();
        double shareOver = week == weeks.Current ? weeks.ShareOver : 1;
        var drives = PracticeRuns.For(plan.MissionOf(week));
        rows.AddRange(Partners(place).Take(groupSize - rows.Count)
            .Select(partner => Member.RowOf(partner, partner.BestRun(week, shareOver, drives))));
        return Ranked(rows, place.league);
    }

    private static Ranking[] Ranked(IEnumerable<Ranking> rows, int league)
    {
        Ranking[] ranked =
        [
            .. rows.OrderByDescending(row => row.score).ThenBy(row => row.isPracticePartner).ThenBy(row => row.id, StringComparer.Ordinal),
        ];
        for (int i = 0; i < ranked.Length; i++)
        {
            (ranked[i].rank, ranked[i].realRank, ranked[i].league) = (i + 1, i, league);
            ranked[i].scoreText = ranked[i].score.ToString("0");
            ranked[i].rewards = Prizes.Items(Prizes.InGroup(league, i + 1));
        }

        return ranked;
    }

    /// <summary>Always the same ones for a group, about as good as its league.</summary>
    private static IEnumerable<InventedPlayer> Partners(Place place)
    {
        int start = place.chunk.Sum(letter => letter * 7);
        double middle = (place.league + 0.5) / (highestLeague + 1);
        return Enumerable.Range(0, InventedPlayer.All.Count)
            .Select(step => InventedPlayer.All[(start + step * 7) % InventedPlayer.All.Count])
            .Where(partner => Math.Abs(partner.Skill - middle) < 0.25);
    }

    private sealed class Place
    {
        public int league { get; set; }

        public string chunk { get; set; } = "";
    }
}
