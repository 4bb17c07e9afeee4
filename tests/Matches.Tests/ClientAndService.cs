using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Matches.Tests;

public class ClientAndService
{
    [Fact]
    public void ThePlayerJoinsTheLeagueOfTheWeek()
    {
        using var run = new MatchesRun();
        run.SignIn();
        Assert.NotEqual("", MultiplayerState.weekMode);

        GetHighscoreLeagueListArgs? league = null;
        Client.Instance!.requestQueue.Add(OBRINRequests.ManageHighscoreLeague(null, level: 0));
        Client.Instance.requestQueue.Add(OBRINRequests.GetHighscoreLeagueList(answer => league = answer));
        Assert.True(run.Host.StepUntil(() => league != null, limit: 5));
        Assert.Equal(league!.userRanking!.rank, Assert.Single(league.rankings, row => row.isUser).rank);
        Assert.Empty(run.Host.Errors);
    }

    /// <summary>His name, friends and league hang on one small file.</summary>
    [Fact]
    public void ADamagedKeyCostsNobodyHisAccount()
    {
        const string file = "player.key", service = "http://service/";
        using var run = new MatchesRun();
        string key = PlayerKey.For(service);
        Files.WriteText(file, "rubbish");
        Assert.Equal(key, PlayerKey.For(service));
        Files.Delete(file);
        Assert.Equal(key, PlayerKey.For(service));
        Assert.True(Files.Exists(file));
        Files.WriteText(file, new string('A', 64)); // he has brought another one along
        string other = PlayerKey.For(service);
        Files.WriteText(file, "");
        Assert.NotEqual(key, other);
        Assert.Equal(other, PlayerKey.For(service));
    }

    [Fact]
    public void OthersSeeTheNameAndTheFlagWithWhichThePlayerGoesOn()
    {
        using var run = new MatchesRun();
        string own = PlayerKey.For("http://service/");
        run.Ask(own, MatchRoads.ChangePlayer, new PlayerChange { name = "Guest" });
        PlayerProfile.myNickname = "Vera"; // saved on another computer
        PlayerProfile.SetCountry("FI"); // no service has heard of it
        run.SignIn();
        run.Host.StepSeconds(1);
        var known = run.Ask(own, MatchRoads.Player, new PlayerQuestion());
        Assert.Equal(("Vera", "FI", "FI"), (known.name, known.country, PlayerProfile.country));
    }

    /// <summary>His friends read that he drives, and could not ask him, until he had driven once more. His medal was gone at the next start.</summary>
    [Fact]
    public void WhatOthersSeeOfHimIsToldAgainAfterTheServiceWasAway()
    {
        using var run = new MatchesRun();
        run.SignIn();
        run.Ask("Ida", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        Client.SetStatus(UserStatus.Playing);
        run.Host.StepSeconds(1);
        run.Reach(false);
        Client.SetStatus(UserStatus.Active);
        Client.SetCustomData(new BestRanks { world = 1 });
        Client.UpdateUserDataRequest();
        PlayerProfile.ChooseName("Vera");
        PlayerProfile.SetCountry("FI");
        run.Host.StepSeconds(20);
        run.Reach(true);
        run.Host.StepSeconds(70);
        var known = run.Ask("Ida", MatchRoads.Friends, new Nothing()).friends.Single();
        Assert.Equal((UserStatus.Active, 1), (known.status, CustomRecords.Read<BestRanks>(known.userData)?.world));
        Assert.Equal(("Vera", "FI"), (known.name, known.country));
    }

    /// <summary>Each of his drives was told again and again, and all that he asked meanwhile had to wait for that.</summary>
    [Fact]
    public void OnlyWhatThePlayerDoesNowWaitsForASilentService()
    {
        using var run = new MatchesRun();
        run.SignIn();
        run.Host.FrameTime = 0.1f;
        var begun = new Dictionary<WebRequest, double>();
        Web.AnswerLocally("service", request =>
        {
            begun.TryAdd(request, Clock.RealNow);
            return Clock.RealNow - begun[request] < request.TimeLimit ? new WebAnswer(200, []) { Arrived = 0 } : throw new TimeoutException();
        });
        for (int drive = 0; drive < 10; drive++)
        {
            Client.SetStatus(UserStatus.Playing);
            run.Host.StepSeconds(120);
            Client.SetStatus(UserStatus.Active);
            run.Host.StepSeconds(20);
        }

        bool isGivenUp = false;
        var question = OBRINRequests.GetNews(null);
        question.RequestFailed += () => isGivenUp = true;
        Client.Instance!.requestQueue.Add(question);
        Assert.True(run.Host.StepUntil(() => isGivenUp, limit: 70));
    }

    [Fact]
    public void WordsOfOthersArriveOnce()
    {
        using var run = new MatchesRun();
        run.SignIn();
        var heard = new List<string>();
        MessageManager.TextMessageReceived += (key, _, name, _) => heard.Add(name + key);
        run.Ask("Ida", MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = OBRINRequests.playerID, key = "3" });
        run.Host.StepSeconds(3);
        Assert.Equal(["Ida3"], heard);
    }

    [Fact]
    public void AServiceThatIsAwayIsAskedAgainAndThenGivenUp()
    {
        using var run = new MatchesRun();
        run.SignIn();
        int failures = 0;
        MatchesNews? news = null;
        var request = OBRINRequests.GetNews(answer => news = answer);
        request.RequestFailed += () => failures++;
        run.Reach(false);
        Client.Instance!.requestQueue.Add(request);
        run.Host.StepSeconds(10);
        Assert.Equal((1, null), (failures, request.Refusal));

        run.Reach(true);
        Client.Instance.requestQueue.Add(OBRINRequests.GetNews(answer => news = answer));
        Assert.True(run.Host.StepUntil(() => news != null, limit: 5));
    }

    [Fact]
    public void AGiftThatNoServiceHasHeardOfCanBeGivenAgain()
    {
        using var run = new MatchesRun();
        run.SignIn();
        run.Reach(false);
        GiftManager.Send(GiftType.Standard, "ida");
        Assert.True(GiftManager.IsSentToday(GiftType.Standard, "ida"));
        run.Host.StepSeconds(10);
        Assert.False(GiftManager.IsSentToday(GiftType.Standard, "ida"));
    }

    [Fact]
    public void RewardsAreAskedForUntilTheServiceAnswers()
    {
        using var run = new MatchesRun();
        run.SignIn();
        bool isAnswered = false;
        RewardManager.Changed += () => isAnswered = true;
        run.Reach(false);
        RewardManager.Refresh();
        run.Host.StepSeconds(10);
        run.Reach(true);
        Assert.True(run.Host.StepUntil(() => isAnswered, limit: 70));
    }

    [Fact]
    public void WhatThePlayerTakesWhileTheServiceIsAskedIsNotOwedAgain()
    {
        using var run = new MatchesRun();
        BettingData.SetList<long>("OBRIN_credited_rewards", [6]); // in an older game
        run.SignIn();
        run.AnswerAlways("""{ "rewards": [{ "id": 6 }, { "id": 7 }] }""");
        RewardManager.Refresh();
        Assert.True(run.Host.StepUntil(() => RewardManager.Rewards.Count == 1, limit: 5));
        run.AnswerAlways("""{ "rewards": [{ "id": 7 }] }""");
        RewardManager.Refresh();
        RewardManager.ClearRewards();
        run.Host.StepSeconds(1);
        Assert.Empty(RewardManager.Rewards);
    }

    /// <summary>He goes to another one while his own does not answer. That one was told of them, and his own paid them once more.</summary>
    [Fact]
    public void RewardsThatThePlayerHasTakenAreToldToTheServiceThatOwedThem()
    {
        const string owed = """{ "rewards": [{ "id": 7 }] }""";
        using var run = new MatchesRun();
        run.SignIn();
        run.AnswerAlways(owed);
        RewardManager.Refresh();
        Assert.True(run.Host.StepUntil(() => RewardManager.Rewards.Count == 1, limit: 5));
        run.Reach(false);
        RewardManager.ClearRewards();
        RewardManager.Refresh();
        run.Host.StepSeconds(5);
        using (new LocalService())
            run.Host.StepSeconds(70);

        run.AnswerAlways(null);
        run.Reach(true);
        Client.Instance!.requestQueue.Add(OBRINRequests.GetNews(null));
        run.Host.StepSeconds(1);
        run.AnswerAlways(owed);
        RewardManager.Refresh();
        run.Host.StepSeconds(1);
        Assert.Empty(RewardManager.Rewards);
    }
}
