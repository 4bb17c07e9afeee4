using System.Data.Common;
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
    /// <param name="run">As it came, after a <see cref="RunCheck"/>.</param>
    public async Task<string> Keep(DbConnection connection, string player, string mission, byte[] run)
    {
        string id = Guid.NewGuid().ToString("N");
        await connection.ExecuteAsync("DELETE FROM runs WHERE week < @oldest", new { oldest = weeks.Current - weeksKept });
        await connection.ExecuteAsync(
            "INSERT INTO runs (id, player, mission, body, week) VALUES (@id, @player, @mission, @run, @Current)",
            new { id, player, mission, run, weeks.Current });
        return MatchRoads.Runs + id;
    }

    /// <summary>For a run that a better one has replaced.</summary>
    public static Task Forget(DbConnection connection, string link) =>
        connection.ExecuteAsync("DELETE FROM runs WHERE id = @id", new { id = link[MatchRoads.Runs.Length..] });

    private async Task<byte[]?> Find(string id)
    {
        if (PracticeRuns.Read(id) is { } practice)
            return practice;

        await using var connection = data.Connect();
        return await connection.ExecuteScalarAsync<byte[]?>("SELECT body FROM runs WHERE id = @id", new { id });
    }
}
