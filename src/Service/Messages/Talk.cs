using System.Data.Common;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Duels;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Messages;

/// <summary>
/// What players' games say to each other, and what practice partners answer. Whoever confirms an invitation gets a battle for both.
/// </summary>
internal sealed class Talk(Database data, Mailbox mailbox, Gifts gifts, Invitations invitations, Battles battles) : ISubject
{
    private const int longestKey = 500, longestId = 200, shortestPause = 1, longestPause = 4; // seconds until a partner answers

    /// <summary>What a partner says to each of the configured words: luck, well done, close, again, thanks, oops, nice car, bye.</summary>
    private static readonly string[] replies = ["0", "4", "2", "0", "7", "1", "4", "7"];

    public void Open(Roads roads) => roads.Answer(MatchRoads.Send, (player, message, _) => data.Together(connection => Send(connection, player, message)));

    private async Task<Nothing> Send(DbConnection connection, string player, Message message)
    {
        if (Mailbox.IsOfService(message) || !Enum.IsDefined(message.kind) || !IsShort(message)
            || Gifts.IsGift(message) && message.key is not (Gifts.Gift or Gifts.Wish)
            || message.connection is { } meeting && !(meeting.OpponentOf(player) == message.receiver && meeting.OpponentOf(message.receiver) == player))
            throw new RefusedException(Refusal.BadQuestion);

        message.sender = player;
        if (Gifts.IsGift(message))
            await gifts.Allow(connection, message);

        if (await invitations.IsOpen(connection, message))
            return new Nothing();

        bool isPartner = InventedPlayer.Find(message.receiver) != null;
        bool isAgreed = isPartner ? message is { kind: MessageKind.Confirm, result: true } : await invitations.Take(connection, message);
        if (isAgreed && message.connection is { roomId: { } room, category: { } category })
            await battles.Agree(connection, room, category, player, message.receiver);

        if (isPartner)
            await Answer(connection, message);
        else if (!await mailbox.Tell(connection, message))
            throw new RefusedException(Refusal.NotFound, 404);

        return new Nothing();
    }

    /// <summary>The receiver's game has to read whatever it is sent. The names in a message are the service's own.</summary>
    private static bool IsShort(Message message)
    {
        var meeting = message.connection;
        string?[] ids =
        [
            message.category, meeting?.roomId, meeting?.category, meeting?.region, meeting?.sender, meeting?.senderName, meeting?.receiver,
        ];
        return !(message.key?.Length > longestKey) && ids.All(id => !(id?.Length > longestId));
    }

    private async Task Answer(DbConnection connection, Message heard)
    {
        var answer = new Message { kind = heard.kind, sender = heard.receiver, receiver = heard.sender, category = heard.category };
        switch (heard.kind)
        {
            case MessageKind.Invitation:
                (answer.kind, answer.connection, answer.result) = (MessageKind.Response, heard.connection, true);
                break;
            case MessageKind.Text when Gifts.IsGift(heard):
                answer.key = Gifts.Gift;
                if (!await gifts.IsAllowed(connection, answer))
                    return;

                await gifts.Allow(connection, answer);
                break;
            case MessageKind.Text when string.IsNullOrEmpty(heard.category):
                answer.key = int.TryParse(heard.key, out int word) ? replies.ElementAtOrDefault(word) ?? replies[0] : replies[0];
                break;
            case MessageKind.Image:
                answer.key = heard.key;
                break;
            default:
                return;
        }

        await mailbox.Tell(connection, answer, Random.Shared.Next(shortestPause, longestPause + 1));
    }
}
