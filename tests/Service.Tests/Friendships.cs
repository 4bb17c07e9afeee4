using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Service.Tests;

public class Friendships
{
    [Theory, ClassData(typeof(BothDatabases))]
    public void FriendsFindEachOtherByPlateAndSeeWhatTheyDo(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        string plate = run.Ask(MatchRoads.Player, new PlayerQuestion { id = idaId }, vera).plate!;
        run.Ask(MatchRoads.Status, new StatusChange { status = UserStatus.Playing, category = "1" }, ida);
        var friend = Assert.Single(run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = plate.ToLowerInvariant().Replace(" ", "") }, vera).friends);
        Assert.Equal((idaId, "Ida", UserStatus.Playing), (friend.id, friend.name, friend.status));
        Assert.Equal(1, run.Ask(MatchRoads.News, new Nothing(), vera).players["1"]);
        run.SignIn("Ida"); // her program was killed
        Assert.Equal(UserStatus.Active, Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), vera).friends).status);
        Assert.Contains(run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages, message => message.kind == MessageKind.News);

        run.Pass(TimeSpan.FromMinutes(3));
        Assert.Equal(UserStatus.Offline, Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), vera).friends).status);
        Assert.Equal(veraId, Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), ida).friends).id);
        Assert.Empty(run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = veraId, isOver = true }, ida).friends);
        Assert.Empty(run.Ask(MatchRoads.Friends, new Nothing(), vera).friends);
        Assert.Equal(404, run.Reply(MatchRoads.ChangeFriends, new FriendChange { who = "ZZ ZZZZ" }, vera).Status);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void WhoIsForgottenIsNobodysFriendAnyMore(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        string plate = run.Ask(MatchRoads.Player, new PlayerQuestion { id = idaId }, vera).plate!;
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = plate }, vera);
        run.Ask(MatchRoads.Send, new Message { receiver = veraId, kind = MessageKind.Text, key = "0" }, ida);
        run.Ask(MatchRoads.Forget, new Nothing(), ida);
        Assert.DoesNotContain(run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages, message => message.senderName == "Ida");
        Assert.Empty(run.Ask(MatchRoads.Friends, new Nothing(), vera).friends);
        Assert.Equal(404, run.Reply(MatchRoads.ChangeFriends, new FriendChange { who = plate }, vera).Status);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void StrangersTakeNoPlaceFromFriendsAndStayAway(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (eve, eveId) = run.SignIn("Eve");
        Assert.Equal(200, Add(eve, veraId));
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = eveId, isOver = true }, vera);
        Assert.Equal((404, 200), (Add(eve, veraId), Add(vera, eveId)));
        for (int i = 0; i < 101; i++)
            Assert.Equal(i < 100 ? 200 : 429, Add(run.SignIn($"Stranger {i}").Token, veraId));

        Assert.Equal(200, Add(vera, run.SignIn("Ida").Id));
        for (int i = 0; i < 99; i++)
            Assert.Equal(i < 98 ? 200 : 429, Add(vera, $"g_bot{i}"));

        int Add(string who, string friend) => run.Reply(MatchRoads.ChangeFriends, new FriendChange { who = friend }, who).Status;
    }

    [Fact]
    public void NobodyMakesUpPlayersWithoutEnd()
    {
        using var run = new ServiceRun();
        Assert.Equal(30, Enumerable.Range(0, 40).Count(number => run.SignInFrom("1.2.3.4", $"Player {number}") == 200));
        Assert.Equal(200, run.SignInFrom("1.2.3.5", "Vera"));
        Assert.Equal(200, run.SignInFrom("1.2.3.4", "Player 1")); // known already
    }
}
