using System.Globalization;
using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>
/// One row of a ranking. The short keys are what goes over the wire; members that need to know who plays here stand beside the
/// client.
/// </summary>
public sealed class Ranking
{
    private int _realRank = -1;

    [JsonPropertyName("Pm")]
    public PlayerPlatform playerPlatform { get; set; }

    [JsonPropertyName("Co")]
    public string? country { get; set; }

    [JsonPropertyName("Id")]
    public string id { get; set; } = "";

    [JsonPropertyName("FId")]
    public string? facebookId { get; set; }

    [JsonPropertyName("N")]
    public string nickname { get; set; } = "";

    [JsonPropertyName("ST")]
    public string? scoreText { get; set; }

    /// <summary>From 1.</summary>
    [JsonPropertyName("Rk")]
    public int rank { get; set; }

    /// <summary>From 0, in the whole ranking.</summary>
    [JsonPropertyName("SO")]
    public int realRank { get => _realRank != -1 ? _realRank : rank - 1; set => _realRank = value; }

    [JsonPropertyName("SCh")]
    public bool isChallegable { get; set; }

    [JsonPropertyName("S")]
    public float score { get; set; }

    [JsonPropertyName("PD")]
    public string? primaryData { get; set; }

    [JsonPropertyName("SD")]
    public string? secondaryData { get; set; }

    /// <summary>In leagues: the link of the run with which he reached his score. Empty: there is none.</summary>
    [JsonPropertyName("AD")]
    public string? additionalData { get; set; }

    [JsonPropertyName("CL")]
    public int? league { get; set; }

    /// <summary>From 0.</summary>
    [JsonPropertyName("Lvl")]
    public int? userLevel { get; set; }

    [JsonPropertyName("UD")]
    public UserData? userData { get; set; }

    [JsonPropertyName("USt")]
    public UserStatus status { get; set; }

    /// <summary>What this place gets at the end of the week, by currency key.</summary>
    [JsonPropertyName("Rwd")]
    public Dictionary<string, int>? rewards { get; set; }

    [JsonPropertyName("BA")]
    public bool battleAvailable { get; set; }

    [JsonPropertyName("Trp")]
    public int trophies { get; set; }

    /// <summary>See <see cref="PlayerData.isPracticePartner"/>.</summary>
    [JsonPropertyName("PP")]
    public bool isPracticePartner { get; set; }

    [JsonIgnore]
    public int? rewardTimeToEnd { get; set; }

    /// <summary>Of a packaged picture.</summary>
    [JsonIgnore]
    public string? picturePath { get; set; }

    [JsonIgnore]
    public int pictureId { get; set; } = -1;

    [JsonIgnore]
    public bool isFacebook => !string.IsNullOrEmpty(facebookId);

    [JsonIgnore]
    public int rewardAmount => rewards?.GetValueOrDefault(Reward.Coins) ?? 0;

    [JsonIgnore]
    public int secondaryRewardAmount => rewards?.GetValueOrDefault(Reward.SecondaryCoins) ?? 0;

    /// <summary>As players count.</summary>
    [JsonIgnore]
    public int userVisualLevel => (userLevel ?? 0) + 1;

    [JsonIgnore]
    public string rankText => rank.ToString("N0", CultureInfo.CurrentCulture);

    public PlayerData GetPlayerData() => new(id, nickname, userLevel, userData)
    {
        facebookId = facebookId,
        country = country,
        league = league,
        isPracticePartner = isPracticePartner,
    };
}
