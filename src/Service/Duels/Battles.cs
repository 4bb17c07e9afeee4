using System.Data.Common;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Messages;
using Kerbline.Service.Players;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Duels;

/// <summary>
/// Duels from the agreement to the decision. Players stake coins in their games, so three things must hold whatever breaks off: a
/// decision never changes, both sides hear the same one, and somebody loses only when he has begun.
/// </summary>
internal sealed class Battles(Database data, Weeks weeks, Mailbox mailbox, RunStore runs, Stakes stakes) : ISubject
{
    private const int timeToBegin = 60, timeToDrive = 15 * 60, roomForClocks = 5; // seconds
    private const int longestEntry = 64, longestCategory = 100;
    private const int mostChallenges = 20; // a day
    private const long secondsKept = 5 * 7 * 24 * 3600;

    /// <summary>Of one player: duels with practice partners, and stakes that went back. Whoever makes them without end would fill the disk.</summary>
    private const int mostKept = 200;

    /// <summary>Seconds in which two who drive against each other once more get the same road.</summary>
    private const int timeForRematch = 15 * 60;

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE battles (
            id TEXT PRIMARY KEY, room TEXT NOT NULL, category TEXT NOT NULL, mission TEXT NOT NULL, seed INTEGER NOT NULL,
            begins BIGINT NOT NULL, winner TEXT)
        """,
        "CREATE INDEX battles_by_room ON battles (room)",
        """
        CREATE TABLE battle_sides (
            battle TEXT NOT NULL, player TEXT NOT NULL, entry TEXT, begun BIGINT, score DOUBLE PRECISION, seconds DOUBLE PRECISION,
            run TEXT, has_left INTEGER NOT NULL, PRIMARY KEY (battle, player))
        """,
        "CREATE UNIQUE INDEX battle_sides_by_entry ON battle_sides (player, entry)",
        // Stakes that went back because there was no duel: such an entry can never begin one later.
        "CREATE TABLE battle_refunds (player TEXT NOT NULL, entry TEXT NOT NULL, PRIMARY KEY (player, entry))",
        "ALTER TABLE battle_sides ADD COLUMN is_told INTEGER NOT NULL DEFAULT 1",
        "CREATE INDEX battles_by_begin ON battles (begins)",
        "ALTER TABLE battle_refunds ADD COLUMN at BIGINT NOT NULL DEFAULT 0",
        "CREATE INDEX battle_refunds_by_time ON battle_refunds (at)",
    ];

    public void Open(Roads roads)
    {
        roads.Answer(MatchRoads.PlayBattle, async (player, question, call) =>
        {
            var battle = await data.Together(connection => Play(connection, player, question));
            await call.WhenSent(() => NoteTold(player, question));
            return battle != null || question.id == null
                ? new PlayRandomBattleArgs { battle = battle, battleExisted = battle != null }
                : throw new RefusedException(Refusal.NotFound, 404);
        });
        roads.Answer(MatchRoads.ReportBattle, async (player, question, _) => question is { entry: null, id: { } room, isOver: true }
            ? new ReportRandomBattleArgs { battle = await data.Together(connection => Decline(connection, player, room)) }
            : new ReportRandomBattleArgs
            {
                battle = await data.Together(connection => Report(connection, player, question)) ?? throw new RefusedException(Refusal.NotFound, 404),
            });
        roads.Answer(MatchRoads.InitBattle, async (player, question, call) =>
        {
            var answer = await data.Together(connection => Challenge(connection, player, question));
            await call.WhenSent(() => NoteTold(player, question));
            return answer;
        });
        roads.Answer(MatchRoads.SetBattleData, (player, question, _) => data.Together(connection => Show(connection, player, question)));
        roads.Answer(MatchRoads.IsBattleStarted, async (player, question, _) =>
        {
            await using var connection = await data.Connect();
            return new IsBattleStartedArgs
            {
                isBattleStarted = await Find(connection, player, question) is { } battle && battle.Sides.All(side => side.begun != null),
            };
        });
    }

    /// <summary>
    /// Both want to drive against each other, so there is a battle for them. Does nothing when one waits for them already.
    /// </summary>
    public async Task Agree(DbConnection connection, string room, string category, string player, string other)
    {
        if (await WaitingIn(connection, room, player) == null)
            await Make(connection, room, category, player, other, timeToBegin);
    }

    /// <summary>False: nobody can drive for that stake.</summary>
    public async Task<bool> Make(DbConnection connection, string room, string category, string player, string other, int patience)
    {
        var partner = InventedPlayer.Find(other);
        if (partner != null)
            await MakeRoom(connection, player);

        if ((await LastRoad(connection, category, player, other) ?? stakes.Draw(category, mustBeRecorded: partner != null)) is not { } mission)
            return false;

        string battle = await Insert(connection, room, category, mission, weeks.Now + patience);
        await AddSide(connection, new Side { battle = battle, player = player });
        var drive = partner?.Choose(PracticeRuns.For(mission), Random.Shared.NextDouble());
        await AddSide(connection, new Side
        {
            battle = battle,
            player = other,
            begun = partner == null ? null : weeks.Now,
            score = drive?.Run.Score,
            seconds = drive?.Run.Seconds,
            run = drive?.Link,
        });
        return true;
    }

    /// <summary>Nobody else has anything in these.</summary>
    private static async Task MakeRoom(DbConnection connection, string player)
    {
        var old = (await connection.QueryAsync<string>(
            """
            SELECT id FROM battles JOIN battle_sides own ON own.battle = id JOIN battle_sides other ON other.battle = id
            WHERE own.player = @player AND other.player LIKE @partners ORDER BY begins DESC
            """,
            new { player, partners = GameConnectionData.BotPrefix + '%' })).Skip(mostKept - 1).Select(id => new { id }).ToArray();
        await connection.ExecuteAsync("DELETE FROM battle_sides WHERE battle = @id", old);
        await connection.ExecuteAsync("DELETE FROM battles WHERE id = @id", old);
    }

    /// <summary>On which the two have just driven for the same stake; null: they have not.</summary>
    private Task<string?> LastRoad(DbConnection connection, string category, string player, string other) => connection.ExecuteScalarAsync<string?>(
        """
        SELECT mission FROM battles JOIN battle_sides own ON own.battle = id JOIN battle_sides other ON other.battle = id
        WHERE own.player = @player AND own.begun >= @since AND other.player = @other AND other.begun IS NOT NULL AND category = @category
        ORDER BY begins DESC LIMIT 1
        """,
        new { player, other, category, since = weeks.Now - timeForRematch });

    /// <summary>What is driven, or how it stands. Null: there is nothing to drive.</summary>
    private async Task<Battle?> Play(DbConnection connection, string player, BattleQuestion question)
    {
        if (question.entry is not { Length: > 0 and <= longestEntry } entry)
            throw new RefusedException(Refusal.BadQuestion);

        if (await Find(connection, player, question) is { } known)
            return await ViewOf(connection, known, player);

        if (await IsRefunded(connection, player, entry))
            return null;

        string? battle = question.id is { } room ? await WaitingIn(connection, room, player) : await connection.ExecuteScalarAsync<string?>(
            """
            SELECT id FROM battles JOIN battle_sides own ON own.battle = id JOIN battle_sides other ON other.battle = id
            WHERE own.player = @player AND own.begun IS NULL AND other.player = @opponent AND other.begun IS NOT NULL
                AND category = @category AND winner IS NULL AND begins >= @Now ORDER BY begins LIMIT 1
            """,
            new { player, opponent = question.opponents?.FirstOrDefault(), question.category, weeks.Now });
        if (battle == null)
        {
            await Refund(connection, player, entry);
            return null;
        }

        await connection.ExecuteAsync(
            "UPDATE battle_sides SET entry = @entry, begun = @Now, is_told = 0 WHERE battle = @battle AND player = @player",
            new { entry, weeks.Now, battle, player });
        return await ViewOf(connection, (await Find(connection, player, question))!, player);
    }

    /// <summary>He knows what is driven. Until then he cannot lose: the service may have died with the answer.</summary>
    private Task NoteTold(string player, BattleQuestion question) =>
        data.Change("UPDATE battle_sides SET is_told = 1 WHERE player = @player AND entry = @entry", new { player, question.entry });

    /// <summary>Null: he has never begun this one, and now he never can.</summary>
    private async Task<Battle?> Report(DbConnection connection, string player, BattleQuestion question)
    {
        if (question.entry is not { Length: > 0 and <= longestEntry } entry)
            throw new RefusedException(Refusal.BadQuestion);

        if (await Find(connection, player, question) is not { } battle)
        {
            await Refund(connection, player, entry);
            return null;
        }

        var own = battle.Sides.First(side => side.player == player);
        if (battle.winner == null && !own.IsDone && (question.isOver || question.run != null))
        {
            var run = question.isOver ? null : await runs.Check(connection, player, question.run, battle.mission, question.score ?? 0, own.run);
            if (weeks.Since(own.begun!.Value) is > -roomForClocks and var passed && run?.Seconds > passed + roomForClocks)
            {
                run = null; // whoever seems to begin later has begun while the clock was ahead
                await runs.Note(connection, player, "says that he has arrived in a duel. He cannot have yet, so he has lost it.");
            }

            own.has_left = run == null ? 1 : 0;
            (own.score, own.seconds) = (run?.Score, run?.Seconds);
            if (run != null)
                own.run = await runs.Keep(connection, player, run, question.run!, own.run);

            await connection.ExecuteAsync(
                """
                UPDATE battle_sides SET score = @score, seconds = @seconds, run = @run, has_left = @has_left
                WHERE battle = @battle AND player = @player
                """,
                own);
        }

        // Whoever asks before he has driven learns what there is to drive, as if he had been told at the start.
        var view = await ViewOf(connection, battle, player);
        if (view.winner == null && !own.IsDone)
            await connection.ExecuteAsync("UPDATE battle_sides SET is_told = 1 WHERE battle = @battle AND player = @player", own);

        return view;
    }

    /// <summary>
    /// He goes before he has begun. That ends the battle for both: the other one is told at once, and has his stake again. Null: none waits
    /// for him there.
    /// </summary>
    private async Task<Battle?> Decline(DbConnection connection, string player, string room)
    {
        if (await WaitingIn(connection, room, player) is not { } id)
            return null;

        await connection.ExecuteAsync("UPDATE battle_sides SET has_left = 1 WHERE battle = @id AND player = @player", new { id, player });
        return await ViewOf(connection, (await Find(connection, id))!, player);
    }

    /// <summary>He begins now; the other one has a week.</summary>
    private async Task<InitBattleArgs> Challenge(DbConnection connection, string player, BattleQuestion question)
    {
        if (question.opponents is not [var other] || other == player || question.entry is not { Length: > 0 and <= longestEntry } entry
            || question.category?.Length > longestCategory)
            throw new RefusedException(Refusal.BadQuestion);

        if (await Find(connection, player, question) is { } known)
            return new InitBattleArgs { battle = await ViewOf(connection, known, player) };

        string room = Guid.NewGuid().ToString("N");
        bool isPartner = InventedPlayer.Find(other) != null;
        if (!isPartner && await HasChallenged(connection, player, other))
            throw new RefusedException(Refusal.TooOften, 429);

        if (await IsRefunded(connection, player, entry) || !isPartner && await Accounts.Read(connection, "id", other) == null
            || !await Make(connection, room, question.category ?? "", player, other, weeks.Seconds))
            throw new RefusedException(Refusal.NotFound, 404);

        await mailbox.Tell(connection, new Message { kind = MessageKind.News, receiver = other });
        return new InitBattleArgs { battle = await Play(connection, player, new BattleQuestion { id = room, entry = entry }) };
    }

    /// <summary>The other one has not answered the last time yet, or there were enough today.</summary>
    private async Task<bool> HasChallenged(DbConnection connection, string player, string other)
    {
        const string challenges =
            """
            SELECT COUNT(*) FROM battles JOIN battle_sides own ON own.battle = id JOIN battle_sides other ON other.battle = id AND other.player <> own.player
            WHERE own.player = @player AND own.begun IS NOT NULL AND begins > @since
            """;
        return await connection.ExecuteScalarAsync<long>(
                $"{challenges} AND other.player = @other AND other.begun IS NULL AND winner IS NULL", new { player, other, since = weeks.Now + timeToBegin }) > 0
            || await connection.ExecuteScalarAsync<long>(
                $"{challenges} AND other.player NOT LIKE @partners",
                new { player, partners = GameConnectionData.BotPrefix + '%', since = weeks.Now + weeks.Seconds * 6 / 7 }) >= mostChallenges;
    }

    /// <summary>What he has driven so far, for the other one to see.</summary>
    private async Task<SetBattleDataArgs> Show(DbConnection connection, string player, BattleQuestion question)
    {
        if (await Find(connection, player, question) is not { winner: null } battle)
            throw new RefusedException(Refusal.NotFound, 404);

        var own = battle.Sides.First(side => side.player == player);
        if (own.IsDone || Run.Read(question.run) is not { } run || run.Mission != battle.mission)
            throw new RefusedException(Refusal.BadQuestion);

        own.run = await runs.Keep(connection, player, run, question.run!, own.run);
        await connection.ExecuteAsync("UPDATE battle_sides SET run = @run, is_told = 1 WHERE battle = @battle AND player = @player", own);
        return new SetBattleDataArgs { additionalDataServer = own.run, opponentRun = battle.Sides.First(side => side != own).run };
    }

    /// <summary>The battle as one of both sees it, decided if it can be by now.</summary>
    private async Task<Battle> ViewOf(DbConnection connection, Known battle, string player)
    {
        var own = battle.Sides.First(side => side.player == player);
        var other = battle.Sides.First(side => side.player != player);
        if (battle.winner == null && WinnerOf(own, other, battle.begins) is { } winner)
        {
            battle.winner = winner;
            await connection.ExecuteAsync("UPDATE battles SET winner = @winner WHERE id = @id", battle);
            await mailbox.Tell(connection, new Message
            {
                kind = MessageKind.BattleOver,
                receiver = other.player,
                connection = new GameConnectionData { roomId = battle.room, category = battle.category },
            });
        }

        bool isOver = battle.winner != null;
        return new Battle
        {
            id = battle.room,
            category = battle.category,
            mission = battle.mission,
            seed = battle.seed,
            opponent = InventedPlayer.Find(other.player)?.Data ?? await Accounts.Read(connection, "id", other.player) ?? new PlayerData(),
            opponentRun = other.run,
            score = (float?)own.score,
            seconds = (float?)own.seconds,
            opponentScore = own.IsDone || isOver ? (float?)other.score : null,
            opponentSeconds = own.IsDone || isOver ? (float?)other.seconds : null,
            secondsLeft = (int)Math.Max(0, EndOf(other, battle.begins) - weeks.Now),
            winner = battle.winner switch
            {
                null => null,
                "" => EloWinner.Draw,
                var id => id == player ? EloWinner.Player : EloWinner.Opponent,
            },
            rageQuit = !isOver ? RageQuit.None
                : own.HasDeclined ? RageQuit.Player
                : other.HasDeclined ? RageQuit.Opponent
                : !own.HasBegun || !other.HasBegun ? RageQuit.ConnectionLost
                : own.score == null ? RageQuit.Player
                : other.score == null ? RageQuit.Opponent
                : RageQuit.None,
        };
    }

    /// <summary>Null: nobody yet. Empty: both get their stakes back.</summary>
    private string? WinnerOf(Side one, Side other, long begins)
    {
        if (one.HasDeclined || other.HasDeclined)
            return "";

        if (!IsOver(one, begins) || !IsOver(other, begins))
            return null;

        if (!one.HasBegun || !other.HasBegun)
            return "";

        int order = (one.score ?? double.MinValue).CompareTo(other.score ?? double.MinValue);
        if (order == 0)
            order = (other.seconds ?? 0).CompareTo(one.seconds ?? 0);

        return order == 0 ? "" : order > 0 ? one.player : other.player;
    }

    private bool IsOver(Side side, long begins) => side.IsDone || EndOf(side, begins) < weeks.Now;

    /// <summary>Until then he can still change something.</summary>
    private static long EndOf(Side side, long begins) => side.begun == null ? begins : side.begun.Value + timeToDrive;

    private static async Task<Known?> Find(DbConnection connection, string player, BattleQuestion question) =>
        await connection.ExecuteScalarAsync<string?>(
            "SELECT battle FROM battle_sides WHERE player = @player AND entry = @entry", new { player, question.entry }) is { } id
            ? await Find(connection, id)
            : null;

    private static async Task<Known?> Find(DbConnection connection, string id)
    {
        var battle = await connection.QuerySingleOrDefaultAsync<Known>(
            "SELECT id, room, category, mission, seed, begins, winner FROM battles WHERE id = @id", new { id });
        if (battle != null)
        {
            battle.Sides = [.. await connection.QueryAsync<Side>(
                "SELECT battle, player, entry, begun, score, seconds, run, has_left, is_told FROM battle_sides WHERE battle = @id", new { battle.id })];
        }

        return battle;
    }

    /// <summary>The battle in that room which the player can still begin.</summary>
    private Task<string?> WaitingIn(DbConnection connection, string room, string player) => connection.ExecuteScalarAsync<string?>(
        """
        SELECT id FROM battles JOIN battle_sides ON battle = id
        WHERE room = @room AND player = @player AND begun IS NULL AND winner IS NULL AND begins >= @Now ORDER BY begins DESC LIMIT 1
        """,
        new { room, player, weeks.Now });

    private async Task<string> Insert(DbConnection connection, string room, string category, string mission, long begins)
    {
        await connection.ExecuteAsync(
            """
            DELETE FROM battle_sides WHERE battle IN (SELECT id FROM battles WHERE begins < @oldest);
            DELETE FROM battles WHERE begins < @oldest;
            DELETE FROM battle_refunds WHERE at < @oldest
            """,
            new { oldest = weeks.Now - secondsKept });
        string id = Guid.NewGuid().ToString("N");
        await connection.ExecuteAsync(
            "INSERT INTO battles (id, room, category, mission, seed, begins) VALUES (@id, @room, @category, @mission, @seed, @begins)",
            new { id, room, category, mission, seed = Random.Shared.Next(1, int.MaxValue), begins });
        return id;
    }

    private static Task AddSide(DbConnection connection, Side side) => connection.ExecuteAsync(
        """
        INSERT INTO battle_sides (battle, player, entry, begun, score, seconds, run, has_left)
        VALUES (@battle, @player, @entry, @begun, @score, @seconds, @run, @has_left)
        """,
        side);

    private static async Task<bool> IsRefunded(DbConnection connection, string player, string entry) => await connection.ExecuteScalarAsync<long>(
        "SELECT COUNT(*) FROM battle_refunds WHERE player = @player AND entry = @entry", new { player, entry }) > 0;

    private Task Refund(DbConnection connection, string player, string entry) => connection.ExecuteAsync(
        """
        DELETE FROM battle_refunds WHERE player = @player
            AND entry NOT IN (SELECT entry FROM battle_refunds WHERE player = @player ORDER BY at DESC, entry LIMIT @others);
        INSERT INTO battle_refunds (player, entry, at) VALUES (@player, @entry, @Now) ON CONFLICT DO NOTHING
        """,
        new { player, entry, others = mostKept - 1, weeks.Now });

    private sealed class Known
    {
        public string id { get; set; } = "";

        public string room { get; set; } = "";

        public string category { get; set; } = "";

        public string mission { get; set; } = "";

        public int seed { get; set; }

        /// <summary>Until then both can.</summary>
        public long begins { get; set; }

        public string? winner { get; set; }

        public Side[] Sides { get; set; } = [];
    }

    private sealed class Side
    {
        public string battle { get; set; } = "";

        public string player { get; set; } = "";

        public string? entry { get; set; }

        public long? begun { get; set; }

        public double? score { get; set; }

        public double? seconds { get; set; }

        public string? run { get; set; }

        public int has_left { get; set; }

        public int is_told { get; set; }

        public bool HasBegun => begun != null && (is_told != 0 || score != null);

        /// <summary>He went before he had staked anything.</summary>
        public bool HasDeclined => begun == null && has_left != 0;

        /// <summary>He has arrived, or given up.</summary>
        public bool IsDone => score != null || has_left != 0;
    }
}
