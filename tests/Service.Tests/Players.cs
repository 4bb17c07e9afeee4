using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Service.Tests;

public class Players
{
    [Theory, ClassData(typeof(BothDatabases))]
    public void TheSameKeyIsTheSamePlayer(string? database)
    {
        using var run = new ServiceRun(database);
        var (first, id) = run.SignIn("Vera");
        var changed = run.Ask(MatchRoads.ChangePlayer, new PlayerChange { name = "  Vera\n K. and a very long rest", level = 1200 }, first); // after a hundred hours
        Assert.Equal(("Vera K. and a very l", 1200, "PL"), (changed.name, changed.level, changed.country));

        var (second, again) = run.SignIn("Vera");
        Assert.Equal(id, again);
        Assert.Equal(changed.name, run.Ask(MatchRoads.Player, new PlayerQuestion(), second).name);
        Assert.NotEqual(id, run.SignIn("Ida").Id);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void StrangeSignsKeepNobodyOut(string? database)
    {
        using var run = new ServiceRun(database);
        Assert.Equal("nineteen letters ok", NameOf("nineteen letters ok🚗"));
        Assert.Equal("eighteen letters o🚗", NameOf("eighteen letters o🚗🚗"));
        Assert.Equal(("gnidrowssap", "👨‍👩‍👧‍👦!"), (NameOf("\u202Egnidrow\u2028ssap"), NameOf("👨‍👩‍👧‍👦!")));
        Assert.Equal("a\u0301\u0301\u0301!", NameOf($"a{new string('\u0301', 15)}!")); // they would cover the lines above
        Assert.All(["👨‍👩‍👧‍👦\u200D👨‍👩‍👧‍👦", "\u200B\u200B", "\u3164", "\uFFFF"], nothing => Assert.StartsWith("Guest_", NameOf(nothing)));
        var (vera, _) = run.SignIn("Vera");
        Assert.InRange(run.Reply(MatchRoads.Status, new StatusChange { category = "a\0b" }, vera).Status, 200, 400);
        Assert.Empty(run.Errors);

        string NameOf(string wanted) =>
            run.Ask(MatchRoads.SignIn, new SignInQuestion { key = Guid.NewGuid().ToString("N").PadRight(64, '#'), name = wanted }, null).player.name;
    }

    /// <summary>As a computer has it whose battery is empty.</summary>
    [Fact]
    public void AClockThatHasLostItsTimeKeepsNobodyOut()
    {
        using var run = new ServiceRun();
        run.Pass(DateTimeOffset.UnixEpoch.AddDays(1) - run.GetUtcNow());
        var (token, _) = run.SignIn("Vera");
        Assert.InRange(run.Ask(MatchRoads.News, new Nothing(), token).remainingLeagueTime, 1, 7 * 24 * 3600);
        Assert.Equal(0, run.Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = 0 }, token).currentWeekResults.Single().Value.week);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void SessionsEnd(string? database)
    {
        using var run = new ServiceRun(database);
        var (token, _) = run.SignIn("Vera");
        run.Pass(TimeSpan.FromDays(31));
        Assert.Equal(401, run.Reply(MatchRoads.News, new Nothing(), token).Status);
        Assert.Equal(401, run.Reply(MatchRoads.News, new Nothing(), null).Status);
    }
}
