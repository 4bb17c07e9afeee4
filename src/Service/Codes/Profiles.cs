using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Dapper;
using Kerbline.Service.Data;
using Kerbline.Service.Leagues;
using Kerbline.Service.Players;

namespace Kerbline.Service.Codes;

/// <summary>Texts that players leave here, to fetch them elsewhere by a code. Each player keeps his last ones.</summary>
internal sealed class Profiles(Database data, Sessions sessions, Weeks weeks) : ISubject
{
    public const string Writing = "QuellbrinProfiles/Profile/write";

    private const string letters = "ABCDEFGHJKLMNPRSTUVWXYZ23456789";
    private const int codeLength = 12, mostKept = 5, longest = 100_000;

    public IReadOnlyList<string> Tables { get; } =
        ["CREATE TABLE profiles (datapoint TEXT PRIMARY KEY, player TEXT NOT NULL, contents TEXT NOT NULL, at BIGINT NOT NULL)"];

    public void Open(Roads roads)
    {
        roads.Post("QuellbrinProfiles/Profile/read", Read);
        roads.Post(Writing, Write);
    }

    private async Task<Reply> Read(Call call)
    {
        await using var connection = await data.Connect();
        string? contents = await connection.ExecuteScalarAsync<string?>(
            "SELECT contents FROM profiles WHERE datapoint = @code", new { code = call.Field("datapoint") });
        return contents == null ? Refuse("NOT_FOUND") : Answer(new JsonObject { ["Success"] = true, ["contents"] = contents });
    }

    private async Task<Reply> Write(Call call)
    {
        string contents = call.Field("contents");
        if (await sessions.PlayerOf(call.Token) is not { } player)
            return Refuse("AUTHORIZATION_FAILED");

        if (contents.Length is 0 or > longest)
            return Refuse("BAD_CONTENTS");

        string datapoint = RandomNumberGenerator.GetString(letters, codeLength);
        await data.Together(async connection =>
        {
            await connection.ExecuteAsync(
                "INSERT INTO profiles (datapoint, player, contents, at) VALUES (@datapoint, @player, @contents, @Now)",
                new { datapoint, player, contents, weeks.Now });
            return await connection.ExecuteAsync(
                """
                DELETE FROM profiles WHERE player = @player AND datapoint NOT IN
                    (SELECT datapoint FROM profiles WHERE player = @player ORDER BY at DESC, datapoint LIMIT @mostKept) AND datapoint <> @datapoint
                """,
                new { player, datapoint, mostKept });
        });
        return Answer(new JsonObject { ["datapoint"] = datapoint });
    }

    private static Reply Answer(JsonObject answer) => Reply.Text(answer.ToJsonString(), "application/json");

    private static Reply Refuse(string reason) => Answer(new JsonObject { ["Success"] = false, ["Error"] = reason });
}
