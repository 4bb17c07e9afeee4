using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Messages;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>
/// What past weeks have brought a player. Worked out when he first asks some time after the end of a week, then owed until his game says
/// that he has it.
/// </summary>
internal sealed class Rewards(Database data, Weeks weeks, Standings standings, WeeklyLeague league, Mailbox mailbox) : ISubject
{
    private const int mostCredited = 1000;

    public IReadOnlyList<string> Tables { get; } =
    [
        $"""
        CREATE TABLE rewards (
            id {Database.Counted}, player TEXT NOT NULL, week INTEGER NOT NULL, scope TEXT NOT NULL, category TEXT NOT NULL,
            place INTEGER NOT NULL, score DOUBLE PRECISION NOT NULL, coins INTEGER NOT NULL, is_credited INTEGER NOT NULL,
            UNIQUE (player, week, scope, category))
        """,
        "CREATE TABLE settled_weeks (player TEXT NOT NULL, week INTEGER NOT NULL, PRIMARY KEY (player, week))",
        "CREATE TABLE week_ends (week INTEGER PRIMARY KEY, noted BIGINT NOT NULL)",
    ];

    public void Open(Roads roads) => roads.Answer(MatchRoads.Rewards, async (player, question, _) =>
    {
        if (question.credited.Length > mostCredited)
            throw new RefusedException(Refusal.BadQuestion);

        foreach (int week in await OpenWeeks(player))
            await data.Together(connection => Settle(connection, player, week));

        if (question.credited.Length > 0)
        {
            await data.Together(connection => connection.ExecuteAsync(
                "UPDATE rewards SET is_credited = 1 WHERE player = @player AND id = @id", question.credited.Select(id => new { player, id })));
        }

        await using var connection = await data.Connect();
        var owed = await connection.QueryAsync<Owed>(
            "SELECT id, scope, category, place, score, coins FROM rewards WHERE player = @player AND is_credited = 0 ORDER BY id", new { player });
        return new GetRewardsArgs { rewards = [.. owed.Select(reward => reward.ToReward())] };
    });

    private async Task<List<int>> OpenWeeks(string player)
    {
        await using var connection = await data.Connect();
        if (await connection.ExecuteScalarAsync<int?>("SELECT MAX(week) FROM settled_weeks WHERE player = @player", new { player }) >= weeks.Current)
        {
            // It was paid while the clock was far ahead, and has not ended yet.
            await connection.ExecuteAsync(
                "DELETE FROM settled_weeks WHERE player = @player AND week >= @Current", new { player, weeks.Current });
        }

        var open = await connection.QueryAsync<int>(
            """
            SELECT DISTINCT week FROM scores WHERE player = @player AND week < @Current
            AND week NOT IN (SELECT week FROM settled_weeks WHERE player = @player) ORDER BY week
            """,
            new { player, weeks.Current });
        return open.AsList();
    }

    private async Task<int> Settle(DbConnection connection, string player, int week)
    {
        if (await SecondsToPrizes(connection, week) is > 0 and var seconds)
        {
            await mailbox.Tell(connection, new Message { kind = MessageKind.News, receiver = player }, seconds); // then his game asks again
            return 0;
        }

        int isFirst = await connection.ExecuteAsync(
            "INSERT INTO settled_weeks (player, week) VALUES (@player, @week) ON CONFLICT DO NOTHING", new { player, week });
        if (isFirst == 0)
            return 0;

        string country = await connection.ExecuteScalarAsync<string?>("SELECT country FROM players WHERE id = @player", new { player }) ?? "";
        var categories = await connection.QueryAsync<string>(
            "SELECT category FROM scores WHERE player = @player AND week = @week", new { player, week });
        foreach (string category in categories.AsList())
        {
            if (await league.Show(connection, player, week, category) is { userRanking: { score: > 0 } own } group)
                await Owe(connection, player, week, RewardInfo.League, category, own, Prizes.InGroup(group.league ?? 0, own.rank));

            var world = new Ladder(category, week);
            if (await standings.RowOf(connection, world, player) is { score: > 0 } row)
                await Owe(connection, player, week, RewardInfo.Global, category, row, Prizes.InWorld(row.rank));

            if (country != "" && await standings.RowOf(connection, world with { Country = country }, player) is { score: > 0 } near)
                await Owe(connection, player, week, RewardInfo.Country, category, near, Prizes.InCountry(near.rank));
        }

        return 1;
    }

    /// <summary>
    /// A clock may be wrong for a moment, and a prize is never taken back. So the first who asks only notes that the week is over. A note from
    /// later than now says that the clock has gone back, and counts for nothing.
    /// </summary>
    private async Task<int> SecondsToPrizes(DbConnection connection, int week)
    {
        await connection.ExecuteAsync("DELETE FROM week_ends WHERE noted > @Now", new { weeks.Now });
        await connection.ExecuteAsync(
            "INSERT INTO week_ends (week, noted) VALUES (@week, @Now) ON CONFLICT DO NOTHING", new { week, weeks.Now });
        long noted = await connection.ExecuteScalarAsync<long>("SELECT noted FROM week_ends WHERE week = @week", new { week });
        return (int)Math.Max(0, noted + weeks.Grace - weeks.Now);
    }

    /// <summary>A week that is paid once more only changes what he has not taken yet, and never to less.</summary>
    private static async Task Owe(DbConnection connection, string player, int week, string scope, string category, Ranking row, int coins)
    {
        if (coins > 0)
        {
            await connection.ExecuteAsync(
                """
                INSERT INTO rewards (player, week, scope, category, place, score, coins, is_credited)
                VALUES (@player, @week, @scope, @category, @rank, @score, @coins, 0)
                ON CONFLICT (player, week, scope, category) DO UPDATE SET place = excluded.place, score = excluded.score, coins = excluded.coins
                WHERE rewards.is_credited = 0 AND rewards.coins < excluded.coins
                """,
                new { player, week, scope, category, row.rank, score = (double)row.score, coins });
        }
    }

    private sealed class Owed
    {
        public long id { get; set; }

        public string scope { get; set; } = "";

        public string category { get; set; } = "";

        public int place { get; set; }

        public double score { get; set; }

        public int coins { get; set; }

        public Reward ToReward() => new()
        {
            id = id,
            name = scope,
            items = new() { [Reward.Coins] = coins },
            info = new RewardInfo { rank = place, score = (float)score, scope = scope, category = category },
        };
    }
}
