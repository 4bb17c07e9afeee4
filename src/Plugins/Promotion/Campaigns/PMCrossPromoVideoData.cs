/// <summary>One promotional video of an application.</summary>
public sealed class PMCrossPromoVideoData
{
    /// <summary>0 to 1.</summary>
    public float chance;
    public string? videoURL;

    /// <summary>Seconds.</summary>
    public int videoDuration;

    /// <summary>Seconds after which the player may leave.</summary>
    public int videoExitTime;
    public string? loop;
}

/// <summary>An advert that one can play.</summary>
/// <param name="Chance">In percent.</param>
/// <param name="PlayableURL">Where it lies.</param>
public sealed record PMCrossPromoPlayableData(float Chance, string PlayableURL);
