using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Messages;
using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Duels;

/// <summary>
/// Brings two players together who look for somebody at the same time. Whoever has waited once, or has met somebody who never answers, gets a
/// practice partner who is about as good as he is.
/// </summary>
internal sealed class Opponents(Database data, Weeks weeks, Mailbox mailbox, Battles battles) : ISubject
{
    private const int patience = 12; // seconds; games ask again after 10
    private const int timeToConfirm = 6, timeToBegin = 60; // seconds
    private const int longestCategory = 100, highestLevel = 30;
    private const double alike = 0.2;

    public void Open(Roads roads) => roads.Answer(MatchRoads.Opponent, (player, question, _) =>
    {
        if (question.category.Length is 0 or > longestCategory)
            throw new RefusedException(Refusal.BadQuestion);

        return data.Together(connection => Find(connection, player, question));
    });

    private async Task<GameConnectionData> Find(DbConnection connection, string player, OpponentQuestion question)
    {
        string category = question.category;
        bool isTaken = await connection.ExecuteScalarAsync<long>(
            "SELECT COUNT(*) FROM presence WHERE player = @player AND taken BETWEEN @Now AND @latest",
            new { player, weeks.Now, latest = weeks.Now + timeToConfirm }) > 0;
        await Presence.Set(connection, player, UserStatus.Waiting, category, weeks.Now);
        bool wantsPartner = question.forceBot || question.force && await HasMissedSomebody(connection, player);
        if (!wantsPartner && !isTaken && await SomebodyFor(connection, player, category) is { } other)
            return await Bring(connection, player, other, category);

        if (!isTaken && (question.force || question.forceBot))
            return await Bring(connection, player, await PartnerFor(connection, player), category);

        // Or somebody has just been given to him: that message is on its way.
        await connection.ExecuteAsync("UPDATE presence SET asked = @Now WHERE player = @player", new { player, weeks.Now });
        return new GameConnectionData(ConnectionState.Wait, null, player, null, category, null, null, null);
    }

    /// <summary>They were brought together a moment ago, and he looks for somebody again.</summary>
    private async Task<bool> HasMissedSomebody(DbConnection connection, string player) => await connection.ExecuteScalarAsync<long>(
        """
        SELECT COUNT(*) FROM battle_sides JOIN battles ON id = battle
        WHERE player = @player AND begun IS NULL AND has_left = 0 AND winner IS NULL AND begins BETWEEN @Now AND @latest
        """,
        new { player, weeks.Now, latest = weeks.Now + timeToBegin }) > 0;

    /// <summary>
    /// The one who has waited longest. Whoever was found once has to ask again: some never answer. What lies ahead comes from a clock that was
    /// wrong.
    /// </summary>
    private Task<string?> SomebodyFor(DbConnection connection, string player, string category) => connection.ExecuteScalarAsync<string?>(
        """
        SELECT player FROM presence
        WHERE category = @category AND status = @waiting AND ABS(asked - @Now) <= @patience AND taken NOT BETWEEN @Now AND @latest
            AND player <> @player ORDER BY asked LIMIT 1
        """,
        new { player, category, waiting = (int)UserStatus.Waiting, patience, weeks.Now, latest = weeks.Now + timeToConfirm });

    private static async Task<string> PartnerFor(DbConnection connection, string player)
    {
        int level = await connection.ExecuteScalarAsync<int>("SELECT level FROM players WHERE id = @player", new { player });
        double skill = Math.Min(level, highestLevel) / (double)highestLevel;
        var fitting = InventedPlayer.All.Where(partner => Math.Abs(partner.Skill - skill) < alike).ToArray();
        return fitting[Random.Shared.Next(fitting.Length)].Id;
    }

    private async Task<GameConnectionData> Bring(DbConnection connection, string player, string other, string category)
    {
        string room = Guid.NewGuid().ToString("N");
        if (!await battles.Make(connection, room, category, player, other, timeToBegin))
            throw new RefusedException(Refusal.NotFound, 404);

        var partner = InventedPlayer.Find(other);
        await connection.ExecuteAsync("UPDATE presence SET asked = 0 WHERE player IN (@player, @other)", new { player, other });
        if (partner == null)
        {
            await connection.ExecuteAsync("UPDATE presence SET taken = @until WHERE player = @other", new { until = weeks.Now + timeToConfirm, other });
            await mailbox.Tell(connection, new Message
            {
                kind = MessageKind.Random,
                sender = player,
                receiver = other,
                connection = new GameConnectionData(ConnectionState.Play, room, player, null, category, null, other, null),
            });
        }

        var opponent = partner?.Data ?? await Accounts.Read(connection, "id", other);
        return new GameConnectionData(
            partner == null ? ConnectionState.Play : ConnectionState.Bot, room, player, null, category, null, other, opponent);
    }
}
