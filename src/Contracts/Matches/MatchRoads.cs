using OBRIN;

namespace Kerbline.Contracts;

/// <summary>Everything that the game asks the service about players, leagues and duels.</summary>
public static class MatchRoads
{
    /// <summary>The only one that needs no session.</summary>
    public static readonly Road<SignInQuestion, SignInAnswer> SignIn =
        new("matches/sign-in", Wire.Default.SignInQuestion, Wire.Default.SignInAnswer);

    public static readonly Road<Nothing, MatchesNews> News = new("matches/news", Wire.Default.Nothing, Wire.Default.MatchesNews);

    public static readonly Road<PlayerQuestion, PlayerData> Player =
        new("matches/player", Wire.Default.PlayerQuestion, Wire.Default.PlayerData);

    /// <summary>Answers with the player as he is now.</summary>
    public static readonly Road<PlayerChange, PlayerData> ChangePlayer =
        new("matches/player/change", Wire.Default.PlayerChange, Wire.Default.PlayerData);

    /// <summary>The player wants to be forgotten: his name, his records and all his sessions go.</summary>
    public static readonly Road<Nothing, Nothing> Forget = new("matches/player/forget", Wire.Default.Nothing, Wire.Default.Nothing);

    public static readonly Road<StatusChange, Nothing> Status =
        new("matches/player/status", Wire.Default.StatusChange, Wire.Default.Nothing);

    public static readonly Road<Nothing, GetFriendsArgs> Friends =
        new("matches/friends", Wire.Default.Nothing, Wire.Default.GetFriendsArgs);

    public static readonly Road<FriendChange, GetFriendsArgs> ChangeFriends =
        new("matches/friends/change", Wire.Default.FriendChange, Wire.Default.GetFriendsArgs);

    public static readonly Road<LeagueQuestion, ManageHighscoreLeagueArgs> ManageLeague =
        new("matches/league/manage", Wire.Default.LeagueQuestion, Wire.Default.ManageHighscoreLeagueArgs);

    /// <summary>The player's own group. Refused with <see cref="Refusal.NotFound"/> until he has one.</summary>
    public static readonly Road<LeagueQuestion, GetHighscoreLeagueListArgs> League =
        new("matches/league", Wire.Default.LeagueQuestion, Wire.Default.GetHighscoreLeagueListArgs);

    public static readonly Road<RankingsQuestion, GetRankingsArgs> Rankings =
        new("matches/rankings", Wire.Default.RankingsQuestion, Wire.Default.GetRankingsArgs);

    public static readonly Road<TotalRankingsQuestion, GetTotalRankingsArgs> TotalRankings =
        new("matches/rankings/total", Wire.Default.TotalRankingsQuestion, Wire.Default.GetTotalRankingsArgs);

    /// <summary>The first ones and, with a gap before them, the asker between his neighbours.</summary>
    public static readonly Road<BestListQuestion, GetRankingsArgs> BestList =
        new("matches/best", Wire.Default.BestListQuestion, Wire.Default.GetRankingsArgs);

    public static readonly Road<ScoreReport, ScoreReportArgs> ReportScore =
        new("matches/score", Wire.Default.ScoreReport, Wire.Default.ScoreReportArgs);

    public static readonly Road<RewardsQuestion, GetRewardsArgs> Rewards =
        new("matches/rewards", Wire.Default.RewardsQuestion, Wire.Default.GetRewardsArgs);

    public static readonly Road<OpponentQuestion, GameConnectionData> Opponent =
        new("matches/opponent", Wire.Default.OpponentQuestion, Wire.Default.GameConnectionData);

    /// <summary>Challenges somebody who is away. The player drives at once, the other one may answer days later.</summary>
    public static readonly Road<BattleQuestion, InitBattleArgs> InitBattle =
        new("matches/battle/init", Wire.Default.BattleQuestion, Wire.Default.InitBattleArgs);

    public static readonly Road<BattleQuestion, SetBattleDataArgs> SetBattleData =
        new("matches/battle/data", Wire.Default.BattleQuestion, Wire.Default.SetBattleDataArgs);

    /// <summary>What is to be driven, or how it stands.</summary>
    public static readonly Road<BattleQuestion, PlayRandomBattleArgs> PlayBattle =
        new("matches/battle/play", Wire.Default.BattleQuestion, Wire.Default.PlayRandomBattleArgs);

    public static readonly Road<BattleQuestion, ReportRandomBattleArgs> ReportBattle =
        new("matches/battle/report", Wire.Default.BattleQuestion, Wire.Default.ReportRandomBattleArgs);

    public static readonly Road<BattleQuestion, IsBattleStartedArgs> IsBattleStarted =
        new("matches/battle/started", Wire.Default.BattleQuestion, Wire.Default.IsBattleStartedArgs);

    public static readonly Road<MessagesQuestion, GetMessagesArgs> Messages =
        new("matches/messages", Wire.Default.MessagesQuestion, Wire.Default.GetMessagesArgs);

    public static readonly Road<Message, Nothing> Send = new("matches/messages/send", Wire.Default.Message, Wire.Default.Nothing);

    /// <summary>GET, with the id of a run behind it: its bytes, for anybody.</summary>
    public const string Runs = "matches/runs/";
}
