using Kerbline.Contracts;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Tests;

public class WeekEnds
{
    [Theory, ClassData(typeof(BothDatabases))]
    public void EachRewardIsOwedUntilItWasCreditedAndNeverAgain(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, _) = run.SignIn("Vera");
        var seen = new List<long>();
        for (int week = 0; week < 3; week++)
        {
            run.Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = 4 }, vera);
            float points = PracticeRuns.For(run.Ask(MatchRoads.News, new Nothing(), vera).leagueMission)[0].Run.Score + 10;
            Report(run, vera, points);
            Assert.DoesNotContain(run.Ask(MatchRoads.Rewards, new RewardsQuestion(), vera).rewards, reward => !seen.Contains(reward.id));

            run.Pass(TimeSpan.FromDays(7));
            Assert.DoesNotContain(run.Ask(MatchRoads.Rewards, new RewardsQuestion(), vera).rewards, reward => !seen.Contains(reward.id));
            run.Pass(TimeSpan.FromMinutes(6));
            Assert.Contains(run.Ask(MatchRoads.Messages, new MessagesQuestion(), vera).messages, message => message.kind == MessageKind.News);
            var owed = run.Ask(MatchRoads.Rewards, new RewardsQuestion(), vera).rewards;
            Assert.Equal(["country", "global", "league"], owed.Select(reward => reward.info.scope).Order());
            Assert.All(owed, reward => Assert.Equal((1, points, true), (reward.info.rank, reward.info.score, reward.items[Reward.Coins] > 0)));
            Assert.Empty(owed.Select(reward => reward.id).Intersect(seen));
            Assert.Equal(150 * (week + 1), owed.Single(reward => reward.info.scope == "league").items[Reward.Coins]); // one league up each week

            Assert.Equal(owed.Length, run.Ask(MatchRoads.Rewards, new RewardsQuestion(), vera).rewards.Length);
            seen.AddRange(owed.Select(reward => reward.id));
            Assert.Empty(run.Ask(MatchRoads.Rewards, new RewardsQuestion { credited = [.. seen] }, vera).rewards);
        }
    }

    /// <summary>Some computers learn the right time only when they reach the network.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void AClockThatIsAheadForAMomentPaysNobody(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token, ida = run.SignIn("Ida").Token;
        float best = PracticeRuns.For(run.Ask(MatchRoads.News, new Nothing(), vera).leagueMission)[0].Run.Score;
        Report(run, vera, best + 10);
        run.Pass(TimeSpan.FromDays(6)); // Sunday
        run.Pass(TimeSpan.FromDays(1));
        Assert.Null(PlaceOf(vera));
        run.Pass(TimeSpan.FromDays(-1));
        Report(run, ida, best + 20);
        run.Pass(TimeSpan.FromHours(13));
        Assert.Null(PlaceOf(vera));
        run.Pass(TimeSpan.FromMinutes(6));
        Assert.Equal((2, 1), (PlaceOf(vera), PlaceOf(ida)));

        int? PlaceOf(string player) => run.Ask(MatchRoads.Rewards, new RewardsQuestion(), player).rewards
            .SingleOrDefault(reward => reward.info.scope == RewardInfo.Global)?.info.rank;
    }

    /// <summary>What he has taken by then is his, and comes no second time.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public void AWeekThatWasPaidTooEarlyIsPaidByItsRealEnd(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token, ida = run.SignIn("Ida").Token;
        float best = PracticeRuns.For(run.Ask(MatchRoads.News, new Nothing(), vera).leagueMission)[0].Run.Score;
        Report(run, vera, best + 10);
        Report(run, ida, best + 20);
        EndWeek();
        Assert.Equal((2, 1), (Owed(vera)!.info.rank, Owed(ida)!.info.rank));
        int early = Owed(vera)!.items[Reward.Coins];
        var owed = run.Ask(MatchRoads.Rewards, new RewardsQuestion(), ida).rewards;
        run.Ask(MatchRoads.Rewards, new RewardsQuestion { credited = [.. owed.Select(reward => reward.id)] }, ida);

        run.Pass(-TimeSpan.FromDays(7) - TimeSpan.FromMinutes(6));
        Assert.Equal((2, null), (Owed(vera)!.info.rank, Owed(ida)));
        Report(run, vera, best + 30);
        EndWeek();
        Assert.Equal((1, null), (Owed(vera)!.info.rank, Owed(ida)));
        Assert.True(Owed(vera)!.items[Reward.Coins] > early);

        void EndWeek()
        {
            run.Pass(TimeSpan.FromDays(7));
            _ = (Owed(vera), Owed(ida)); // the first one who asks notes that it is over
            run.Pass(TimeSpan.FromMinutes(6));
        }

        Reward? Owed(string player) =>
            run.Ask(MatchRoads.Rewards, new RewardsQuestion(), player).rewards.SingleOrDefault(reward => reward.info.scope == RewardInfo.Global);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void TheBestDriveOfTheWeekCounts(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, id) = run.SignIn("Vera");
        run.Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = 0 }, vera);
        Assert.Equal(230, Report(run, vera, 230).score);
        Assert.Equal(230, Report(run, vera, 150).score);
        Assert.Equal(new ScoreReportArgs { rank = 1, score = 240 }.score, Report(run, vera, 240).score);

        string link = run.Ask(MatchRoads.League, new LeagueQuestion(), vera).userRanking!.additionalData!;
        var drive = Run.Read(run.Service.Answer(new Call("GET", link)).Result.Body)!;
        Assert.Equal(240, drive.Score);

        string mission = run.Ask(MatchRoads.News, new Nothing(), vera).leagueMission;
        byte[] good = Drives.Of(mission, 250), other = Drives.Of("Halvesk_Car/level01", 250);
        foreach (var (score, bytes) in new[] { (260, good), (250, other), (250, good[..^5]), (250, null), (99_999, Drives.Of(mission, 99_999)) })
        {
            var refused = run.Reply(MatchRoads.ReportScore, new ScoreReport { category = "open", id = "x", score = score, run = bytes }, vera);
            Assert.Equal(400, refused.Status);
        }

        Assert.Single(run.Errors, error => error.Contains("another mission", StringComparison.Ordinal)); // whoever is late does not boast
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void PlayersAndPartnersShareOneRankingOfAnyLength(string? database)
    {
        using var run = new ServiceRun(database);
        var players = Enumerable.Range(0, 25).Select(number => run.SignIn($"Player {number}")).ToArray();
        run.Pass(TimeSpan.FromDays(4));
        for (int i = 0; i < players.Length; i++)
            Report(run, players[i].Token, points: 8 * i);

        var pages = new List<Ranking>();
        int total;
        do
        {
            var page = run.Ask(MatchRoads.Rankings, new RankingsQuestion { from = pages.Count + 1, top = 30 }, players[3].Token);
            Assert.Equal(players[3].Id, page.userRanking!.id);
            pages.AddRange(page.rankings);
            total = page.totalRecordsCount;
        }
        while (pages.Count < total);

        Assert.Equal(Enumerable.Range(1, total), pages.Select(row => row.rank));
        Assert.Equal(pages.Select(row => row.score).OrderDescending(), pages.Select(row => row.score));
        Assert.Equal(total, pages.Select(row => row.id).Distinct().Count());
        Assert.Equal(players.Length, pages.Count(row => !row.isPracticePartner));
        var own = run.Ask(MatchRoads.Rankings, new RankingsQuestion { top = 1 }, players[3].Token).userRanking!;
        Assert.Equal(own.rank, pages.Single(row => row.id == own.id).rank);

        var near = run.Ask(MatchRoads.Rankings, new RankingsQuestion { filter = ChallengeRankingFilter.Country }, players[3].Token);
        Assert.All(near.rankings, row => Assert.Equal("PL", row.country));

        // No country pays those who have chosen none, so their ranking promises nothing.
        string flagless = run.Ask(MatchRoads.SignIn, new SignInQuestion { key = new string('#', 64), name = "Nobody" }, null).token;
        Report(run, flagless, points: 8);
        var alone = run.Ask(MatchRoads.Rankings, new RankingsQuestion { filter = ChallengeRankingFilter.Country }, flagless);
        Assert.Null(Assert.Single(alone.rankings).rewards);

        var partner = pages.First(row => row.isPracticePartner);
        foreach (string friend in new[] { players[7].Id, partner.id })
            run.Ask(MatchRoads.ChangeFriends, new FriendChange { who = friend }, players[3].Token);

        var friends = run.Ask(MatchRoads.Rankings, new RankingsQuestion { filter = ChallengeRankingFilter.Friends }, players[3].Token);
        Assert.Equal([(1, partner.id), (2, players[7].Id), (3, players[3].Id)], friends.rankings.Select(row => (row.rank, row.id)));
        Assert.Equal(3, friends.userRanking!.rank);

        // Partners have driven other missions before.
        run.Pass(TimeSpan.FromDays(7));
        var ever = run.Ask(MatchRoads.Rankings, new RankingsQuestion { isAllTime = true }, players[^1].Token).userRanking!;
        Assert.Equal(8 * (players.Length - 1), ever.score);
        var sum = Assert.Single(run.Ask(MatchRoads.TotalRankings, new() { categories = ["open"] }, players[^1].Token).rankings);
        Assert.Equal(ever.rank, Assert.Single(sum.world, row => row.id == ever.id).rank);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void AWinCountsOnceForWhoeverHasDrivenWithOthers(string? database)
    {
        using var run = new ServiceRun(database);
        var (vera, _) = run.SignIn("Vera");
        string category = "additive_" + run.Ask(MatchRoads.News, new Nothing(), vera).weekMode;
        Assert.Equal(404, Win("a"));
        string ida = run.SignIn("Ida").Token;
        Meet();
        Assert.Equal((200, 200, 404), (Win("a"), Win("a"), Win("b")));
        Assert.Equal(404, Win("i", player: ida)); // of two in one room one has won
        run.Pass(TimeSpan.FromMinutes(6));
        Meet();
        Assert.Equal((200, 404), (Win("b"), Win("i", player: ida)));
        Assert.Equal(2, run.Ask(MatchRoads.Rankings, new RankingsQuestion { category = category }, vera).userRanking!.score);

        run.Pass(TimeSpan.FromMinutes(11));
        Assert.Equal(404, Win("c")); // long after the match
        Meet();
        Assert.Equal((400, 400), (Win("d", score: 5), Win("d", "additive_mine")));
        Assert.Equal(200, Win("i", player: ida));

        void Meet() => run.Service.NoteCompany([(vera, "one"), ("somebody", "one"), (ida, "one")]).GetAwaiter().GetResult();

        int Win(string id, string? other = null, float score = 1, string? player = null) =>
            run.Reply(MatchRoads.ReportScore, new ScoreReport { category = other ?? category, score = score, id = id }, player ?? vera).Status;
    }

    private static ScoreReportArgs Report(ServiceRun run, string token, float points) => run.Ask(MatchRoads.ReportScore, new ScoreReport
    {
        category = "open",
        id = Guid.NewGuid().ToString(),
        score = points,
        run = Drives.Of(run.Ask(MatchRoads.News, new Nothing(), token).leagueMission, points),
    }, token);
}
