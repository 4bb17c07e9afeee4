using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>Shows rankings: of the world, a country, friends or the player's own group; this week's, older ones, or of all time.</summary>
internal sealed class Rankings(Database data, Weeks weeks, Standings standings, WeeklyLeague league) : ISubject
{
    private const int longestCategory = 100, mostCategories = 10, rowsOfTotal = 10;

    public void Open(Roads roads)
    {
        roads.Answer(MatchRoads.Rankings, (player, question, _) => Show(player, question));
        roads.Answer(MatchRoads.TotalRankings, (player, question, _) => ShowTotal(player, question));
    }

    private async Task<GetRankingsArgs> Show(string player, RankingsQuestion question)
    {
        string category = question.category ?? ScoreReport.OpenLeague;
        if (question.from < 1 || question.weeksAgo < 0 || category.Length > longestCategory || !Enum.IsDefined(question.filter))
            throw new RefusedException(Refusal.BadQuestion);

        int week = weeks.Current - question.weeksAgo;
        if (week < 0)
            throw new RefusedException(Refusal.BadQuestion);

        await using var connection = await data.Connect();
        if (question.filter == ChallengeRankingFilter.League)
            return await league.Show(connection, player, week, category) ?? throw new RefusedException(Refusal.NotFound, 404);

        var ladder = new Ladder(category, question.isAllTime ? null : week);
        var answer = question.filter == ChallengeRankingFilter.Friends
            ? await AmongFriends(connection, ladder, player)
            : await Page(connection, ladder, player, question);
        if (!question.isAllTime)
            (answer.week, answer.secondsToEnd) = (week, question.weeksAgo == 0 ? weeks.SecondsLeft : 0);

        return answer;
    }

    private async Task<GetRankingsArgs> Page(DbConnection connection, Ladder ladder, string player, RankingsQuestion question)
    {
        if (question.filter == ChallengeRankingFilter.Country)
            ladder = ladder with { Country = await CountryOf(connection, player) };

        return new GetRankingsArgs
        {
            rankings = await standings.Page(connection, ladder, (question.from ?? 1) - 1, Math.Clamp(question.top, 1, RankingsQuestion.Most)),
            userRanking = await standings.RowOf(connection, ladder, player),
            totalRecordsCount = await standings.Count(connection, ladder),
        };
    }

    private async Task<GetRankingsArgs> AmongFriends(DbConnection connection, Ladder ladder, string player)
    {
        var rows = await standings.AmongFriends(connection, ladder, player);
        return new GetRankingsArgs
        {
            rankings = rows,
            userRanking = rows.FirstOrDefault(row => row.id == player),
            totalRecordsCount = rows.Length,
        };
    }

    private async Task<GetTotalRankingsArgs> ShowTotal(string player, TotalRankingsQuestion question)
    {
        if (question.categories.Length > mostCategories || question.categories.Any(category => category.Length > longestCategory))
            throw new RefusedException(Refusal.BadQuestion);

        await using var connection = await data.Connect();
        string country = await CountryOf(connection, player);
        var rankings = new List<TotalRankings>();
        foreach (string category in question.categories.Distinct())
        {
            var world = new Ladder(category, null);
            var own = world with { Country = country };
            var (best, bestOwn) = (await standings.Page(connection, world, 0, rowsOfTotal), await standings.Page(connection, own, 0, rowsOfTotal));
            rankings.Add(new TotalRankings
            {
                category = category,
                world = await With(best, world),
                country = await With(bestOwn, own),
                globalLeader = best.FirstOrDefault(),
                countryLeader = bestOwn.FirstOrDefault(),
                globalTotal = await standings.Count(connection, world),
                countryTotal = await standings.Count(connection, own),
            });
        }

        return new GetTotalRankingsArgs { rankings = [.. rankings] };

        // The player's own row stands behind the best ones when he is none of them.
        async Task<Ranking[]> With(Ranking[] rows, Ladder ladder) =>
            !rows.Any(row => row.id == player) && await standings.RowOf(connection, ladder, player) is { } row ? [.. rows, row] : rows;
    }

    private static async Task<string> CountryOf(DbConnection connection, string player) =>
        await connection.ExecuteScalarAsync<string?>("SELECT country FROM players WHERE id = @player", new { player }) ?? "";
}
