using System.Data.Common;
using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Messages;
using OBRIN;

namespace Kerbline.Service.Players;

/// <summary>
/// Who knows whom. Both sides have a friendship at once, and each can end it; then only he can begin it again. Practice partners are nobody's
/// friends on their own, but can be added: they stay in the list as what they are.
/// </summary>
internal sealed class Friends(Database data, Weeks weeks, Mailbox mailbox) : ISubject
{
    /// <summary>That a player has added himself, and as many that have added him: strangers take no place from his own.</summary>
    private const int most = 100;

    public IReadOnlyList<string> Tables { get; } =
    [
        "CREATE TABLE friends (player TEXT NOT NULL, friend TEXT NOT NULL, since BIGINT NOT NULL, PRIMARY KEY (player, friend))",
        "ALTER TABLE friends ADD COLUMN is_own INTEGER NOT NULL DEFAULT 0",
        "CREATE TABLE former_friends (player TEXT NOT NULL, friend TEXT NOT NULL, PRIMARY KEY (player, friend))", // ended by the player
    ];

    public void Open(Roads roads)
    {
        roads.Answer(MatchRoads.Friends, async (player, _, _) =>
        {
            await using var connection = await data.Connect();
            return await List(connection, player);
        });
        roads.Answer(MatchRoads.ChangeFriends, (player, change, _) => Change(player, change));
    }

    public static async Task<bool> Know(DbConnection connection, string player, string other) => await connection.ExecuteScalarAsync<long>(
        "SELECT COUNT(*) FROM friends WHERE player = @player AND friend = @other", new { player, other }) > 0;

    private Task<GetFriendsArgs> Change(string player, FriendChange change) => data.Together(async connection =>
    {
        string friend = await Find(connection, change.who.Trim()) ?? throw new RefusedException(Refusal.NotFound, 404);
        if (friend == player)
            throw new RefusedException(Refusal.BadQuestion);

        if (await Know(connection, player, friend) == change.isOver)
        {
            await (change.isOver ? End(connection, player, friend) : Begin(connection, player, friend));
            await mailbox.Tell(connection, new Message { kind = MessageKind.News, receiver = friend });
        }

        return await List(connection, player);
    });

    private async Task Begin(DbConnection connection, string player, string friend)
    {
        if (await connection.ExecuteScalarAsync<long>(
            "SELECT COUNT(*) FROM former_friends WHERE player = @friend AND friend = @player", new { player, friend }) > 0)
            throw new RefusedException(Refusal.NotFound, 404);

        await connection.ExecuteAsync("DELETE FROM former_friends WHERE player = @player AND friend = @friend", new { player, friend });
        await Add(connection, player, friend, isOwn: true);
        if (InventedPlayer.Find(friend) == null)
            await Add(connection, friend, player, isOwn: false);
    }

    private static async Task End(DbConnection connection, string player, string friend)
    {
        await connection.ExecuteAsync(
            "DELETE FROM friends WHERE player = @player AND friend = @friend OR player = @friend AND friend = @player", new { player, friend });
        await connection.ExecuteAsync("INSERT INTO former_friends (player, friend) VALUES (@player, @friend) ON CONFLICT DO NOTHING", new { player, friend });
    }

    private async Task Add(DbConnection connection, string player, string friend, bool isOwn)
    {
        int own = isOwn ? 1 : 0;
        if (await connection.ExecuteScalarAsync<long>("SELECT COUNT(*) FROM friends WHERE player = @player AND is_own = @own", new { player, own }) >= most)
            throw new RefusedException(Refusal.TooOften, 429);

        await connection.ExecuteAsync(
            "INSERT INTO friends (player, friend, since, is_own) VALUES (@player, @friend, @Now, @own)", new { player, friend, weeks.Now, own });
    }

    /// <summary>By plate, as people write it, or by id.</summary>
    private static async Task<string?> Find(DbConnection connection, string who)
    {
        if (InventedPlayer.Find(who) != null)
            return who;

        string letters = string.Concat(who.Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        string plate = letters.Length > 2 ? $"{letters[..2]} {letters[2..]}" : letters;
        return await connection.ExecuteScalarAsync<string?>("SELECT id FROM players WHERE id = @who OR plate = @plate", new { who, plate });
    }

    private async Task<GetFriendsArgs> List(DbConnection connection, string player)
    {
        var rows = await connection.QueryAsync<Row>(
            """
            SELECT friend AS id, name, country, level, platform, user_data AS userData, league, status, presence.seen,
                waiting.category AS challenge, waiting.begins AS challengeEnd
            FROM friends
            LEFT JOIN battles waiting ON waiting.id =
                (SELECT battles.id FROM battles
                    JOIN battle_sides own ON own.battle = battles.id JOIN battle_sides other ON other.battle = battles.id
                    WHERE own.player = @player AND own.begun IS NULL AND other.player = friend AND other.begun IS NOT NULL
                    AND winner IS NULL AND begins >= @Now ORDER BY begins LIMIT 1)
            LEFT JOIN players ON players.id = friend
            LEFT JOIN presence ON presence.player = friend
            LEFT JOIN league_places ON league_places.player = friend AND week = @Current AND league_places.category = @league
            WHERE friends.player = @player ORDER BY since
            """,
            new { player, weeks.Current, weeks.Now, league = ScoreReport.OpenLeague });
        return new GetFriendsArgs { friends = [.. rows.Select(FriendIn)] };
    }

    private Friend FriendIn(Row row)
    {
        if (InventedPlayer.Find(row.id)?.Data is { } partner)
        {
            return new Friend
            {
                id = partner.id,
                name = partner.name,
                country = partner.country,
                level = partner.level,
                userData = partner.userData,
                status = UserStatus.Active,
            };
        }

        return new Friend
        {
            id = row.id,
            name = row.name,
            country = row.country,
            level = row.level,
            league = row.league,
            challenge = row.challenge,
            challengeSecondsLeft = (int)Math.Max(0, row.challengeEnd - weeks.Now),
            playerPlatform = (PlayerPlatform)row.platform,
            userData = JsonSerializer.Deserialize(row.userData, Wire.Default.UserData),
            status = weeks.Now - row.seen is >= -Presence.Patience and <= Presence.Patience ? (UserStatus)row.status : UserStatus.Offline,
        };
    }

    private sealed class Row
    {
        public string id { get; set; } = "";

        public string name { get; set; } = "";

        public string country { get; set; } = "";

        public int level { get; set; }

        public int platform { get; set; }

        public string userData { get; set; } = "{}";

        public int? league { get; set; }

        public string? challenge { get; set; }

        public long challengeEnd { get; set; }

        public int status { get; set; }

        public long? seen { get; set; }
    }
}
