using System.Data.Common;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Players;

namespace Kerbline.Service.Runs;

/// <summary>
/// Keeps drives of players, so that others see them drive beside them. Ids cannot be guessed, so anybody may have what he has the
/// link of.
/// </summary>
/// <param name="log">Hears who boasts: the service's keeper is asked why a drive did not count.</param>
internal sealed class RunStore(Database data, Weeks weeks, Action<string> log) : ISubject
{
    private const char number = '-';
    private const int weeksKept = 5; // duels may be answered a week later, last week's league can be looked at
    private const int mostKept = 30; // of one player, beside those of the league

    /// <summary>A program that boasts does so without end.</summary>
    private readonly Pace told = new(3, 1 / 3600.0, TimeProvider.System);

    public IReadOnlyList<string> Tables { get; } =
    [
        $"CREATE TABLE runs (id TEXT PRIMARY KEY, player TEXT NOT NULL, mission TEXT NOT NULL, body {Database.Bytes} NOT NULL, week INTEGER NOT NULL)",
        "CREATE INDEX runs_by_week ON runs (week)",
        "CREATE INDEX runs_by_player ON runs (player, mission)",
        "ALTER TABLE runs ADD COLUMN way TEXT NOT NULL DEFAULT ''",
        "CREATE INDEX runs_by_way ON runs (way)",
        "ALTER TABLE runs ADD COLUMN at BIGINT NOT NULL DEFAULT 0",
    ];

    public void Open(Roads roads) => roads.Get(MatchRoads.Runs + "{id}", async call =>
        Reply.Bytes(await Find(call.Field("id")) ?? throw new RefusedException(Refusal.NotFound, 404)));

    /// <summary>
    /// A drive as it came. Null when the player cannot have driven it, see <see cref="RunCheck"/>, or when it is a copy: nobody drives twice over
    /// exactly the same places. Inside the asker's own transaction.
    /// </summary>
    /// <param name="shown">Link of what others have seen of this very drive.</param>
    public async Task<Run?> Check(DbConnection connection, string player, byte[]? bytes, string mission, float score, string? shown = null)
    {
        if (RunCheck.Read(bytes, mission, score) is { } run && !await IsCopy(connection, player, run, bytes!, shown))
            return run;

        bool isLate = Run.Read(bytes) is { } known && known.Mission != mission; // the week has changed, and his game does not know yet
        await Note(connection, player, isLate
            ? $"sends a drive of another mission than {mission}, which is driven now. It does not count."
            : $"sends {score:0} points for {mission} that his drive cannot have brought. They do not count.");
        return null;
    }

    /// <summary>For whoever looks for the cause in the log.</summary>
    /// <param name="news">Goes on behind his name.</param>
    public async Task Note(DbConnection connection, string player, string news)
    {
        if (told.Allows(player) && await Accounts.Read(connection, "id", player) is { } known)
            log($"{known.name} ({known.plate}) {news}");
    }

    /// <summary>The link under which others get it. Inside the asker's own transaction.</summary>
    /// <param name="connection">Of that transaction.</param>
    /// <param name="player">Who has driven.</param>
    /// <param name="run">What he has driven, perhaps not yet all of it.</param>
    /// <param name="bytes">The same as it came.</param>
    /// <param name="last">
    /// Link of an earlier run whose place it takes: whoever asks for that one gets this one. The link is another one nevertheless, so that
    /// games see that there is something new.
    /// </param>
    public async Task<string> Keep(DbConnection connection, string player, Run run, byte[] bytes, string? last)
    {
        string[] known = last == null ? [Guid.NewGuid().ToString("N"), "0"] : PartsOf(last);
        await connection.ExecuteAsync(
            """
            DELETE FROM runs WHERE week < @oldest OR player = @player
                AND id NOT IN (SELECT id FROM runs WHERE player = @player ORDER BY at DESC, id LIMIT @others)
                AND NOT EXISTS (SELECT 1 FROM scores WHERE scores.player = runs.player AND scores.run LIKE @road || runs.id || '%')
            """,
            new { oldest = weeks.Current - weeksKept, player, others = mostKept - 1, road = MatchRoads.Runs });
        await connection.ExecuteAsync(
            """
            INSERT INTO runs (id, player, mission, body, week, way, at) VALUES (@id, @player, @Mission, @bytes, @Current, @way, @Now)
            ON CONFLICT (id) DO UPDATE SET mission = excluded.mission, body = excluded.body, week = excluded.week, way = excluded.way, at = excluded.at
            """,
            new { id = known[0], player, run.Mission, bytes, weeks.Current, way = WayOf(run), weeks.Now });
        return $"{MatchRoads.Runs}{known[0]}{number}{int.Parse(known[1], CultureInfo.InvariantCulture) + 1}";
    }

    private static async Task<bool> IsCopy(DbConnection connection, string player, Run run, byte[] bytes, string? shown)
    {
        string way = WayOf(run);
        return PracticeRuns.For(run.Mission).Any(known => WayOf(known.Run) == way) || await connection.ExecuteScalarAsync<long>(
            "SELECT COUNT(*) FROM runs WHERE way = @way AND id <> @id AND (player <> @player OR body <> @bytes)",
            new { way, id = shown == null ? "" : PartsOf(shown)[0], player, bytes }) > 0;
    }

    /// <summary>Id, and how often it has changed.</summary>
    private static string[] PartsOf(string link) => link[MatchRoads.Runs.Length..].Split(number);

    private static string WayOf(Run run)
    {
        Vector3[] places = [.. run.Moments.Select(moment => moment.Place)];
        return Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes<Vector3>(places)));
    }

    private async Task<byte[]?> Find(string id)
    {
        if (PracticeRuns.Read(id) is { } practice)
            return practice;

        await using var connection = await data.Connect();
        return await connection.ExecuteScalarAsync<byte[]?>("SELECT body FROM runs WHERE id = @id", new { id = id.Split(number)[0] });
    }
}
