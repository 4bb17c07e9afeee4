using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>The best of the world and of one country in one category.</summary>
public sealed class TotalRankings
{
    public string? category { get; set; }

    [JsonPropertyName("global")]
    public Ranking[] world { get; set; } = [];

    [JsonPropertyName("country")]
    public Ranking[] country { get; set; } = [];

    /// <summary>Players in it.</summary>
    [JsonPropertyName("gtot")]
    public int globalTotal { get; set; }

    [JsonPropertyName("ctot")]
    public int countryTotal { get; set; }

    [JsonPropertyName("glead")]
    public Ranking? globalLeader { get; set; }

    [JsonPropertyName("clead")]
    public Ranking? countryLeader { get; set; }
}

public sealed class TotalRankingsQuestion
{
    public string[] categories { get; set; } = [];
}

public sealed class GetTotalRankingsArgs
{
    /// <summary>In the order of the question.</summary>
    public TotalRankings[] rankings { get; set; } = [];
}
