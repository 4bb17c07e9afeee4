using Dapper;
using Kerbline.Content.Measures;
using Microsoft.Data.Sqlite;

namespace Kerbline.Measure.Crowd;

/// <summary>Compares the purses of all players with what the service has written down.</summary>
internal static class CrowdBooks
{
    /// <summary>Before the first week: the service forgets gifts of earlier ones.</summary>
    public static void KeepGifts(string file)
    {
        using var data = new SqliteConnection($"Data Source={file}");
        data.Execute(
            """
            CREATE TABLE old_gifts AS SELECT * FROM gifts;
            CREATE TRIGGER keep_gifts AFTER DELETE ON gifts
                BEGIN INSERT INTO old_gifts VALUES (old.day, old.receiver, old.sender, old.kind); END
            """);
    }

    public static IEnumerable<Figure> Check(string file, IReadOnlyList<CrowdPlayer> players)
    {
        using var data = new SqliteConnection($"Data Source={file}");
        var won = Sum(data,
            $"""
            SELECT player, SUM(CASE winner WHEN '' THEN 0 WHEN player THEN {CrowdPlayer.Stake} ELSE -{CrowdPlayer.Stake} END) FROM battles
            JOIN battle_sides ON battle = id WHERE begun IS NOT NULL AND player NOT LIKE 'g_bot%' GROUP BY player
            """);
        var rewards = Sum(data, "SELECT player, SUM(coins) FROM rewards WHERE is_credited = 1 GROUP BY player");
        var gifts = Sum(data,
            $"""
            SELECT receiver, COUNT(*) * {CrowdPlayer.Gift} FROM (SELECT * FROM gifts UNION ALL SELECT * FROM old_gifts)
            WHERE kind = 'g' GROUP BY receiver
            """);

        long wrong = 0;
        int mistaken = 0;
        foreach (var player in players)
        {
            long expected = CrowdPlayer.Purse + won.GetValueOrDefault(player.Id) + rewards.GetValueOrDefault(player.Id) + gifts.GetValueOrDefault(player.Id);
            wrong += Math.Abs(player.AllCoins - expected);
            mistaken += player.AllCoins != expected ? 1 : 0;
        }

        yield return new Figure("coins.wrong", wrong, $"coins, at {mistaken} players");
        yield return new Figure("coins.all", players.Sum(player => (long)player.AllCoins), $"in all purses: {CrowdPlayer.Purse * players.Count} from the beginning");
        yield return new Figure("coins.duels", won.Values.Sum(), "won from practice partners, less those lost to them");
        yield return new Figure("coins.rewards", rewards.Values.Sum(), "");
        yield return new Figure("coins.gifts", gifts.Values.Sum(), "");
        yield return Count("duels", "SELECT COUNT(*) FROM battles WHERE winner IS NOT NULL");
        yield return Count("duels.between-players", "SELECT COUNT(*) FROM (SELECT 1 FROM battle_sides WHERE entry IS NOT NULL GROUP BY battle HAVING COUNT(*) = 2)");
        yield return Count("duels.undecided", "SELECT COUNT(*) FROM battles WHERE winner IS NULL AND id IN (SELECT battle FROM battle_sides WHERE entry IS NOT NULL)");
        yield return Count("leagues.double", "SELECT COUNT(*) FROM (SELECT 1 FROM league_places GROUP BY week, player, category HAVING COUNT(*) > 1)");
        yield return Count("leagues.overfull", "SELECT COUNT(*) FROM (SELECT 1 FROM league_places GROUP BY chunk HAVING COUNT(*) > 20)");
        yield return Count("rewards", "SELECT COUNT(*) FROM rewards");
        yield return Count("rewards.owed", "SELECT COUNT(*) FROM rewards WHERE is_credited = 0");

        Figure Count(string name, string sql) => new(name, data.ExecuteScalar<long>(sql), "");
    }

    private static Dictionary<string, long> Sum(SqliteConnection data, string sql) =>
        data.Query<(string Player, long Coins)>(sql).ToDictionary(row => row.Player, row => row.Coins);
}
