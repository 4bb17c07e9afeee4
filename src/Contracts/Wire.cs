using System.Text.Json;
using System.Text.Json.Serialization;
using OBRIN;

namespace Kerbline.Contracts;

/// <summary>
/// Reads and writes all questions and answers, with code made at build time: nothing is looked up when the game runs. A new one
/// gets a line here. Keys that nobody knows are passed over, so that an older game understands a newer service.
/// </summary>
[JsonSourceGenerationOptions(
    JsonSerializerDefaults.Web, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull, RespectNullableAnnotations = true,
    Converters = [typeof(WholeLists)])]
[JsonSerializable(typeof(Hello))]
[JsonSerializable(typeof(Nothing))]
[JsonSerializable(typeof(Refusal))]
[JsonSerializable(typeof(SignInQuestion))]
[JsonSerializable(typeof(SignInAnswer))]
[JsonSerializable(typeof(MatchesNews))]
[JsonSerializable(typeof(MatchesNews[]))]
[JsonSerializable(typeof(PlayerChange))]
[JsonSerializable(typeof(StatusChange))]
[JsonSerializable(typeof(PlayerData))]
[JsonSerializable(typeof(PlayerQuestion))]
[JsonSerializable(typeof(FriendChange))]
[JsonSerializable(typeof(GetFriendsArgs))]
[JsonSerializable(typeof(GetRankingsArgs))]
[JsonSerializable(typeof(GetHighscoreLeagueListArgs))]
[JsonSerializable(typeof(RankingsQuestion))]
[JsonSerializable(typeof(TotalRankingsQuestion))]
[JsonSerializable(typeof(GetTotalRankingsArgs))]
[JsonSerializable(typeof(BestListQuestion))]
[JsonSerializable(typeof(LeagueQuestion))]
[JsonSerializable(typeof(ManageHighscoreLeagueArgs))]
[JsonSerializable(typeof(ScoreReport))]
[JsonSerializable(typeof(ScoreReportArgs))]
[JsonSerializable(typeof(RewardsQuestion))]
[JsonSerializable(typeof(GetRewardsArgs))]
[JsonSerializable(typeof(OpponentQuestion))]
[JsonSerializable(typeof(GameConnectionData))]
[JsonSerializable(typeof(BattleQuestion))]
[JsonSerializable(typeof(InitBattleArgs))]
[JsonSerializable(typeof(SetBattleDataArgs))]
[JsonSerializable(typeof(PlayRandomBattleArgs))]
[JsonSerializable(typeof(PlayInviteBattleArgs))]
[JsonSerializable(typeof(ReportRandomBattleArgs))]
[JsonSerializable(typeof(IsBattleStartedArgs))]
[JsonSerializable(typeof(ReportThornvaleBattleResultArgs))]
[JsonSerializable(typeof(MessagesQuestion))]
[JsonSerializable(typeof(GetMessagesArgs))]
[JsonSerializable(typeof(Message))]
[JsonSerializable(typeof(Dictionary<string, string[]>))]
public sealed partial class Wire : JsonSerializerContext;

/// <summary>For questions and answers that need no words.</summary>
public sealed class Nothing;
