using Kerbline.Content.Goods;
using TarvoStore;
using Velmorin.Advertisements;
using Velmorin.UI.DefinedWindows;
using VideoAdBehaviours;
using VirovovIror.Advertisement;

namespace Kerbline.Content.Adverts;

/// <summary>
/// Where a clip may be offered, and what it pays. Whether one comes is up to the outside configuration: it names the providers for a place
/// in "VIDEO_VARIANT_" and the key.
/// </summary>
internal static class AdvertPlaces
{
    /// <summary>When coins are the subject.</summary>
    public const string FreeCoins = "freeCoins";

    /// <summary>After a won run: its coins once more.</summary>
    public const string DoubleReward = "doubleReward";

    /// <summary>Takes a crash back, or gives more time.</summary>
    public const string Crash = "crash";

    /// <summary>On the wall of the garage; pays more to whoever has more vehicles.</summary>
    public const string SignCoins = "signCoins";

    /// <summary>Opens the next mission for whoever cannot pass the one before.</summary>
    public const string NextMission = "unlockLevel";

    /// <summary>Pays what the player would put into a duel.</summary>
    public const string Stake = "stake";

    /// <summary>Less than the shortest mission brings for one star, or nobody would drive.</summary>
    private const int coinsForAClip = 15;

    /// <summary>For each that the player has come to; see <see cref="VirovovIror.UI.GameProgress"/>.</summary>
    private const int coinsForAVehicle = 4;

    /// <summary>Other keys that the rules of the game ask for.</summary>
    private static readonly string[] ofTheGame = [Crash, NextMission, "rentCar", Stake];

    public static AdvertsConfig MakeSection() => new()
    {
        noAdsStoreItem = ShopGoods.AreSold ? StoreKeys.RemoveAds : "",
        interstitials = new InterstitialsConfig
        {
            configs = [.. InterstitialBehaviour.Places.Select(key => new InterstitialConfig { key = key, pmVariant = key.ToUpperInvariant() })]
        },
        video = new VideosConfig
        {
            configs =
            [
                .. ofTheGame.Append(FreeCoins).Append(DoubleReward).Append(SignCoins)
                    .Select(key => new VideoConfig { key = key, pmVariant = key, showFailurePopups = key == Stake }) // others have windows of their own
            ],
            failPopup = new MessageDialogContent { title = "clipNone", text = "clipNoneText", buttons = ["ok"] },
            cancelPopup = new MessageDialogContent { title = "clipLeftEarly", text = "clipLeftEarlyText", buttons = ["ok"] }
        }
    };

    public static VideosForCurrencyConfig MakeRewards() => new()
    {
        videos = [new VideoForCurrencyConfig { key = FreeCoins, reward = coinsForAClip, currecy = StoreKeys.Coins }]
    };

    public static VideosForCurrencyMultipliedConfig MakeGrowingRewards() => new()
    {
        videos = [new VideoForCurrencyMultipliedConfig { key = SignCoins, reward = coinsForAVehicle, currecy = StoreKeys.Coins }]
    };

    public static VideoRewardMultiplierConfigs MakeMultipliers() => new()
    {
        videos = [new VideoRewardMultiplierConfig { key = DoubleReward, currecy = StoreKeys.Coins }]
    };
}
