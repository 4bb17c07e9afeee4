using TarvoStore;
using Velmorin.Advertisements;
using VideoAdBehaviours;

namespace Kerbline.Content.Adverts;

/// <summary>
/// Where a clip may be offered, and what it pays. Whether one comes is up to the outside configuration: it names the providers for a place
/// in "VIDEO_VARIANT_" and the key.
/// </summary>
internal static class AdvertPlaces
{
    /// <summary>When the player has too few coins for something.</summary>
    public const string FreeCoins = "freeCoins";

    /// <summary>Keys that the rules of the game ask for.</summary>
    private static readonly string[] ofTheGame = ["crash", "doubleReward", "chong", "unlockLevel"];

    public static AdvertsConfig MakeSection() => new()
    {
        interstitials = new InterstitialsConfig { configs = [] },
        video = new VideosConfig { configs = [.. ofTheGame.Append(FreeCoins).Select(key => new VideoConfig { key = key, pmVariant = key })] }
    };

    public static VideosForCurrencyConfig MakeRewards() => new()
    {
        videos = [new VideoForCurrencyConfig { key = FreeCoins, reward = 20, currecy = StoreKeys.Coins }]
    };
}
