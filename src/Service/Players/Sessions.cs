using System.Data.Common;
using System.Security.Cryptography;
using System.Text;
using Dapper;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;

namespace Kerbline.Service.Players;

/// <summary>Who has signed in. The database holds only hashes, so nobody can sign in with what he reads there.</summary>
public sealed class Sessions(Database data, Weeks weeks)
{
    private const long secondsValid = 30 * 24 * 3600;
    private const int most = 5; // computers of one player

    public static IReadOnlyList<string> Tables { get; } =
    [
        "CREATE TABLE sessions (token TEXT PRIMARY KEY, player TEXT NOT NULL, until BIGINT NOT NULL)",
        "CREATE INDEX sessions_by_player ON sessions (player, until)",
    ];

    /// <summary>The token that proves it. His oldest ones end.</summary>
    public async Task<string> Begin(DbConnection connection, string player)
    {
        string token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        await connection.ExecuteAsync(
            """
            DELETE FROM sessions WHERE until < @Now OR player = @player AND token NOT IN
                (SELECT token FROM sessions WHERE player = @player ORDER BY until DESC, token LIMIT @others)
            """,
            new { weeks.Now, player, others = most - 1 });
        await connection.ExecuteAsync(
            "INSERT INTO sessions (token, player, until) VALUES (@token, @player, @until)",
            new { token = HashOf(token), player, until = weeks.Now + secondsValid });
        return token;
    }

    /// <summary>Null when nobody has signed in with it.</summary>
    public async Task<string?> PlayerOf(string? token)
    {
        if (string.IsNullOrEmpty(token))
            return null;

        await using var connection = await data.Connect();
        return await connection.ExecuteScalarAsync<string?>(
            "SELECT player FROM sessions WHERE token = @token AND until >= @Now", new { token = HashOf(token), weeks.Now });
    }

    /// <summary>For secrets that are long and random; passwords need more.</summary>
    public static string HashOf(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
