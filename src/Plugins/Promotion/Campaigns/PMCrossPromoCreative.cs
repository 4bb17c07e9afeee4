/// <summary>One picture that promotes something.</summary>
/// <param name="app">What it promotes.</param>
/// <param name="percentageChance">0 to 1.</param>
/// <param name="link">Address of the picture.</param>
/// <param name="type">How it is shown.</param>
public class PMCrossPromoCreative(PMCrossPromoApplication app, float percentageChance, string link, PMCrossPromoCreativeType type)
{
    /// <summary>Its place in the list, from "1" on.</summary>
    public string Id { get; init; } = "";

    public PMCrossPromoApplication App => app;

    public float PercentageChance => percentageChance;

    public string Link => link;

    public PMCrossPromoCreativeType Type => type;
}

/// <summary>A strip over the game.</summary>
public sealed class PMCrossPromoScreenAd(
    PMCrossPromoApplication app, float percentageChance, string link, Vector2 position, float screenAdHeight, PMCrossPromoCreativeAligment aligment)
    : PMCrossPromoCreative(app, percentageChance, link, PMCrossPromoCreativeType.screen_ad)
{
    /// <summary>Share of the window's height.</summary>
    public float ScreenAdHeight => screenAdHeight;

    public PMCrossPromoCreativeAligment Aligment => aligment;

    public Vector2 Position => position;
}

/// <summary>The numbers stand in documents.</summary>
public enum PMCrossPromoCreativeType
{
    fullscreen = 1,

    /// <summary>Smaller than the window, which is darkened behind it.</summary>
    rect = 2,
    banner = 3,
    screen_ad = 4,
    video = 5,
    interstitialVideo = 6,
}

public enum PMCrossPromoCreativeAligment
{
    center = 1,
    left = 2,
    right = 3,
}
