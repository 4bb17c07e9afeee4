using System.Data.Common;
using System.Globalization;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;

namespace Kerbline.Service.Runs;

/// <summary>
/// Keeps drives of players, so that others see them drive beside them. Ids cannot be guessed, so anybody may have what he has the
/// link of.
/// </summary>
internal sealed class RunStore(Database data, Weeks weeks) : ISubject
{
    private const char number = '-';
    private const int weeksKept = 5; // duels may be answered a week later, last week's league can be looked at

    public IReadOnlyList<string> Tables { get; } =
    [
        $"CREATE TABLE runs (id TEXT PRIMARY KEY, player TEXT NOT NULL, mission TEXT NOT NULL, body {Database.Bytes} NOT NULL, week INTEGER NOT NULL)",
        "CREATE INDEX runs_by_week ON runs (week)",
        "CREATE INDEX runs_by_player ON runs (player, mission)",
    ];

    public void Open(Roads roads) => roads.Get(MatchRoads.Runs + "{id}", async call =>
        Reply.Bytes(await Find(call.Field("id")) ?? throw new RefusedException(Refusal.NotFound, 404)));

    /// <summary>The link under which others get it. Inside the asker's own transaction.</summary>
    /// <param name="connection">Of that transaction.</param>
    /// <param name="player">Who has driven.</param>
    /// <param name="mission">"pack/mission".</param>
    /// <param name="run">As it came, after a <see cref="RunCheck"/>.</param>
    /// <param name="last">
    /// Link of an earlier run whose place it takes: whoever asks for that one gets this one. The link is another one nevertheless, so that
    /// games see that there is something new.
    /// </param>
    public async Task<string> Keep(DbConnection connection, string player, string mission, byte[] run, string? last)
    {
        string[] known = last?[MatchRoads.Runs.Length..].Split(number) ?? [Guid.NewGuid().ToString("N"), "0"];
        await connection.ExecuteAsync("DELETE FROM runs WHERE week < @oldest", new { oldest = weeks.Current - weeksKept });
        await connection.ExecuteAsync(
            """
            INSERT INTO runs (id, player, mission, body, week) VALUES (@id, @player, @mission, @run, @Current)
            ON CONFLICT (id) DO UPDATE SET mission = excluded.mission, body = excluded.body, week = excluded.week
            """,
            new { id = known[0], player, mission, run, weeks.Current });
        return $"{MatchRoads.Runs}{known[0]}{number}{int.Parse(known[1], CultureInfo.InvariantCulture) + 1}";
    }

    private async Task<byte[]?> Find(string id)
    {
        if (PracticeRuns.Read(id) is { } practice)
            return practice;

        await using var connection = await data.Connect();
        return await connection.ExecuteScalarAsync<byte[]?>("SELECT body FROM runs WHERE id = @id", new { id = id.Split(number)[0] });
    }
}
