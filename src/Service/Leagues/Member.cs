using System.Text.Json;
using Kerbline.Contracts;
using Kerbline.Service.Players;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>A player in a ranking, as he stands in the database.</summary>
internal sealed class Member
{
    /// <summary>What a query needs to fill this, from the table players and one with scores.</summary>
    public const string Columns = "players.id, name, country, level, platform, user_data AS userData, score, run";

    public string id { get; set; } = "";

    public string name { get; set; } = "";

    public string country { get; set; } = "";

    public int level { get; set; }

    public int platform { get; set; }

    public string userData { get; set; } = "{}";

    public double? score { get; set; }

    public string? run { get; set; }

    public Ranking ToRow() => new()
    {
        id = id,
        nickname = name,
        country = country,
        userLevel = level,
        playerPlatform = (PlayerPlatform)platform,
        userData = JsonSerializer.Deserialize(userData, Wire.Default.UserData),
        score = (float)(score ?? 0),
        additionalData = run,
    };

    /// <param name="run">Null: he has not driven yet.</param>
    public static Ranking RowOf(InventedPlayer partner, PracticeRun? run)
    {
        var player = partner.Data;
        return new Ranking
        {
            id = player.id,
            nickname = player.name,
            country = player.country,
            userLevel = player.level,
            userData = player.userData,
            isPracticePartner = true,
            score = run?.Run.Score ?? 0,
            additionalData = run?.Link,
        };
    }
}
