using System.Text.Json.Serialization;

namespace OBRIN;

public sealed class InitBattleArgs
{
    [JsonPropertyName("BI")]
    public Battle? battle { get; set; }
}

public sealed class SetBattleDataArgs
{
    /// <summary>Link of the run.</summary>
    [JsonPropertyName("AD")]
    public string? additionalDataServer { get; set; }

    /// <summary>Link of what the other one has driven so far; null: nothing yet.</summary>
    public string? opponentRun { get; set; }
}

public sealed class PlayRandomBattleArgs
{
    [JsonPropertyName("BE")]
    public bool battleExisted { get; set; }

    [JsonPropertyName("BI")]
    public Battle? battle { get; set; }
}

public sealed class PlayInviteBattleArgs
{
    [JsonPropertyName("BI")]
    public Battle? battle { get; set; }
}

public sealed class ReportRandomBattleArgs
{
    /// <summary>How it stands now.</summary>
    [JsonPropertyName("BI")]
    public Battle? battle { get; set; }
}

public sealed class IsBattleStartedArgs
{
    [JsonPropertyName("IsS")]
    public bool isBattleStarted { get; set; }
}

/// <summary>Where somebody stands in the league of duels.</summary>
public class DartsLeagueStatus
{
    [JsonPropertyName("Trp")]
    public int trophies { get; set; }

    [JsonPropertyName("LMode")]
    public int mode { get; set; }

    [JsonPropertyName("LArena")]
    public int league { get; set; }

    [JsonPropertyName("LRange")]
    public int[]? scoreRange { get; set; }
}

public sealed class ReportThornvaleBattleResultArgs : DartsLeagueStatus
{
    [JsonPropertyName("match_reward")]
    public int reward { get; set; }

    [JsonPropertyName("player_gems")]
    public int gems { get; set; }
}
