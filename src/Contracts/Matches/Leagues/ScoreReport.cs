namespace OBRIN;

/// <summary>A score for a ranking of this week.</summary>
public sealed class ScoreReport
{
    /// <summary>The league: the best run on the mission of the week counts.</summary>
    public const string OpenLeague = "open";

    /// <summary>Scores of categories that begin so are added up; of all others the best one counts.</summary>
    public const string Additive = "additive_";

    public string category { get; set; } = "";

    public float score { get; set; }

    /// <summary>Made up for each report: one that comes twice counts once.</summary>
    public string id { get; set; } = "";

    /// <summary>The drive behind it, see <see cref="Kerbline.Contracts.Run"/>. The league takes no score without one.</summary>
    public byte[]? run { get; set; }
}

public sealed class ScoreReportArgs
{
    /// <summary>Place in the asker's own group or, without one, in the world. From 1.</summary>
    public int rank { get; set; }

    /// <summary>What counts now: an earlier run may have been better.</summary>
    public float score { get; set; }
}
