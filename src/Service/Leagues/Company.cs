using System.Data.Common;
using Dapper;
using Kerbline.Service.Data;
using Kerbline.Service.Players;

namespace Kerbline.Service.Leagues;

/// <summary>Who has driven with others in the rooms lately. Only they can have won there, and of each room one whenever an event ends.</summary>
internal sealed class Company(Database data, Sessions sessions, Weeks weeks) : ISubject
{
    /// <summary>Seconds. Games tell of a win at once, or when they reach the service again; events last five minutes and come every six.</summary>
    private const int patience = 600, shortestEvent = 300;

    public IReadOnlyList<string> Tables { get; } =
    [
        "CREATE TABLE company (player TEXT PRIMARY KEY, seen BIGINT NOT NULL, won BIGINT NOT NULL)",
        "ALTER TABLE company ADD COLUMN room TEXT NOT NULL DEFAULT ''",
    ];

    public void Open(Roads roads)
    {
    }

    /// <param name="drivers">Players who drive with others now. Whoever has made his pass up is passed over.</param>
    public async Task Note(IReadOnlyList<(string Pass, string Room)> drivers)
    {
        var players = new List<(string Player, string Room)>();
        foreach (var (pass, room) in drivers)
        {
            if (await sessions.PlayerOf(pass) is { } player)
                players.Add((player, room));
        }

        await data.Together(connection => connection.ExecuteAsync(
            """
            INSERT INTO company (player, seen, won, room) VALUES (@Player, @Now, 0, @Room)
            ON CONFLICT (player) DO UPDATE SET seen = excluded.seen, room = excluded.room
            """,
            players.Select(entry => new { entry.Player, weeks.Now, entry.Room })));
    }

    /// <summary>
    /// Takes a win that he can have had. Inside the asker's own transaction. What lies far ahead comes from a clock that was wrong, and counts for
    /// nothing.
    /// </summary>
    public async Task<bool> TakeWin(DbConnection connection, string player) => await connection.ExecuteAsync(
        """
        UPDATE company SET won = @Now WHERE player = @player AND ABS(seen - @Now) <= @patience
        AND NOT EXISTS (SELECT 1 FROM company AS mate WHERE (mate.room = company.room OR mate.player = company.player) AND ABS(mate.won - @Now) < @shortestEvent)
        """,
        new { player, weeks.Now, patience, shortestEvent }) > 0;
}
