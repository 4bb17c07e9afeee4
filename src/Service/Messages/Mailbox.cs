using System.Data.Common;
using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Messages;

/// <summary>Takes messages of players and keeps each until its receiver has read it, for a week at most.</summary>
internal sealed class Mailbox(Database data, Weeks weeks) : ISubject
{
    private const int most = 100, longestKey = 500, longestId = 200;
    private const long secondsKept = 7 * 24 * 3600;
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.25);

    public IReadOnlyList<string> Tables { get; } =
    [
        $"CREATE TABLE messages (id {Database.Counted}, receiver TEXT NOT NULL, body TEXT NOT NULL, sent BIGINT NOT NULL)",
        "CREATE INDEX messages_by_receiver ON messages (receiver)",
    ];

    public void Open(Roads roads)
    {
        roads.Answer(MatchRoads.Messages, Read);
        roads.Answer(MatchRoads.Send, async (player, message, _) =>
        {
            // Players cannot speak for the service.
            if (message.kind is MessageKind.Random or MessageKind.BattleOver or MessageKind.News || !Enum.IsDefined(message.kind))
                throw new RefusedException(Refusal.BadQuestion);

            await Send(player, message);
            return new Nothing();
        });
    }

    /// <param name="sender">Null: the service itself.</param>
    public async Task Send(string? sender, Message message)
    {
        if (message.key?.Length > longestKey || message.category?.Length > longestId || message.connection?.roomId?.Length > longestId)
            throw new RefusedException(Refusal.BadQuestion);

        await using var connection = data.Connect();
        message.sender = sender ?? "";
        message.senderName = await connection.ExecuteScalarAsync<string?>("SELECT name FROM players WHERE id = @sender", new { sender }) ?? "";
        if (message.connection is { } meeting && sender != null)
            await Introduce(connection, meeting, message);

        // Nothing for those who are not there, and nobody's box runs over.
        int sent = await connection.ExecuteAsync(
            """
            INSERT INTO messages (receiver, body, sent) SELECT id, @body, @Now FROM players
            WHERE id = @receiver AND (SELECT COUNT(*) FROM messages WHERE receiver = @receiver) < @most
            """,
            new { message.receiver, body = JsonSerializer.Serialize(message, Wire.Default.Message), weeks.Now, most });
        if (sent == 0)
            throw new RefusedException(Refusal.NotFound, 404);
    }

    /// <summary>The receiver sees the sender as his opponent, as the service knows him.</summary>
    private static async Task Introduce(DbConnection connection, GameConnectionData meeting, Message message)
    {
        meeting.opponentData = await Accounts.Read(connection, "id", message.sender);
        if (meeting.sender == message.sender)
            meeting.senderName = message.senderName;
    }

    private async Task<GetMessagesArgs> Read(string player, MessagesQuestion question, Call call)
    {
        await using (var connection = data.Connect())
        {
            await connection.ExecuteAsync(
                "DELETE FROM messages WHERE receiver = @player AND id = @id", question.seen.Take(most).Select(id => new { player, id }));
            await connection.ExecuteAsync("DELETE FROM messages WHERE sent < @oldest", new { oldest = weeks.Now - secondsKept });
        }

        // Another service may take a message for a player who asks here: only the database knows.
        for (var waited = TimeSpan.Zero; ; waited += pause)
        {
            await using (var connection = data.Connect())
            {
                var rows = (await connection.QueryAsync<(long Id, string Body)>(
                    "SELECT id, body FROM messages WHERE receiver = @player ORDER BY id", new { player })).AsList();
                if (rows.Count > 0 || !call.MayWait || waited.TotalSeconds >= MessagesQuestion.Patience)
                    return new GetMessagesArgs { messages = [.. rows.Select(row => MessageIn(row.Id, row.Body))] };
            }

            await Task.Delay(pause, call.Gone);
        }
    }

    private static Message MessageIn(long id, string body)
    {
        var message = JsonSerializer.Deserialize(body, Wire.Default.Message)!;
        message.id = id;
        return message;
    }
}
