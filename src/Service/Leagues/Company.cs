using System.Data.Common;
using Dapper;
using Kerbline.Service.Data;
using Kerbline.Service.Players;

namespace Kerbline.Service.Leagues;

/// <summary>Who has driven with others in the rooms lately. Only they can have won there, and no more often than an event ends.</summary>
internal sealed class Company(Database data, Sessions sessions, Weeks weeks) : ISubject
{
    /// <summary>Seconds. Games tell of a win at once, or when they reach the service again; events come every six minutes.</summary>
    private const int patience = 600, shortestEvent = 120;

    public IReadOnlyList<string> Tables { get; } =
        ["CREATE TABLE company (player TEXT PRIMARY KEY, seen BIGINT NOT NULL, won BIGINT NOT NULL)"];

    public void Open(Roads roads)
    {
    }

    /// <param name="passes">Of players who drive with others now. Whoever has made one up is passed over.</param>
    public async Task Note(IReadOnlyList<string> passes)
    {
        var players = new List<string>();
        foreach (string pass in passes)
        {
            if (await sessions.PlayerOf(pass) is { } player)
                players.Add(player);
        }

        await data.Together(connection => connection.ExecuteAsync(
            "INSERT INTO company (player, seen, won) VALUES (@player, @Now, 0) ON CONFLICT (player) DO UPDATE SET seen = excluded.seen",
            players.Select(player => new { player, weeks.Now })));
    }

    /// <summary>Takes a win that he can have had. Inside the asker's own transaction.</summary>
    public async Task<bool> TakeWin(DbConnection connection, string player) => await connection.ExecuteAsync(
        "UPDATE company SET won = @Now WHERE player = @player AND seen >= @oldest AND won <= @last",
        new { player, weeks.Now, oldest = weeks.Now - patience, last = weeks.Now - shortestEvent }) > 0;
}
