using System.Data.Common;
using System.Globalization;
using System.Text.Json.Nodes;
using Dapper;
using Kerbline.Service.Data;
using Kerbline.Service.Documents;
using Kerbline.Service.Leagues;
using Kerbline.Service.Players;

namespace Kerbline.Service.Codes;

/// <summary>
/// Gifts for codes, once for each player. They stand in the document "codes.json"; an entry may also say "until" (a day) and "uses" (how
/// many players may have it).
/// </summary>
internal sealed class RewardCodes(Database data, Sessions sessions, Weeks weeks, DocumentFiles documents) : ISubject
{
    private const int longestRequest = 40;

    public IReadOnlyList<string> Tables { get; } =
        ["CREATE TABLE codes (code TEXT NOT NULL, player TEXT NOT NULL, request TEXT NOT NULL, at BIGINT NOT NULL, PRIMARY KEY (code, player))"];

    public void Open(Roads roads) => roads.Get("CodeRewards/Rewards/send", Redeem);

    private async Task<Reply> Redeem(Call call)
    {
        string request = call.Field("id");
        if (request.Length > longestRequest || await sessions.PlayerOf(call.Token) is not { } player)
            return Refuse("AUTHORIZATION_FAILED");

        string code = call.Field("code").Trim().ToUpperInvariant();
        if (JsonNode.Parse(documents.Read("codes.json") ?? "{}"u8)?[code] is not JsonObject gift || gift["rewards"] is not { } rewards)
            return Refuse("WRONG_CODE");

        if (gift["until"] is { } day && weeks.Now >= LastSecond(day.GetValue<string>()))
            return Refuse("CAMPAIGN_DISABLED");

        int most = gift["uses"]?.GetValue<int>() ?? int.MaxValue;
        bool isGiven = await data.Together(connection => Give(connection, code, player, request, most));
        return isGiven ? Reply.Text(new JsonObject { ["Success"] = true, ["Rewards"] = rewards.DeepClone() }.ToJsonString(), "application/json") : Refuse("CODE_USED");
    }

    /// <summary>Whoever asks again, since the answer got lost, gets it again.</summary>
    private async Task<bool> Give(DbConnection connection, string code, string player, string request, int most)
    {
        string? earlier = await connection.ExecuteScalarAsync<string?>(
            "SELECT request FROM codes WHERE code = @code AND player = @player", new { code, player });
        if (earlier != null)
            return request != "" && earlier == request;

        if (await connection.ExecuteScalarAsync<int>("SELECT COUNT(*) FROM codes WHERE code = @code", new { code }) >= most)
            return false;

        await connection.ExecuteAsync(
            "INSERT INTO codes (code, player, request, at) VALUES (@code, @player, @request, @Now)", new { code, player, request, weeks.Now });
        return true;
    }

    private static long LastSecond(string day) =>
        new DateTimeOffset(DateTime.ParseExact(day, "yyyy-MM-dd", CultureInfo.InvariantCulture), TimeSpan.Zero).AddDays(1).ToUnixTimeSeconds();

    private static Reply Refuse(string reason) =>
        Reply.Text(new JsonObject { ["Success"] = false, ["Error"] = reason }.ToJsonString(), "application/json");
}
