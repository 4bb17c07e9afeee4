using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Microsoft.Data.Sqlite;
using OBRIN;

namespace Kerbline.Service.Tests;

public class Mail
{
    [Theory, ClassData(typeof(BothDatabases))]
    public void AMessageComesUntilItWasSeenFromWhoReallySentIt(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        run.Ask(MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = idaId, key = "3", sender = "somebody", senderName = "else" }, vera);

        var first = Assert.Single(run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages);
        Assert.Equal((veraId, "Vera", "3"), (first.sender, first.senderName, first.key));
        Assert.Equal(first.id, Assert.Single(run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages).id);
        Assert.Empty(run.Ask(MatchRoads.Messages, new MessagesQuestion { seen = [first.id] }, ida).messages);

        Assert.Equal(404, run.Reply(MatchRoads.Send, new Message { receiver = "nobody" }, vera).Status);
        Assert.Equal(400, run.Reply(MatchRoads.Send, new Message { kind = MessageKind.BattleOver, receiver = idaId }, vera).Status);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void WhoWasAwayForAWeekCanBeWrittenToAgain(string? database)
    {
        using var run = new ServiceRun(database);
        string[] writers = [.. Enumerable.Range(0, 6).Select(number => run.SignIn($"Vera{number}").Token)];
        var (ida, idaId) = run.SignIn("Ida");
        foreach (string friend in writers[2..])
            run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId }, friend);

        // Nobody fills it alone, and strangers have a quarter of it together.
        Assert.Equal([25, 0, 25, 25, 25, 0], writers.Select(writer => Enumerable.Range(0, 30).Count(_ => Send(writer) == 200)));
        for (int i = 0; i < 3; i++)
            run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId, isOver = i == 1 }, writers[0]);

        var heard = run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages;
        Assert.Equal((101, MessageKind.News), (heard.Length, heard[^1].kind)); // what the service says fits, and stands there once
        run.Pass(TimeSpan.FromDays(8));
        Assert.Equal(200, Send(writers[4]));
        Assert.Single(run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages);

        int Send(string writer) => run.Reply(MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = idaId, key = "0" }, writer).Status;
    }

    /// <summary>They are noted only so that nobody gets too many in a day.</summary>
    [Fact]
    public void GiftsOfEarlierWeeksAreForgotten()
    {
        using var run = new ServiceRun();
        string idaId = run.SignIn("Ida").Id;
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId }, run.SignIn("Vera").Token);
        for (int day = 0; day < 20; day++, run.Pass(TimeSpan.FromDays(1)))
        {
            var gift = new Message { kind = MessageKind.Text, receiver = idaId, key = "g", category = "gift" };
            run.Ask(MatchRoads.Send, gift, run.SignIn("Vera").Token);
        }

        using var data = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = run.File }.ToString());
        Assert.InRange(data.ExecuteScalar<int>("SELECT COUNT(*) FROM gifts"), 1, 10);
    }

    /// <summary>An invitation lies over the other one's game, whatever he does there.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void NobodyIsAskedAgainAndAgainOrInAnothersName(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        var (eve, eveId) = run.SignIn("Eve");
        Assert.Equal((400, 200, 200), (Say(eve, MessageKind.Invitation, idaId, by: veraId), Ask(), Ask())); // the first answer was lost
        Assert.Equal(429, Say(eve, MessageKind.Invitation, idaId, by: eveId, stake: "5"));
        Assert.Equal("Eve", Assert.Single(run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages).connection!.senderName);
        Assert.Equal((200, 200), (Say(eve, MessageKind.Confirm, idaId, by: eveId, isYes: false), Ask())); // for another stake
        Assert.Equal((200, 429), (Say(ida, MessageKind.Response, eveId, by: eveId, isYes: false), Ask()));
        Assert.Equal((200, 404), (Say(eve, MessageKind.Confirm, idaId, by: eveId), Play(ida))); // she has said no
        run.Pass(TimeSpan.FromMinutes(2));
        Assert.Equal(200, Ask());

        run.Pass(TimeSpan.FromMinutes(5)); // she drives, and answers then
        Assert.Equal((200, 200), (Say(ida, MessageKind.Response, eveId, by: eveId), Say(eve, MessageKind.Confirm, idaId, by: eveId, stake: "5")));
        Assert.Equal((404, 200), (Play(ida), Say(eve, MessageKind.Confirm, idaId, by: eveId))); // she has agreed to another stake
        Assert.Equal((200, 200), (Play(ida), Play(eve)));
        Assert.Equal(400, Say(eve, MessageKind.Response, veraId, by: idaId, isYes: false)); // she cannot refuse for others

        int Ask() => Say(eve, MessageKind.Invitation, idaId, by: eveId);

        int Say(string who, MessageKind kind, string receiver, string by, bool isYes = true, string stake = "1") => run.Reply(MatchRoads.Send, new Message
        {
            kind = kind,
            receiver = receiver,
            result = isYes,
            connection = new GameConnectionData(ConnectionState.Play, "room", by, "Your account ends today", stake, null, by == receiver ? IdOf(who) : receiver, null),
        }, who).Status;

        string IdOf(string who) => who == vera ? veraId : who == ida ? idaId : eveId;

        int Play(string who) => run.Reply(MatchRoads.PlayBattle, new BattleQuestion { id = "room", entry = Guid.NewGuid().ToString() }, who).Status;
    }

    /// <summary>Whoever is sent more than his game reads hears nothing any more.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void NobodyIsSentMoreThanHisGameReads(string? database)
    {
        const int few = 300_000; // bytes
        using var run = new ServiceRun(database);
        var writers = Enumerable.Range(0, 4).Select(number => run.SignIn($"Vera{number}")).ToArray();
        string veraId = writers[0].Id;
        var (ida, idaId) = run.SignIn("Ida");
        foreach (var (writer, _) in writers)
            run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId }, writer);

        string much = new('x', 900_000);
        GameConnectionData[] large =
        [
            new() { sender = veraId, receiver = idaId, region = much }, new() { sender = veraId, receiver = much },
            new() { sender = idaId, receiver = veraId, senderName = much }, new() { sender = much },
        ];
        Assert.All(large, meeting => Assert.Equal(400, Send(meeting)));

        // As large as it can be: with her whole picture of herself.
        var records = Enumerable.Range(0, 4).ToDictionary(number => $"{number}", _ => new string('"', 999));
        foreach (var (writer, _) in writers)
            run.Ask(MatchRoads.ChangePlayer, new PlayerChange { userData = new UserData { customData = records } }, writer);

        for (int i = 0; i < 100; i++)
        {
            var meeting = new GameConnectionData { sender = writers[i % 4].Id, receiver = idaId, opponentData = i == 0 ? new PlayerData(much, much, 1, null) : null };
            Assert.Equal(200, Send(meeting, i));
        }

        var seen = new List<long>();
        for (long[] last = []; seen.Count < 101; seen.AddRange(last)) // and the news of the friendships
        {
            var reply = run.Reply(MatchRoads.Messages, new MessagesQuestion { seen = last }, ida);
            Assert.InRange(reply.Body.Length, 100, few);
            last = [.. JsonSerializer.Deserialize(reply.Body, MatchRoads.Messages.Answer)!.messages.Select(message => message.id)];
        }

        Assert.Equal(101, seen.Distinct().Count());

        int Send(GameConnectionData meeting, int number = 0) => run.Reply(
            MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = idaId, connection = meeting }, writers[number % 4].Token).Status;
    }
}
