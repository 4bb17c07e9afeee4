using System.Globalization;
using PM;
using TarvoStore;
using TarvoStore.Bindings;
using TarvoStore.Config;

namespace Kerbline.Content.Goods;

/// <summary>
/// What the trial sells for money that nobody pays. Without trial these items do not exist. The shop's own names for them stand in the
/// local parameters.
/// </summary>
internal static class ShopGoods
{
    /// <summary>Coins in each pack, the smallest first. A parameter may change them: what a pack brings now stands in the store.</summary>
    public static IReadOnlyList<int> Packs { get; } = Array.AsReadOnly([500, 2000, 5000, 15000]);

    /// <summary>What <see cref="StoreKeys.SkipLevel"/> does for coins.</summary>
    public const string NextMission = "nextMission";

    public static bool AreSold => OutsideChoice.Current.IsTrial;

    public static string PackId(int index) => string.Create(CultureInfo.InvariantCulture, $"coinPack{index + 1}");

    /// <param name="owned">Everything else that can be owned for good.</param>
    public static IEnumerable<StoreItem> Make(IEnumerable<StoreItem> owned)
    {
        if (!AreSold)
            return [];

        var all = StoreItems.Once(StoreKeys.Deluxe, contents: [.. owned.Select(item => item.itemID)]);
        var next = StoreItems.Token(NextMission, coins: 0);
        (next.itemNameLocaleKey, next.itemDescriptionLocaleKey) = (StoreKeys.SkipLevel, StoreKeys.SkipLevel + "Info");
        var time = StoreItems.Once(StoreKeys.MoreTime);
        var missions = StoreItems.Once(StoreKeys.UnlockAllMissions);
        var calm = StoreItems.Once(StoreKeys.RemoveAds);
        all.isInapp = next.isInapp = time.isInapp = missions.isInapp = calm.isInapp = true;
        return [.. Packs.Select(MakePack), next, time, missions, calm, all];
    }

    /// <summary>Each is a window of its own, since it names the thing and its price.</summary>
    public static StorePopupsConfig MakePopups() => new()
    {
        purchaseQueryPopup = Window("PurchaseQuery"),
        purchaseSuccessPopup = Window("PurchaseSuccess"),
        purchaseFailPopup = Window("PurchaseFail"),
        restoreSuccessPopup = Window("RestoreSuccess"),
        restoreFailPopup = Window("ShopNotReady"),
        storeNotReadyPopup = Window("ShopNotReady")
    };

    private static StoreItem MakePack(int coins, int index)
    {
        var pack = StoreItems.Service<CurrencyPackItemBinding>(PackId(index), coins: 0, ("count", coins));
        pack.bindingParameters.Add(new BindingParameter { name = "currency", value = StoreKeys.Coins });
        (pack.isInapp, pack.itemNameLocaleKey, pack.itemDescriptionLocaleKey) = (true, "shopPack", "shopPackInfo");
        return pack;
    }

    private static StorePopupConfig Window(string name) => new()
    {
        type = StorePopupType.UIWindow,
        windowResourcesPrefabPath = "Screens/" + name
    };
}
