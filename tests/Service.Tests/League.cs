using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Service.Tests;

public class League
{
    [Theory, ClassData(typeof(BothDatabases))]
    public void PlayersShareAGroupThatPartnersFill(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        Assert.Equal(404, run.Reply(MatchRoads.League, new LeagueQuestion(), vera).Status);
        Assert.False(run.Ask(MatchRoads.ManageLeague, new LeagueQuestion(), vera).isPlayerAssigned);
        Assert.Equal(0, run.Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = 4 }, vera).currentWeekResults["open"].league);
        run.Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = 0 }, ida);

        var list = run.Ask(MatchRoads.League, new LeagueQuestion(), ida);
        Assert.Equal(20, list.rankings.Length);
        Assert.Equal(Enumerable.Range(1, 20), list.rankings.Select(row => row.rank));
        Assert.Equal(new[] { veraId, idaId }.Order(), list.rankings.Where(row => !row.isPracticePartner).Select(row => row.id).Order());

        run.Pass(TimeSpan.FromDays(3));
        var driven = run.Ask(MatchRoads.League, new LeagueQuestion(), ida).rankings.Where(row => row.score > 0).ToArray();
        Assert.True(driven.Select(row => row.score).Distinct().Count() > driven.Length * 0.4, "Too many have the same points.");

        run.Pass(TimeSpan.FromDays(4));
        var next = run.Ask(MatchRoads.ManageLeague, new LeagueQuestion(), vera);
        Assert.False(next.isPlayerAssigned);
        Assert.InRange(next.lastWeekResults["open"].rank, 1, 20);

        // After a holiday, too: nobody falls.
        run.Pass(TimeSpan.FromDays(21));
        Assert.Equal(next.lastWeekResults["open"].rank, run.Ask(MatchRoads.ManageLeague, new LeagueQuestion(), vera).lastWeekResults["open"].rank);
    }
}
