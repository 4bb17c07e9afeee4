using System.Data.Common;
using Dapper;
using Kerbline.Service.Players;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>
/// Places in rankings of any length. Players stand in the database and practice partners do not: their few rows are woven in. Of equal
/// scores players come first.
/// </summary>
internal sealed class Standings(Weeks weeks, WeekPlan plan)
{
    private const int weeksOfPartners = 6; // back from now: their best ever

    public async Task<int> Count(DbConnection connection, Ladder ladder) =>
        (int)await CountPlayers(connection, ladder) + PartnersIn(ladder).Count;

    /// <summary>Null: he has no score there.</summary>
    public async Task<Ranking?> RowOf(DbConnection connection, Ladder ladder, string player)
    {
        var member = await connection.QuerySingleOrDefaultAsync<Member>(
            $"SELECT {ColumnsOf(ladder)} {From(ladder)} AND players.id = @player",
            new { ladder.Category, ladder.Week, ladder.Country, player });
        if (member?.score is not { } score)
            return null;

        var row = member.ToRow();
        long better = await connection.ExecuteScalarAsync<long>(
            $"SELECT COUNT(*) {From(ladder)} AND (score > @score OR score = @score AND player < @player)",
            new { ladder.Category, ladder.Week, ladder.Country, player, score });
        Place(row, (int)better + PartnersIn(ladder).Count(partner => partner.Run.Run.Score > score), ladder);
        return row;
    }

    /// <summary>The player and his friends who have a score there, with their places among each other.</summary>
    public async Task<Ranking[]> AmongFriends(DbConnection connection, Ladder ladder, string player)
    {
        var friends = (await connection.QueryAsync<string>("SELECT friend FROM friends WHERE player = @player", new { player })).ToHashSet();
        var members = await connection.QueryAsync<Member>(
            $"SELECT {ColumnsOf(ladder)} {From(ladder)} AND player IN (SELECT friend FROM friends WHERE player = @player UNION SELECT @player)",
            new { ladder.Category, ladder.Week, ladder.Country, player });
        Ranking[] rows =
        [
            .. members.Select(member => member.ToRow())
                .Concat(PartnersIn(ladder).Where(partner => friends.Contains(partner.Player.Id)).Select(partner => Member.RowOf(partner.Player, partner.Run)))
                .OrderByDescending(row => row.score).ThenBy(row => row.isPracticePartner),
        ];
        for (int i = 0; i < rows.Length; i++)
        {
            Place(rows[i], i, ladder);
            rows[i].rewards = null;
        }

        return rows;
    }

    /// <param name="first">Place of the first row, from 0.</param>
    public async Task<Ranking[]> Page(DbConnection connection, Ladder ladder, int first, int count)
    {
        var partners = PartnersIn(ladder);
        int before = await PartnersBefore(connection, ladder, partners, first);
        var members = await connection.QueryAsync<Member>(
            $"SELECT {ColumnsOf(ladder)} {From(ladder)} ORDER BY score DESC, player LIMIT @count OFFSET @offset",
            new { ladder.Category, ladder.Week, ladder.Country, count, offset = first - before });
        Ranking[] rows =
        [
            .. members.Select(member => member.ToRow())
                .Concat(partners.Skip(before).Take(count).Select(partner => Member.RowOf(partner.Player, partner.Run)))
                .OrderByDescending(row => row.score).ThenBy(row => row.isPracticePartner).Take(count),
        ];
        for (int i = 0; i < rows.Length; i++)
            Place(rows[i], first + i, ladder);

        return rows;
    }

    /// <summary>How many partners stand before that place: each has as many players above him as have his score or more.</summary>
    private static async Task<int> PartnersBefore(
        DbConnection connection, Ladder ladder, List<(InventedPlayer Player, PracticeRun Run)> partners, int place)
    {
        int low = 0, high = Math.Min(partners.Count, place);
        while (low < high)
        {
            int middle = (low + high) / 2;
            long players = await CountPlayers(connection, ladder, partners[middle].Run.Run.Score);
            if (players + middle < place)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }

    private static Task<long> CountPlayers(DbConnection connection, Ladder ladder, double? least = null) =>
        connection.ExecuteScalarAsync<long>(
            $"SELECT COUNT(*) {From(ladder)}{(least == null ? "" : " AND score >= @least")}",
            new { ladder.Category, ladder.Week, ladder.Country, least });

    private List<(InventedPlayer Player, PracticeRun Run)> PartnersIn(Ladder ladder)
    {
        if (ladder.Category != ScoreReport.OpenLeague)
            return [];

        int last = ladder.Week ?? weeks.Current, first = ladder.Week ?? last - weeksOfPartners + 1;
        var drives = Enumerable.Range(first, last - first + 1)
            .Select(week => (Week: week, Share: week == weeks.Current ? weeks.ShareOver : 1, Runs: PracticeRuns.For(plan.MissionOf(week)))).ToArray();
        return
        [
            .. InventedPlayer.All.Where(partner => ladder.Country == null || partner.Country == ladder.Country)
                .Select(partner => (Player: partner, Run: drives.Select(drive => partner.BestRun(drive.Week, drive.Share, drive.Runs))
                    .OfType<PracticeRun>().MaxBy(run => run.Run.Score)))
                .Where(partner => partner.Run != null).Select(partner => (partner.Player, partner.Run!))
                .OrderByDescending(partner => partner.Item2.Run.Score),
        ];
    }

    /// <param name="place">From 0.</param>
    private static void Place(Ranking row, int place, Ladder ladder)
    {
        (row.rank, row.realRank, row.scoreText) = (place + 1, place, row.score.ToString("0"));
        if (ladder.Week != null)
        {
            row.rewards = Prizes.Items(ladder.Country switch
            {
                null => Prizes.InWorld(place + 1),
                "" => 0, // those who have chosen no flag
                _ => Prizes.InCountry(place + 1),
            });
        }
    }

    private static string ColumnsOf(Ladder ladder) => ladder.Week != null ? Member.Columns : Member.Columns.Replace(", run", "");

    private static string From(Ladder ladder) =>
        (ladder.Week == null ? "FROM best_scores" : "FROM scores") + " JOIN players ON players.id = player WHERE category = @Category"
        + (ladder.Week == null ? "" : " AND week = @Week") + (ladder.Country == null ? "" : " AND country = @Country");
}
