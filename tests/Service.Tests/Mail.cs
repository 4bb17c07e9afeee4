using Kerbline.Contracts;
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
}
