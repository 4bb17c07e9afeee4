using Kerbline.Contracts;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Tests;

public class WrongClocks
{
    /// <summary>Whatever they did meanwhile, and what lay there before.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void FriendsWhoseServiceWasAheadMeetAsIfItHadNeverBeen(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = idaId }, vera);
        Assert.Equal(200, Say(vera, MessageKind.Text, "before"));
        run.Pass(TimeSpan.FromDays(8));
        Assert.Equal(200, Say(vera, MessageKind.Text, "meanwhile"));
        Assert.Equal((200, 200), (Say(vera, MessageKind.Invitation), Say(ida, MessageKind.Response)));
        Assert.Equal((ConnectionState.Play, 200), (Meet().state, Win("meanwhile")));
        string mission = Begin("meanwhile");

        run.Pass(TimeSpan.FromDays(-8));
        var gifts = run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages.Where(message => message.kind == MessageKind.Text);
        Assert.Equal(["before", "meanwhile"], gifts.Select(gift => gift.key));
        Assert.Equal(200, Say(vera, MessageKind.Invitation));
        Assert.Equal((ConnectionState.Play, 200), (Meet().state, Win("now")));
        float points = PracticeRuns.For(mission)[0].Run.Score;
        var drive = new BattleQuestion { entry = "meanwhile", score = points, run = Drives.Of(mission, points) };
        Assert.Equal(points, run.Ask(MatchRoads.ReportBattle, drive, vera).battle!.score);
        run.Pass(TimeSpan.FromMinutes(11));
        Assert.Equal(404, Win("later")); // she has long gone
        Assert.Equal(UserStatus.Offline, Assert.Single(run.Ask(MatchRoads.Friends, new Nothing(), vera).friends).status);

        int Say(string who, MessageKind kind, string? key = null) => run.Reply(MatchRoads.Send, new Message
        {
            kind = kind,
            receiver = who == vera ? idaId : veraId,
            key = key,
            connection = new GameConnectionData(ConnectionState.Play, "room", veraId, null, "1", null, idaId, null),
        }, who).Status;

        GameConnectionData Meet()
        {
            Search(ida);
            return Search(vera);
        }

        GameConnectionData Search(string who, bool forceBot = false) =>
            run.Ask(MatchRoads.Opponent, new OpponentQuestion { category = "1", forceBot = forceBot }, who);

        string Begin(string entry) =>
            run.Ask(MatchRoads.PlayBattle, new BattleQuestion { id = Search(vera, forceBot: true).roomId, entry = entry }, vera).battle!.mission;

        int Win(string id)
        {
            if (id != "later")
                run.Service.NoteCompany([(vera, "one")]).GetAwaiter().GetResult();

            string category = "additive_" + run.Ask(MatchRoads.News, new Nothing(), vera).weekMode;
            return run.Reply(MatchRoads.ReportScore, new ScoreReport { category = category, score = 1, id = id }, vera).Status;
        }
    }
}
