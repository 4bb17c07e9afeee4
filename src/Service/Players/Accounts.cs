using System.Data.Common;
using System.Security.Cryptography;
using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using OBRIN;

namespace Kerbline.Service.Players;

/// <summary>Signing in, and what players tell about themselves.</summary>
internal sealed class Accounts(Database data, Sessions sessions, Weeks weeks, WeekPlan plan, Presence presence, Pace arrivals) : ISubject
{
    private const int keyLength = 64, mostRecords = 4, longestRecord = 1000, highestLevel = 10_000;
    private const string plateLetters = "ABCDEFGHJKLMNPRSTUVWXYZ", plateSigns = plateLetters + "23456789"; // none that look alike

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE players (
            id TEXT PRIMARY KEY, secret TEXT NOT NULL UNIQUE, plate TEXT NOT NULL UNIQUE, name TEXT NOT NULL, country TEXT NOT NULL,
            platform INTEGER NOT NULL, level INTEGER NOT NULL, user_data TEXT NOT NULL, seen BIGINT NOT NULL)
        """,
        .. Sessions.Tables,
    ];

    public void Open(Roads roads)
    {
        roads.AnswerAll(MatchRoads.SignIn, (question, call) => SignIn(question, call.Address));
        roads.Answer(MatchRoads.News, (_, _, _) => News());
        roads.Answer(MatchRoads.Player, (player, question, _) => Find(question.id ?? player));
        roads.Answer(MatchRoads.ChangePlayer, (player, change, _) => Change(player, change));
        roads.Answer(MatchRoads.Forget, (player, _, _) => Forget(player));
    }

    /// <summary>Refused when there is no such player.</summary>
    public async Task<PlayerData> Find(string id)
    {
        if (InventedPlayer.Find(id) is { } invented)
            return invented.Data;

        await using var connection = await data.Connect();
        return await Read(connection, "id", id) ?? throw new RefusedException(Refusal.NotFound, 404);
    }

    private async Task<MatchesNews> News()
    {
        var news = plan.Now();
        news.players = await presence.Count();
        return news;
    }

    private async Task<SignInAnswer> SignIn(SignInQuestion question, string address)
    {
        if (question.key.Length != keyLength)
            throw new RefusedException(Refusal.BadQuestion);

        string secret = Sessions.HashOf(question.key);
        PlayerData? known;
        await using (var connection = await data.Connect())
            known = await Read(connection, "secret", secret);

        // Who makes up players without end would fill all rankings.
        if (known == null && address != "" && !arrivals.Allows(address))
            throw new RefusedException(Refusal.TooOften, 429);

        var (player, token) = await data.Together(async connection =>
        {
            var player = await Read(connection, "secret", secret) ?? await Add(connection, question, secret);
            await connection.ExecuteAsync("UPDATE players SET seen = @Now WHERE id = @id", new { weeks.Now, player.id });
            await Presence.Set(connection, player.id, UserStatus.Active, "", weeks.Now); // whatever he did when his last program ended
            return (player, await sessions.Begin(connection, player.id));
        });
        return new SignInAnswer { token = token, player = player, news = await News() };
    }

    private async Task<PlayerData> Add(DbConnection connection, SignInQuestion question, string secret)
    {
        string name = PlayerNames.Clean(question.name) ?? "Guest_" + RandomNumberGenerator.GetInt32(1000, 10000);
        string country = CountryIn(question.country) ?? "";
        for (int tries = 0; tries < 20; tries++)
        {
            // A plate may be taken, and two games may sign the same player in at once.
            await connection.ExecuteAsync(
                """
                INSERT INTO players (id, secret, plate, name, country, platform, level, user_data, seen)
                VALUES (@id, @secret, @plate, @name, @country, @platform, 0, '{}', @Now) ON CONFLICT DO NOTHING
                """,
                new { id = Guid.NewGuid().ToString("N"), secret, plate = NewPlate(), name, country, platform = (int)question.platform, weeks.Now });
            if (await Read(connection, "secret", secret) is { } player)
                return player;
        }

        throw new RefusedException(Refusal.Broken, 500);
    }

    private async Task<PlayerData> Change(string id, PlayerChange change)
    {
        if (change.level is < 0 or > highestLevel || change.userData?.customData is { } records
            && (records.Count > mostRecords || records.Any(record => record.Key.Length + record.Value?.Length is null or > longestRecord)))
            throw new RefusedException(Refusal.BadQuestion);

        await data.Change(
            """
            UPDATE players SET name = COALESCE(@name, name), country = COALESCE(@country, country),
                level = COALESCE(@level, level), user_data = COALESCE(@userData, user_data) WHERE id = @id
            """,
            new
            {
                id,
                name = PlayerNames.Clean(change.name),
                country = CountryIn(change.country),
                change.level,
                userData = change.userData == null ? null : JsonSerializer.Serialize(change.userData, Wire.Default.UserData),
            });
        return await Find(id);
    }

    /// <summary>His results stay in the rankings of others, without anything that leads to him. Nobody can sign in as him any more.</summary>
    private async Task<Nothing> Forget(string id)
    {
        string name = "Guest_" + RandomNumberGenerator.GetInt32(1000, 10000), secret = RandomNumberGenerator.GetHexString(keyLength);
        return await data.Together(async connection =>
        {
            await connection.ExecuteAsync(
                "UPDATE players SET name = @name, secret = @secret, plate = @id, country = '', user_data = '{}' WHERE id = @id", new { id, name, secret });
            await connection.ExecuteAsync("DELETE FROM friends WHERE player = @id OR friend = @id", new { id }); // they would still know who that guest is
            await connection.ExecuteAsync("DELETE FROM messages WHERE sender = @id OR receiver = @id", new { id }); // they name him, for as long as nobody reads them
            await connection.ExecuteAsync("DELETE FROM sessions WHERE player = @id", new { id });
            await connection.ExecuteAsync("DELETE FROM profiles WHERE player = @id", new { id });
            return new Nothing();
        });
    }

    /// <param name="column">One that is different for each player.</param>
    internal static async Task<PlayerData?> Read(DbConnection connection, string column, string value)
    {
        var row = await connection.QuerySingleOrDefaultAsync<Row>(
            $"SELECT id, name, level, country, plate, user_data AS userData FROM players WHERE {column} = @value", new { value });
        return row == null ? null : new PlayerData(row.id, row.name, row.level, JsonSerializer.Deserialize(row.userData, Wire.Default.UserData))
        {
            country = row.country,
            plate = row.plate,
        };
    }

    private static string? CountryIn(string? text) => Countries.Exists(text) ? text : null;

    private static string NewPlate() =>
        $"{RandomNumberGenerator.GetString(plateLetters, 2)} {RandomNumberGenerator.GetString(plateSigns, 3)}";

    private sealed class Row
    {
        public string id { get; set; } = "";

        public string name { get; set; } = "";

        public int level { get; set; }

        public string country { get; set; } = "";

        public string plate { get; set; } = "";

        public string userData { get; set; } = "";
    }
}
