using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using OBRIN;

namespace Kerbline.Service.Players;

/// <summary>Who is there, and what he does. Every question for messages counts as a sign of life.</summary>
internal sealed class Presence(Database data, Weeks weeks) : ISubject
{
    /// <summary>Seconds without a word after which somebody has gone.</summary>
    public const int Patience = 120;

    private const int longestCategory = 100, signEvery = 30;

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE presence (
            player TEXT PRIMARY KEY, status INTEGER NOT NULL, category TEXT NOT NULL, seen BIGINT NOT NULL, taken BIGINT NOT NULL)
        """,
        "CREATE INDEX presence_by_category ON presence (category, status)",
        "ALTER TABLE presence ADD COLUMN asked BIGINT NOT NULL DEFAULT 0", // when he asked for an opponent; 0: somebody was found
    ];

    public void Open(Roads roads) => roads.Answer(MatchRoads.Status, async (player, change, _) =>
    {
        if (!Enum.IsDefined(change.status) || change.category?.Length > longestCategory)
            throw new RefusedException(Refusal.BadQuestion);

        await data.Change(set, new { player, status = (int)change.status, category = change.category ?? "", now = weeks.Now });
        return new Nothing();
    });

    /// <summary>Inside the asker's own transaction.</summary>
    public static Task Set(DbConnection connection, string player, UserStatus status, string category, long now) =>
        connection.ExecuteAsync(set, new { player, status = (int)status, category, now });

    /// <summary>He is still there.</summary>
    public async Task Greet(string player)
    {
        long? seen;
        await using (var connection = await data.Connect())
            seen = await connection.ExecuteScalarAsync<long?>("SELECT seen FROM presence WHERE player = @player", new { player });

        if (seen is not { } last || Math.Abs(last - weeks.Now) > signEvery)
        {
            await data.Change(
                """
                INSERT INTO presence (player, status, category, seen, taken) VALUES (@player, @status, '', @Now, 0)
                ON CONFLICT (player) DO UPDATE SET seen = excluded.seen
                """,
                new { player, status = (int)UserStatus.Active, weeks.Now });
        }
    }

    /// <summary>Players who wait or play now, by category.</summary>
    public async Task<Dictionary<string, int>> Count()
    {
        await using var connection = await data.Connect();
        var counts = await connection.QueryAsync<(string Category, long Players)>(
            """
            SELECT category, COUNT(*) FROM presence
            WHERE category <> '' AND status IN (@playing, @waiting) AND ABS(seen - @Now) <= @Patience GROUP BY category
            """,
            new { playing = (int)UserStatus.Playing, waiting = (int)UserStatus.Waiting, weeks.Now, Patience });
        return counts.ToDictionary(count => count.Category, count => (int)count.Players);
    }

    /// <summary>Who no longer waits (4) has answered whoever was given to him, or has gone.</summary>
    private const string set =
        """
        INSERT INTO presence (player, status, category, seen, taken) VALUES (@player, @status, @category, @now, 0)
        ON CONFLICT (player) DO UPDATE SET status = excluded.status, category = excluded.category, seen = excluded.seen,
            taken = CASE WHEN excluded.status = 4 THEN presence.taken ELSE 0 END
        """;
}
