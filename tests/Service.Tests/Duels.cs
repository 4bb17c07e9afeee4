using Kerbline.Contracts;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Tests;

public class Duels
{
    private const string stake = "1";

    [Theory, ClassData(typeof(BothDatabases))]
    public void TwoWhoSearchAreBroughtTogetherAndHearTheSameDecision(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        Assert.Equal(ConnectionState.Wait, Search(run, vera).state);
        var found = Search(run, ida);
        Assert.Equal((ConnectionState.Play, veraId), (found.state, found.opponentData!.id));
        Assert.Equal(ConnectionState.Wait, Search(run, vera, force: true).state); // the message is on its way

        var told = run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages.Single(message => message.kind == MessageKind.Random);
        Assert.Equal((idaId, found.roomId), (told.connection!.OpponentOf(veraId), told.connection.roomId));

        var (first, second) = (Play(run, vera, found, "v"), Play(run, ida, found, "i"));
        Assert.Equal((first.mission, first.seed), (second.mission, second.seed));
        Assert.Equal(first.seed, Play(run, vera, found, "v").seed); // the answer was lost
        run.Pass(Drives.Time);
        var drive = Run.Read(Drives.Of(first.mission, 120))!;
        var question = new BattleQuestion { entry = "v", run = (drive with { Score = 100 }).ToBytes() }; // she stands there and has not all her points yet
        run.Ask(MatchRoads.SetBattleData, question, vera);
        (question.run, question.score) = (drive.ToBytes(), drive.Score);
        Assert.Equal(120, run.Ask(MatchRoads.ReportBattle, question, vera).battle!.score);
        Assert.Equal(EloWinner.Player, Report(run, ida, "i", first.mission, 130).winner);
        var result = Report(run, vera, "v", first.mission, 500); // too late for another drive
        Assert.Equal((EloWinner.Opponent, 120, 130), (result.winner, result.score, result.opponentScore));
        Assert.Contains(run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages, message => message.kind == MessageKind.BattleOver);

        // Once more, on the same road.
        for (int i = 0; i < 5; i++)
        {
            run.Pass(TimeSpan.FromSeconds(20));
            Search(run, vera);
            Assert.Equal(first.mission, Play(run, ida, Search(run, ida), $"i{i}").mission);
        }
    }

    /// <summary>
    /// Each of the two: never begins, gives up, drives. Coins are neither made nor lost: one winner and one loser, or both get their
    /// stakes back.
    /// </summary>
    [Theory]
    [InlineData("drives", "leaves", EloWinner.Player)]
    [InlineData("drives", "goes", EloWinner.Player)]
    [InlineData("drives", "never begins", EloWinner.Draw)]
    [InlineData("leaves", "never begins", EloWinner.Draw)]
    [InlineData("leaves", "leaves", EloWinner.Draw)]
    [InlineData("drives", "drives", EloWinner.Draw)]
    [InlineData("drives", "is slower", EloWinner.Player)]
    [InlineData("drives", "is never told", EloWinner.Draw)]
    [InlineData("drives", "is told later", EloWinner.Player)]
    [InlineData("drives", "asks how it stands", EloWinner.Player)]
    public void WhoeverStakesGetsTheRightShare(string one, string other, EloWinner winner)
    {
        using var run = new ServiceRun();
        var (vera, _) = run.SignIn("Vera");
        var (ida, _) = run.SignIn("Ida");
        Search(run, vera);
        var found = Search(run, ida);
        Action[] ends = [Begin(vera, one), Begin(ida, other)];
        run.Pass(Drives.Time);
        Assert.All(ends, end => end());
        run.Pass(TimeSpan.FromMinutes(20));
        Assert.Equal(winner, Ask(run, vera, vera)!.winner);
        if (other != "never begins")
            Assert.Equal(winner == EloWinner.Draw ? winner : EloWinner.Opponent, Ask(run, ida, ida)!.winner);
        else
            Assert.Null(Ask(run, ida, ida));

        Action Begin(string player, string what)
        {
            if (what == "never begins")
                return () => { };

            run.LosesAnswers = what is "is never told" or "is told later" or "asks how it stands";
            string mission = Play(run, player, found, player[..9]).mission;
            run.LosesAnswers = false;
            if (what == "is told later")
                Play(run, player, found, player[..9]);

            return () =>
            {
                if (what == "asks how it stands")
                    Assert.NotEqual("", Ask(run, player, player)!.mission);
                else if (what is "leaves" or "is never told" or "is told later")
                    run.Ask(MatchRoads.ReportBattle, new BattleQuestion { entry = player[..9], isOver = true }, player);
                else if (what != "goes")
                    Report(run, player, player[..9], mission, 100, what == "is slower" ? 3 : 0);
            };
        }
    }

    /// <summary>One goes back in the second in which the other one begins, or a little earlier.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void WhoGoesBeforeHeBeginsEndsItForBoth(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, _) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId }, vera);
        Search(run, vera);
        var found = Search(run, ida);
        Play(run, vera, found, vera[..9]);
        Assert.NotNull(Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), ida).friends).challenge);
        var decline = new BattleQuestion { id = found.roomId, isOver = true };
        Assert.Equal(EloWinner.Draw, run.Ask(MatchRoads.ReportBattle, decline, ida).battle!.winner);

        var over = run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages.Single(message => message.kind == MessageKind.BattleOver);
        Assert.Equal(found.roomId, over.connection!.roomId);
        var seen = Ask(run, vera, vera)!;
        Assert.Equal((EloWinner.Draw, RageQuit.Opponent), (seen.winner, seen.rageQuit));
        Assert.Null(Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), ida).friends).challenge);
        Assert.Equal(404, run.Reply(MatchRoads.PlayBattle, new BattleQuestion { id = found.roomId, entry = "late" }, ida).Status);
        Assert.Null(run.Ask(MatchRoads.ReportBattle, decline, ida).battle);
        Assert.Null(run.Ask(MatchRoads.ReportBattle, decline, vera).battle); // who drives gives up in another way
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void AStakeThatWentBackBuysNoDuel(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, _) = run.SignIn("Vera");
        var bot = Search(run, vera, force: true);
        Assert.Equal(ConnectionState.Bot, bot.state);
        Assert.True(bot.opponentData!.isPracticePartner);
        Assert.Null(Ask(run, vera, vera));
        Assert.Equal(404, run.Reply(MatchRoads.PlayBattle, new BattleQuestion { id = bot.roomId, entry = vera[..9] }, vera).Status);

        var battle = Play(run, vera, bot, "another");
        run.Pass(Drives.Time);
        Assert.NotNull(Run.Read(run.Service.Answer(new Call("GET", battle.opponentRun!)).Result.Body));
        Assert.NotNull(Report(run, vera, "another", battle.mission, 100).winner);
    }

    /// <summary>Drives of others can be fetched by everybody.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void NobodyWinsWithADriveOfSomebodyElse(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token, eve = run.SignIn("Eve").Token;
        string road = run.Ask(MatchRoads.News, new Nothing(), vera).leagueMission;
        byte[] drive = Drives.Of(road, 50);
        Assert.Equal((200, 200), (Tell(vera, drive), Tell(vera, drive))); // the answer was lost
        Assert.Equal((400, 400, 400), (Tell(eve, drive), Tell(eve, Better(drive)), Tell(vera, Better(drive))));
        Assert.Equal(["Eve", "Eve", "Vera"], run.Errors.Select(error => error[..error.IndexOf(" (", StringComparison.Ordinal)])); // whom its keeper has to ask
        Assert.Equal(400, Tell(eve, Better(PracticeRuns.For(road)[0].Run.ToBytes())));
        Assert.Equal(200, Tell(eve, Drives.Of(road, 60)));

        string mission = Play(run, eve, Search(run, eve, force: true), "e").mission;
        Assert.Equal(EloWinner.Opponent, Report(run, eve, "e", mission, PracticeRuns.For(mission)[0].Run.Score + 1).winner); // she cannot have arrived yet

        static byte[] Better(byte[] drive) => Run.Read(drive) is { } known ? (known with { Score = known.Score + 1 }).ToBytes() : [];

        int Tell(string who, byte[] drive) => run.Reply(
            MatchRoads.ReportScore, new ScoreReport { category = "open", score = Run.Read(drive)!.Score, id = Guid.NewGuid().ToString(), run = drive }, who).Status;
    }

    /// <summary>Or one of them could fill the disk.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void EachPlayerKeepsHisNewestDrivesAndThoseOfTheLeague(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token;
        byte[] drive = Drives.Of(run.Ask(MatchRoads.News, new Nothing(), vera).leagueMission, 50);
        run.Ask(MatchRoads.ReportScore, new ScoreReport { category = "open", score = 50, id = "a", run = drive }, vera);
        var links = new List<string> { run.Ask(MatchRoads.Rankings, new RankingsQuestion(), vera).userRanking!.additionalData! };
        for (int i = 0; i < 40; i++)
        {
            run.Pass(TimeSpan.FromSeconds(1));
            var question = new BattleQuestion { entry = $"{i}", category = stake, opponents = ["g_bot7"] };
            question.run = Drives.Of(run.Ask(MatchRoads.InitBattle, question, vera).battle!.mission, 50);
            links.Add(run.Ask(MatchRoads.SetBattleData, question, vera).additionalDataServer!);
        }

        int[] answers = [.. links.Select(link => run.Service.Answer(new Call("GET", link)).GetAwaiter().GetResult().Status)];
        Assert.Equal([200, .. Enumerable.Repeat(404, 10), .. Enumerable.Repeat(200, 30)], answers);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void OfDuelsWithPartnersTheNewestAreKept(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, _) = run.SignIn("Vera");
        run.Ask(MatchRoads.InitBattle, new BattleQuestion { entry = "friend", category = stake, opponents = [run.SignIn("Ida").Id] }, vera);
        for (int i = 0; i < 202; i++)
        {
            run.Pass(TimeSpan.FromSeconds(1));
            run.Ask(MatchRoads.InitBattle, new BattleQuestion { entry = $"{i}", category = stake, opponents = ["g_bot7"] }, vera);
        }

        Assert.Equal([200, 404, 404, 200, 200], new[] { "friend", "0", "1", "2", "201" }.Select(
            entry => run.Reply(MatchRoads.ReportBattle, new BattleQuestion { entry = entry }, vera).Status));
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void AFriendMayAnswerDaysLater(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, _) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId }, vera);
        var question = new BattleQuestion { entry = "v", category = stake, opponents = [idaId] };
        var own = run.Ask(MatchRoads.InitBattle, question, vera).battle!;
        Assert.Equal(own.seed, run.Ask(MatchRoads.InitBattle, question, vera).battle!.seed); // the answer was lost
        run.Pass(Drives.Time);
        Assert.Null(Report(run, vera, "v", own.mission, 90).winner);

        run.Pass(TimeSpan.FromDays(3) - Drives.Time);
        var friend = Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), ida).friends);
        Assert.Equal((stake, TimeSpan.FromDays(4).TotalSeconds), (friend.challenge, friend.challengeSecondsLeft));
        var answer = new BattleQuestion { entry = "i", category = friend.challenge, opponents = [friend.id] };
        var waiting = run.Ask(MatchRoads.PlayBattle, answer, ida).battle!;
        Assert.Equal((own.mission, own.seed), (waiting.mission, waiting.seed));
        Assert.NotNull(waiting.opponentRun);
        run.Pass(Drives.Time);
        Assert.Equal(EloWinner.Player, Report(run, ida, "i", waiting.mission, 95).winner);
        Assert.Null(Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), ida).friends).challenge);
        answer.entry = "j";
        Assert.False(run.Ask(MatchRoads.PlayBattle, answer, ida).battleExisted);
    }

    /// <summary>Each challenge makes the other one's game ask for his friends, and stays for weeks.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void ChallengesHaveAnEnd(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token;
        string[] others = [.. Enumerable.Range(0, 21).Select(other => run.SignIn($"Player {other}").Id)];
        int number = 0;
        Assert.Equal((200, 429), (Challenge(others[0]), Challenge(others[0])));
        Assert.Equal([.. Enumerable.Repeat(200, 19), 429], others[1..].Select(Challenge));
        Assert.Equal(200, Challenge("g_bot3"));
        run.Pass(TimeSpan.FromDays(2));
        Assert.Equal((429, 200), (Challenge(others[0]), Challenge(others[20])));
        run.Pass(TimeSpan.FromDays(6));
        Assert.Equal((200, 200), (Challenge(others[0]), HowIsTheFirst()));
        run.Pass(TimeSpan.FromDays(7 * 7));
        vera = run.SignIn("Vera").Token;
        Assert.Equal((200, 404), (Challenge(others[1]), HowIsTheFirst()));

        int Challenge(string other) => run.Reply(
            MatchRoads.InitBattle, new BattleQuestion { entry = $"{number++}", category = stake, opponents = [other] }, vera).Status;

        int HowIsTheFirst() => run.Reply(MatchRoads.ReportBattle, new BattleQuestion { entry = "0" }, vera).Status;
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void PartnersAcceptInvitationsAndGiveFriendsAFewCoins(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        const string partner = "g_bot7";
        var meeting = new GameConnectionData(ConnectionState.Play, "room", veraId, "Vera", stake, null, partner, null);
        run.Ask(MatchRoads.Send, new Message { kind = MessageKind.Invitation, receiver = partner, connection = meeting }, vera);
        Assert.Empty(run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages);
        run.Pass(TimeSpan.FromSeconds(4));
        var answer = Assert.Single(run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages);
        Assert.Equal((MessageKind.Response, true, partner), (answer.kind, answer.result, answer.connection!.opponentData!.id));
        run.Ask(MatchRoads.Send, new Message { kind = MessageKind.Confirm, receiver = partner, connection = meeting, result = true }, vera);
        Assert.Equal(partner, Play(run, vera, meeting, "v").opponent.id);

        var wish = new Message { kind = MessageKind.Text, receiver = partner, key = "r", category = "gift" };
        Assert.Equal(404, run.Reply(MatchRoads.Send, wish, vera).Status); // no friend yet
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = partner }, vera);
        run.Ask(MatchRoads.Send, wish, vera);
        Assert.Equal(429, run.Reply(MatchRoads.Send, wish, vera).Status);
        run.Pass(TimeSpan.FromSeconds(4));
        Assert.Single(run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages, message => message.key == "g");
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void WhoNeverAnswersKeepsNobodyFromDriving(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token, ghost = run.SignIn("Ghost").Token, other = run.SignIn("Another ghost").Token;
        Search(run, ghost);
        Assert.Equal(ConnectionState.Play, Search(run, vera).state);
        Search(run, other);
        run.Pass(TimeSpan.FromSeconds(5));
        Assert.Equal(ConnectionState.Bot, Search(run, vera, force: true).state);

        // Who only says that he still waits is given to nobody else.
        run.Pass(TimeSpan.FromSeconds(10));
        foreach (var status in new[] { UserStatus.Active, UserStatus.Waiting })
            run.Ask(MatchRoads.Status, new StatusChange { status = status, category = stake }, ghost);

        Assert.Equal(ConnectionState.Wait, Search(run, run.SignIn("Ida").Token).state);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void PlayersOfTwoServicesMeetOnOneDatabase(string? database)
    {
        using var run = new ServiceRun(database);
        var other = run.MakeAnother();
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, _) = run.SignIn("Ida");
        Search(run, vera);
        run.Service = other;
        Assert.Equal(veraId, Search(run, ida).opponentData!.id);
    }

    private static GameConnectionData Search(ServiceRun run, string token, bool force = false) =>
        run.Ask(MatchRoads.Opponent, new OpponentQuestion { category = stake, force = force }, token);

    private static Battle Play(ServiceRun run, string token, GameConnectionData found, string entry) =>
        run.Ask(MatchRoads.PlayBattle, new BattleQuestion { id = found.roomId, entry = entry }, token).battle!;

    private static Battle Report(ServiceRun run, string token, string entry, string mission, float points, float slower = 0) =>
        run.Ask(MatchRoads.ReportBattle, new BattleQuestion { entry = entry, score = points, run = Drives.Of(mission, points, slower) }, token).battle!;

    /// <summary>How it stands; null: he has never taken part.</summary>
    private static Battle? Ask(ServiceRun run, string token, string entry)
    {
        var question = new BattleQuestion { entry = entry[..9] };
        return run.Reply(MatchRoads.ReportBattle, question, token).Status == 404 ? null : run.Ask(MatchRoads.ReportBattle, question, token).battle;
    }
}
