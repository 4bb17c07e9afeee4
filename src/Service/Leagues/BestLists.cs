using System.Data.Common;
using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Documents;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>
/// The best of today, of this week and of always in what everybody does alone. Games tell their player's figures when they ask. So nobody stands
/// there who has never looked, and nothing has to be sent after a drive.
/// </summary>
internal sealed class BestLists(Database data, Weeks weeks, DocumentFiles documents) : ISubject
{
    private const int shown = 7, first = 4;

    private const string members = "FROM best_lists JOIN players ON players.id = player WHERE list = @list AND period = @period";

    private static readonly string rows = $"SELECT {Member.Columns.Replace(", run", "")} {members}";

    public IReadOnlyList<string> Tables { get; } =
    [
        // Period: 0 for always, the number of the day, or below 0 that of the week.
        """
        CREATE TABLE best_lists (list TEXT NOT NULL, period INTEGER NOT NULL, player TEXT NOT NULL, score DOUBLE PRECISION NOT NULL,
            PRIMARY KEY (list, period, player))
        """,
        "CREATE INDEX best_lists_by_place ON best_lists (list, period, score DESC, player)",
    ];

    public void Open(Roads roads) => roads.Answer(MatchRoads.BestList, (player, question, _) => Show(player, question));

    private async Task<GetRankingsArgs> Show(string player, BestListQuestion question)
    {
        var known = documents.Read(
            "bestLists.json", static content => JsonSerializer.Deserialize<Dictionary<string, BestList>>(content, JsonSerializerOptions.Web));
        if (known?.GetValueOrDefault(question.list) is not { } list || !Enum.IsDefined(question.span))
            throw new RefusedException(Refusal.BadQuestion);

        await Keep(player, list, question);
        await using var connection = await data.Connect();
        return await Read(connection, player, list, question);
    }

    private async Task Keep(string player, BestList list, BestListQuestion question)
    {
        (int Period, float Score)[] told = [(0, question.always), (weeks.Day, question.today), (-weeks.Current, question.week)];
        if (told.Any(part => !(part.Score >= 0 && part.Score <= list.Most)))
            throw new RefusedException(Refusal.BadQuestion);

        await data.Together(async connection =>
        {
            await connection.ExecuteAsync(
                "DELETE FROM best_lists WHERE player = @player AND list = @list AND (period > 0 AND period < @day OR period < 0 AND period > @week)",
                new { player, question.list, day = weeks.Day, week = -weeks.Current });
            foreach (var (period, score) in told.Where(part => part.Score > 0))
                await connection.ExecuteAsync(
                    """
                    INSERT INTO best_lists (list, period, player, score) VALUES (@list, @period, @player, @score)
                    ON CONFLICT (list, period, player) DO UPDATE SET score = excluded.score WHERE excluded.score > best_lists.score
                    """,
                    new { question.list, period, player, score = (double)score });

            return true;
        });
    }

    private async Task<GetRankingsArgs> Read(DbConnection connection, string player, BestList list, BestListQuestion question)
    {
        int period = question.span switch { BestListSpan.Today => weeks.Day, BestListSpan.Week => -weeks.Current, _ => 0 };
        double shareOver = weeks.ShareOver * 7 % 1;
        Ranking[] partners =
        [
            .. InventedPlayer.All.Select(partner => (Row: partner, Score: list.ScoreOf(partner, question.list, question.span, weeks.Day, shareOver)))
                .Where(partner => partner.Score > 0).OrderByDescending(partner => partner.Score).Select(partner => RowOf(partner.Row, partner.Score)),
        ];
        var own = (await Ask("AND player = @player", "player", 1, 0)).SingleOrDefault();
        var best = Merge(await Ask("", "score DESC, player", shown, 0), partners.Take(shown));
        int all = partners.Length + await Count("", 0);
        var answer = new GetRankingsArgs { rankings = [.. best.Take(shown)], userRanking = own, totalRecordsCount = all };
        for (int i = 0; i < answer.rankings.Length; i++)
            answer.rankings[i].rank = i + 1;

        if (own == null)
            return answer;

        own.rank = 1 + await Count("AND (score > @score OR score = @score AND player < @player)", own.score) + partners.Count(row => row.score > own.score);
        if (own.rank <= first + 1)
            return answer;

        // Of equal scores players come first, then practice partners.
        var above = Merge(
            await Ask("AND (score > @score OR score = @score AND player < @player)", "score, player DESC", 1, own.score),
            partners.Where(row => row.score > own.score).TakeLast(1)).Last();
        var below = Merge(
            await Ask("AND (score < @score OR score = @score AND player > @player)", "score DESC, player", 1, own.score),
            partners.Where(row => row.score <= own.score).Take(1)).FirstOrDefault();
        above.rank = own.rank - 1;
        below?.rank = own.rank + 1;
        answer.rankings = [.. answer.rankings.Take(first), above, own, .. below == null ? Array.Empty<Ranking>() : [below]];
        return answer;

        async Task<IEnumerable<Ranking>> Ask(string which, string order, int count, double score) =>
            (await connection.QueryAsync<Member>(
                $"{rows} {which} ORDER BY {order} LIMIT @count", new { question.list, period, player, score, count })).Select(member => member.ToRow());

        async Task<int> Count(string which, double score) =>
            (int)await connection.ExecuteScalarAsync<long>($"SELECT COUNT(*) {members} {which}", new { question.list, period, player, score });
    }

    private static IEnumerable<Ranking> Merge(IEnumerable<Ranking> players, IEnumerable<Ranking> partners) =>
        players.Concat(partners).OrderByDescending(row => row.score).ThenBy(row => row.isPracticePartner);

    private static Ranking RowOf(InventedPlayer partner, float score)
    {
        var row = Member.RowOf(partner, null);
        row.score = score;
        return row;
    }
}
