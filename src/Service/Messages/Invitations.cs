using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Leagues;
using OBRIN;

namespace Kerbline.Service.Messages;

/// <summary>
/// Who has asked whom for a duel. Each question lies over the other one's game: so one is open at a time, and a no holds for a while.
/// </summary>
internal sealed class Invitations(Weeks weeks) : ISubject
{
    private const int open = 0, accepted = 1, refused = 2, withdrawn = 3;
    private const int patience = 60, longestDrive = 24 * 3600; // seconds; who drives answers later

    /// <summary>Questions in a row. Some take one back, to ask for another stake.</summary>
    private const int most = 3;

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE invitations (
            sender TEXT NOT NULL, receiver TEXT NOT NULL, state INTEGER NOT NULL, times INTEGER NOT NULL, until BIGINT NOT NULL,
            PRIMARY KEY (sender, receiver))
        """,
        "ALTER TABLE invitations ADD COLUMN category TEXT NOT NULL DEFAULT ''",
    ];

    public void Open(Roads roads)
    {
    }

    /// <summary>The same question is open: it comes again since the answer was lost, and the other one has read it.</summary>
    public async Task<bool> IsOpen(DbConnection connection, Message message) =>
        message.kind == MessageKind.Invitation && await connection.ExecuteScalarAsync<long>(
            """
            SELECT COUNT(*) FROM invitations
            WHERE sender = @sender AND receiver = @receiver AND state = @open AND category = @category AND until BETWEEN @Now AND @latest
            """,
            new { message.sender, message.receiver, open, category = message.connection?.category ?? "", weeks.Now, latest = weeks.Now + patience }) > 0;

    /// <summary>Tells whether both have agreed with this message, for the stake to which the other one has said yes.</summary>
    public async Task<bool> Take(DbConnection connection, Message message)
    {
        string category = message.connection?.category ?? "";
        switch (message)
        {
            case { kind: MessageKind.Invitation }:
                await Ask(connection, message, category);
                return false;
            case { kind: MessageKind.Response }:
                await Change(connection, message.receiver, message.sender, message.result ? accepted : refused, category);
                return false;
            case { kind: MessageKind.Confirm, result: false }:
                await Change(connection, message.sender, message.receiver, withdrawn, category);
                return false;
            default:
                return message.kind == MessageKind.Confirm && await connection.ExecuteAsync(
                    "DELETE FROM invitations WHERE sender = @sender AND receiver = @receiver AND state = @accepted AND category = @category",
                    new { message.sender, message.receiver, accepted, category }) > 0;
        }
    }

    private async Task Ask(DbConnection connection, Message message, string category)
    {
        // Neither does one bind anybody from a time when the clock was ahead; those of several services differ a little.
        await connection.ExecuteAsync(
            "DELETE FROM invitations WHERE until NOT BETWEEN @oldest AND @latest",
            new { oldest = weeks.Now - longestDrive, latest = weeks.Now + 2 * patience });
        int asked = await connection.ExecuteAsync(
            """
            INSERT INTO invitations (sender, receiver, state, times, until, category) VALUES (@sender, @receiver, @open, 1, @until, @category)
            ON CONFLICT (sender, receiver) DO UPDATE SET state = excluded.state, until = excluded.until, category = excluded.category,
                times = CASE WHEN invitations.until < @Now THEN 1 ELSE invitations.times + 1 END
            WHERE invitations.until < @Now OR invitations.state = @withdrawn AND invitations.times < @most
            """,
            new { message.sender, message.receiver, open, withdrawn, most, until = weeks.Now + patience, category, weeks.Now });
        if (asked == 0)
            throw new RefusedException(Refusal.TooOften, 429);
    }

    /// <summary>A no stays one, whatever is said later.</summary>
    private Task Change(DbConnection connection, string sender, string receiver, int state, string category) => connection.ExecuteAsync(
        """
        UPDATE invitations SET state = @state, until = @until, category = @category
        WHERE sender = @sender AND receiver = @receiver AND state <> @refused
        """,
        new { sender, receiver, state, category, refused, until = weeks.Now + patience });
}
