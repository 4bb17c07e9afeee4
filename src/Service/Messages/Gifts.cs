using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Leagues;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Messages;

/// <summary>Gifts bring coins out of nothing, so they go only to friends, and few a day.</summary>
internal sealed class Gifts(Weeks weeks) : ISubject
{
    public const string Gift = "g", Wish = "r";

    private const string category = "gift";
    private const int mostReceived = 5, keptDays = 7; // the clock may be ahead for a moment

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE gifts (
            day INTEGER NOT NULL, receiver TEXT NOT NULL, sender TEXT NOT NULL, kind TEXT NOT NULL, PRIMARY KEY (day, receiver, sender, kind))
        """,
    ];

    public void Open(Roads roads)
    {
    }

    /// <summary>A gift, or the wish for one.</summary>
    public static bool IsGift(Message message) => message is { kind: MessageKind.Text, category: category };

    public async Task<bool> IsAllowed(DbConnection connection, Message message)
    {
        var sent = await connection.QueryAsync<string>(
            "SELECT sender FROM gifts WHERE day = @Day AND receiver = @receiver AND kind = @key", new { weeks.Day, message.receiver, message.key });
        var senders = sent.AsList();
        return senders.Count < mostReceived && !senders.Contains(message.sender);
    }

    /// <summary>Refused for strangers, and when there were enough today.</summary>
    public async Task Allow(DbConnection connection, Message message)
    {
        bool isFromPartner = InventedPlayer.Find(message.sender) != null;
        if (!isFromPartner && !await Friends.Know(connection, message.sender, message.receiver))
            throw new RefusedException(Refusal.NotFound, 404);

        if (!await IsAllowed(connection, message))
            throw new RefusedException(Refusal.TooOften, 429);

        await connection.ExecuteAsync(
            """
            DELETE FROM gifts WHERE receiver = @receiver AND day < @oldest;
            INSERT INTO gifts (day, receiver, sender, kind) VALUES (@Day, @receiver, @sender, @key)
            """,
            new { weeks.Day, oldest = weeks.Day - keptDays, message.receiver, message.sender, message.key });
    }
}
