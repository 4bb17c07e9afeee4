using System.Data.Common;
using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Messages;

/// <summary>Keeps each message until its receiver has read it, for a week at most.</summary>
internal sealed class Mailbox(Database data, Weeks weeks, Presence presence) : ISubject
{
    private const int most = 100;
    private const int mostOfOne = 25; // a friend's gifts and wishes of a week, and some more; or all that strangers say together
    private const int mostLetters = 200_000; // in one answer; a full box of what games usually say fits
    private const long secondsKept = 7 * 24 * 3600;
    private const int longestDelay = 600; // seconds; what seems to come later was sent while the clock was ahead
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.4);

    public IReadOnlyList<string> Tables { get; } =
    [
        $"CREATE TABLE messages (id {Database.Counted}, receiver TEXT NOT NULL, body TEXT NOT NULL, sent BIGINT NOT NULL)",
        "CREATE INDEX messages_by_receiver ON messages (receiver)",
        "ALTER TABLE messages ADD COLUMN sender TEXT NOT NULL DEFAULT ''",
    ];

    public void Open(Roads roads) => roads.Answer(MatchRoads.Messages, Read);

    /// <summary>Players cannot say such things.</summary>
    public static bool IsOfService(Message message) => message.kind is MessageKind.Random or MessageKind.BattleOver or MessageKind.News;

    /// <summary>
    /// Inside the asker's own transaction. False: there is no such player, or his box is full; nobody's box runs over, and nobody fills it alone.
    /// The service's own words always fit.
    /// </summary>
    /// <param name="message">With its sender, if it is about one.</param>
    /// <param name="delay">Seconds until it arrives.</param>
    public async Task<bool> Tell(DbConnection connection, Message message, int delay = 0)
    {
        if (message.sender != "")
            await Introduce(connection, message);

        string body = JsonSerializer.Serialize(message, Wire.Default.Message);
        long due = weeks.Now + delay;

        // Whoever was away for long has a place again. A few stay: the clock may be ahead for a moment, and gifts lie among them.
        await connection.ExecuteAsync(
            """
            DELETE FROM messages WHERE receiver = @receiver AND sent < @oldest
                AND (SELECT COUNT(*) FROM messages WHERE receiver = @receiver AND sender <> '') >= @mostOfOne
            """,
            new { message.receiver, oldest = weeks.Now - secondsKept, mostOfOne });
        if (IsOfService(message))
        {
            await MakeRoom(connection, message.receiver, body, from: delay == 0 ? 0 : due, due);
            return await connection.ExecuteAsync(
                "INSERT INTO messages (receiver, body, sent) SELECT id, @body, @due FROM players WHERE id = @receiver", new { message.receiver, body, due }) > 0;
        }

        return await connection.ExecuteAsync(
            """
            INSERT INTO messages (receiver, body, sent, sender) SELECT id, @body, @due, @sender FROM players
            WHERE id = @receiver AND (SELECT COUNT(*) FROM messages WHERE receiver = @receiver AND sender <> '') < @most
                AND (SELECT COUNT(*) FROM messages WHERE receiver = @receiver AND sender = @sender) < @mostOfOne
                AND (EXISTS (SELECT 1 FROM friends WHERE player = @receiver AND friend = @sender)
                    OR (SELECT COUNT(*) FROM messages WHERE receiver = @receiver AND sender <> ''
                        AND sender NOT IN (SELECT friend FROM friends WHERE player = @receiver)) < @mostOfOne)
            """,
            new { message.receiver, message.sender, mostOfOne, body, due, most }) > 0;
    }

    /// <summary>What is said again need not stand there twice, and of very many words the oldest go.</summary>
    private static Task MakeRoom(DbConnection connection, string receiver, string body, long from, long due) => connection.ExecuteAsync(
        """
        DELETE FROM messages WHERE receiver = @receiver AND sender = '' AND (body = @body AND sent BETWEEN @from AND @due
            OR id NOT IN (SELECT id FROM messages WHERE receiver = @receiver AND sender = '' ORDER BY id DESC LIMIT @others))
        """,
        new { receiver, body, from, due, others = most - 1 });

    /// <summary>The receiver sees the sender as his opponent, as the service knows him.</summary>
    private static async Task Introduce(DbConnection connection, Message message)
    {
        var sender = InventedPlayer.Find(message.sender)?.Data ?? await Accounts.Read(connection, "id", message.sender);
        message.senderName = sender?.name ?? "";
        if (message.connection is not { } meeting)
            return;

        meeting.opponentData = sender;
        meeting.senderName = meeting.sender == message.sender ? sender?.name : (await Accounts.Read(connection, "id", message.receiver))?.name;
    }

    private async Task<GetMessagesArgs> Read(string player, MessagesQuestion question, Call call)
    {
        await presence.Greet(player);
        if (question.seen.Length > 0)
        {
            await data.Together(async connection => await connection.ExecuteAsync(
                "DELETE FROM messages WHERE receiver = @player AND id = @id", question.seen.Take(most).Select(id => new { player, id })));
        }

        // Another service may take a message for a player who asks here: only the database knows.
        for (var waited = TimeSpan.Zero; ; waited += pause)
        {
            await using (var connection = await data.Connect())
            {
                var messages = await First(connection, player);
                if (messages.Count > 0 || !call.MayWait || waited.TotalSeconds >= MessagesQuestion.Patience)
                    return new GetMessagesArgs { messages = [.. messages] };
            }

            await Task.Delay(pause, call.Gone);
        }
    }

    /// <summary>One at least, when there are any. The others come when he has seen these.</summary>
    private async Task<List<Message>> First(DbConnection connection, string player)
    {
        var messages = new List<Message>();
        int letters = 0;
        var rows = connection.QueryUnbufferedAsync<(long Id, string Body)>(
            "SELECT id, body FROM messages WHERE receiver = @player AND sent >= @oldest AND sent NOT BETWEEN @next AND @latest ORDER BY id",
            new { player, oldest = weeks.Now - secondsKept, next = weeks.Now + 1, latest = weeks.Now + longestDelay });
        await foreach (var (id, body) in rows)
        {
            letters += body.Length;
            if (messages.Count > 0 && letters > mostLetters)
                break;

            messages.Add(MessageIn(id, body));
        }

        return messages;
    }

    private static Message MessageIn(long id, string body)
    {
        var message = JsonSerializer.Deserialize(body, Wire.Default.Message)!;
        message.id = id;
        return message;
    }
}
