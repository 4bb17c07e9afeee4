using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Service.Tests;

public class BestListTests
{
    [Theory, ClassData(typeof(BothDatabases))]
    public void ThePlayerStandsBetweenHisNeighbours(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, veraId) = run.SignIn("Vera");
        var (ida, idaId) = run.SignIn("Ida");
        Ask(vera, 60, 60);
        var list = Ask(ida, 60, 0);
        Assert.Equal(idaId, list.userRanking?.id);
        int own = list.userRanking!.rank;
        Assert.Equal([1, 2, 3, 4, own - 1, own, own + 1], list.rankings.Select(row => row.rank));
        Assert.Equal(list.rankings.Select(row => row.score).OrderDescending(), list.rankings.Select(row => row.score));
        Assert.Contains(list.rankings[4..], row => row.id == veraId); // as many stars, so she is next to her
        Assert.Equal(list.rankings.Length, list.rankings.Select(row => row.id).Distinct().Count());

        // Without a star of today she is not among those of today; the best of all leads.
        Assert.Null(Ask(ida, 60, 0, BestListSpan.Today).userRanking);
        Assert.Equal(1, Ask(vera, 1400, 1400, BestListSpan.Today).userRanking?.rank);
        run.Pass(TimeSpan.FromDays(1));
        Assert.Null(Ask(vera, 1400, 0, BestListSpan.Today).userRanking);
        Assert.Equal(veraId, Ask(ida, 60, 0).rankings[0].id);

        GetRankingsArgs Ask(string who, float always, float today, BestListSpan span = BestListSpan.Always) =>
            run.Ask(MatchRoads.BestList, new BestListQuestion { list = "stars", span = span, always = always, today = today }, who);
    }

    [Theory]
    [InlineData("stars", 1_000_000)]
    [InlineData("stars", -1)]
    [InlineData("nothing", 1)]
    public void WhatNobodyCanHaveIsRefused(string list, float score)
    {
        using var run = new ServiceRun();
        Assert.Equal(400, run.Reply(MatchRoads.BestList, new BestListQuestion { list = list, always = score }, run.SignIn("Vera").Token).Status);
    }
}
