using Kerbline.Contracts;

namespace OBRIN;

/// <summary>
/// Makes all requests. Nothing is sent until <see cref="RequestQueue.Add"/>; the callback may be null when nobody needs the answer.
/// </summary>
public static class OBRINRequests
{
    /// <summary>The player's id on the service; empty until he was signed in.</summary>
    public static string playerID => Client.Instance?.PlayerId ?? "";

    public static Request GetNews(Action<MatchesNews>? success) => Ask(MatchRoads.News, new Nothing(), success);

    public static Request GetPlayer(Action<PlayerData>? success, string id) =>
        Ask(MatchRoads.Player, new PlayerQuestion { id = id }, success);

    public static Request ChangePlayer(PlayerChange change, Action<PlayerData>? success = null) =>
        Ask(MatchRoads.ChangePlayer, change, success);

    /// <summary>For players who want to leave no trace. What others have driven against them stays, under a made-up name.</summary>
    public static Request ForgetPlayer() => Ask(MatchRoads.Forget, new Nothing(), null);

    public static Request SetStatus(UserStatus status, string? category) =>
        Ask(MatchRoads.Status, new StatusChange { status = status, category = category }, null);

    public static Request GetFriends(Action<GetFriendsArgs>? success) => Ask(MatchRoads.Friends, new Nothing(), success);

    /// <param name="who">Number plate or id.</param>
    /// <param name="isOver">Ends the friendship.</param>
    public static Request ChangeFriends(Action<GetFriendsArgs>? success, string who, bool isOver = false) =>
        Ask(MatchRoads.ChangeFriends, new FriendChange { who = who, isOver = isOver }, success);

    /// <param name="from">First place, from 1; null: from the top.</param>
    /// <param name="country">Only the player's own.</param>
    public static Request GetLeagueHighscoresWeekly(Action<GetRankingsArgs>? success, int top, int? from, bool country) =>
        GetRankings(success, new RankingsQuestion
        {
            filter = country ? ChallengeRankingFilter.Country : ChallengeRankingFilter.Global,
            top = top,
            from = from,
        });

    /// <summary>The player's own group.</summary>
    public static Request GetLeagueList(Action<GetRankingsArgs>? success, int? weeksAgo, string? scoreCategory) =>
        GetRankings(weeksAgo == null ? NotingLeague(success) : success, new RankingsQuestion
        {
            filter = ChallengeRankingFilter.League,
            category = scoreCategory,
            weeksAgo = weeksAgo ?? 0,
        });

    public static Request GetFriendsLeagueHighscoresWeekly(Action<GetRankingsArgs>? success) =>
        Ask(MatchRoads.Rankings, new RankingsQuestion { filter = ChallengeRankingFilter.Friends }, success);

    /// <summary>Any page of any ranking.</summary>
    public static Request GetRankings(Action<GetRankingsArgs>? success, RankingsQuestion question) =>
        Ask(MatchRoads.Rankings, question, success);

    public static Request GetTotalRankings(Action<GetTotalRankingsArgs>? success, params string[] categories) =>
        Ask(MatchRoads.TotalRankings, new TotalRankingsQuestion { categories = categories }, success);

    public static Request GetBestList(Action<GetRankingsArgs>? success, BestListQuestion question) =>
        Ask(MatchRoads.BestList, question, success);

    public static Request GetHighscoreLeagueList(Action<GetHighscoreLeagueListArgs>? success, string? category = null) =>
        Ask(MatchRoads.League, new LeagueQuestion { category = category }, NotingLeague(success));

    /// <param name="level">League asked for; null only looks whether the player has one.</param>
    public static Request ManageHighscoreLeague(Action<ManageHighscoreLeagueArgs>? success, string? category = null, int? level = null) =>
        Ask(MatchRoads.ManageLeague, new LeagueQuestion { category = category, level = level }, success);

    public static Request ReportScore(Action<ScoreReportArgs>? success, string category, float score, Run? run = null) =>
        ReportScore(success, category, score, run?.ToBytes(), NewId());

    /// <param name="success">Gets the place.</param>
    /// <param name="category">See <see cref="ScoreReport.category"/>.</param>
    /// <param name="score">Points.</param>
    /// <param name="run">The drive behind them, see <see cref="Run"/>.</param>
    /// <param name="id">The same whenever this score is reported.</param>
    public static Request ReportScore(Action<ScoreReportArgs>? success, string category, float score, byte[]? run, string id) =>
        Ask(MatchRoads.ReportScore, new ScoreReport { category = category, score = score, run = run, id = id }, success);

    /// <param name="credited">Ids of rewards that the player has by now.</param>
    public static Request GetRewards(Action<GetRewardsArgs>? success, params long[] credited) =>
        Ask(MatchRoads.Rewards, new RewardsQuestion { credited = credited }, success);

    public static Request GetRandomConnection(
        Action<GameConnectionData>? success, bool force, string category, string? eloCategory, bool forceBot) =>
        Ask(MatchRoads.Opponent, new OpponentQuestion
        {
            force = force,
            category = category,
            eloCategory = eloCategory,
            forceBot = forceBot,
        }, success);

    public static Request GetLeagueRandomConnection(
        Action<GameConnectionData>? success, bool force, string category, string? eloCategory, bool forceBot) =>
        GetRandomConnection(success, force, category, eloCategory, forceBot);

    public static Request GetDartsRandomConnection(
        Action<GameConnectionData>? success,
        bool force,
        string category,
        string? eloCategory,
        bool noTrophies,
        bool noHighscore,
        bool forceBot) =>
        Ask(MatchRoads.Opponent, new OpponentQuestion
        {
            force = force,
            category = category,
            eloCategory = eloCategory,
            forceBot = forceBot,
            noTrophies = noTrophies,
            noHighscore = noHighscore,
            leagueType = noTrophies ? LeagueType.DartsNoLeague : LeagueType.Darts,
        }, success);

    public static Request GetThornvaleRandomConnection(
        Action<GameConnectionData>? success, bool force, int deckId, string category, string? eloCategory, bool forceBot) =>
        Ask(MatchRoads.Opponent, new OpponentQuestion
        {
            force = force,
            category = category,
            eloCategory = eloCategory,
            forceBot = forceBot,
            deckId = deckId,
            leagueType = LeagueType.Thornvale,
        }, success);

    /// <summary>The other one hears <see cref="MessageManager.DirectInvitationReceived"/>.</summary>
    public static Request SendDirectPhotonInvitation(Action? success, string opponentId, string roomId, string category) =>
        Send(new Message
        {
            kind = MessageKind.Invitation,
            receiver = opponentId,
            connection = new(ConnectionState.Play, roomId, playerID, PlayerProfile.myNickname, category, null, opponentId, null),
        }, success);

    public static Request Send(Message message, Action? success = null) => Ask(MatchRoads.Send, message, _ => success?.Invoke());

    /// <summary>Challenges somebody who is away; he may answer days later. The player drives at once.</summary>
    /// <param name="success">Gets the battle.</param>
    /// <param name="category">See <see cref="Battle.category"/>.</param>
    /// <param name="entry">See <see cref="BattleQuestion.entry"/>.</param>
    /// <param name="opponent">His id.</param>
    public static Request InitBattle(Action<InitBattleArgs>? success, string category, string entry, string opponent) =>
        Ask(MatchRoads.InitBattle, new BattleQuestion { entry = entry, category = category, opponents = [opponent] }, success);

    /// <summary>What the player has driven so far, for the other one to see.</summary>
    public static Request SetBattleData(Action<SetBattleDataArgs>? success, string entry, Run run) =>
        Ask(MatchRoads.SetBattleData, new BattleQuestion { entry = entry, run = run.ToBytes() }, success);

    /// <summary>A battle that waits for the player, since somebody has challenged him with a run.</summary>
    /// <param name="success">Gets the battle.</param>
    /// <param name="category">See <see cref="Friend.challenge"/>.</param>
    /// <param name="entry">See <see cref="BattleQuestion.entry"/>.</param>
    /// <param name="opponent">The one who has challenged him.</param>
    public static Request PlayRandomBattle(Action<PlayRandomBattleArgs>? success, string category, string entry, string opponent) =>
        Ask(MatchRoads.PlayBattle, new BattleQuestion { category = category, entry = entry, opponents = [opponent] }, success);

    /// <summary>What the two of a room drive, or how it stands.</summary>
    /// <param name="success">Gets the battle.</param>
    /// <param name="id">See <see cref="GameConnectionData.roomId"/>.</param>
    /// <param name="entry">See <see cref="BattleQuestion.entry"/>.</param>
    public static Request PlayInvitedBattle(Action<PlayInviteBattleArgs>? success, string id, string entry) =>
        Ask(MatchRoads.PlayBattle, new BattleQuestion { id = id, entry = entry }, answer =>
            success?.Invoke(new PlayInviteBattleArgs { battle = answer.battle }));

    /// <param name="success">Gets the battle.</param>
    /// <param name="entry">See <see cref="BattleQuestion.entry"/>.</param>
    /// <param name="score">Points.</param>
    /// <param name="run">The drive behind them, see <see cref="Run"/>. Null: the player has given up.</param>
    /// <param name="isKnown">The service has heard all that; this asks how it stands.</param>
    public static Request ReportRandomBattle(
        Action<ReportRandomBattleArgs>? success, string entry, float score, byte[]? run, bool isKnown = false) =>
        Ask(MatchRoads.ReportBattle, isKnown
            ? new BattleQuestion { entry = entry }
            : new BattleQuestion { entry = entry, score = score, run = run, isOver = run == null }, success);

    /// <summary>The player goes before he has begun: there is no duel, and nobody loses anything.</summary>
    /// <param name="id">See <see cref="GameConnectionData.roomId"/>.</param>
    public static Request DeclineBattle(string id) =>
        Ask(MatchRoads.ReportBattle, new BattleQuestion { id = id, isOver = true }, null);

    public static Request IsBattleStarted(Action<IsBattleStartedArgs>? success, string entry) =>
        Ask(MatchRoads.IsBattleStarted, new BattleQuestion { entry = entry }, success);

    /// <summary>For questions that must not count twice.</summary>
    public static string NewId() => Guid.NewGuid().ToString("N");

    /// <summary>A new week may have brought the player into another one.</summary>
    private static Action<T> NotingLeague<T>(Action<T>? success) where T : GetRankingsArgs => answer =>
    {
        PlayerProfile.league = answer.league ?? 0;
        success?.Invoke(answer);
    };

    private static Request<TQuestion, TAnswer> Ask<TQuestion, TAnswer>(
        Road<TQuestion, TAnswer> road, TQuestion question, Action<TAnswer>? success) =>
        new(road, question, success);
}
