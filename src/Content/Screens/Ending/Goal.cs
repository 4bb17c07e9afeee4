using TarvoStore;
using Velmorin.Items;
using Velmorin.Store;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Missions;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Ending;

/// <summary>A vehicle or a mission pack that comes by itself at a rank.</summary>
internal readonly record struct Goal(string Name, int Rank)
{
    /// <summary>When it comes with the next rank; else 0.</summary>
    public int ExperienceLeft => Rank == Core.Store.GetCurrencyCount(StoreKeys.Rank) + 1 && Core.GetModule<ExperienceModule>() is { } experience
        ? (int)MathF.Ceiling(experience.GetExperienceForNextLevel() - PropertyKeys.Experience.Value) : 0;

    /// <summary>The nearest one that the player has yet to reach; null when everything is his.</summary>
    public static Goal? Next()
    {
        long rank = Core.Store.GetCurrencyCount(StoreKeys.Rank);
        var next = Core.Store.GetAllItems()
            .Where(item => RankOf(item) > rank && IsForPlaying(item) && !Core.Store.IsItemPurchased(item.ItemID))
            .MinBy(RankOf);
        return next == null ? null : new Goal(NameOf(next), RankOf(next));

        static int RankOf(IStoreItem item) => (int)Core.Store.GetItemCurrencyCost(item.ItemID, StoreKeys.Rank);
    }

    /// <summary>The first one to play with, and what else the rank has brought. Empty when there is nothing.</summary>
    public static string NamesOf(IReadOnlyList<IStoreItem> items) =>
        TextUtils.List(items.Where(IsForPlaying).Take(1).Concat(items.Where(IsGift)).Select(NameOf));

    /// <summary>Coins, or a day on which every vehicle can be borrowed.</summary>
    public static bool IsGift(IStoreItem item) => item.ItemNameLocaleKey is "rankGift" or "rentDay";

    /// <summary>Missions that are there, or a vehicle for such.</summary>
    public static bool IsForPlaying(IStoreItem item)
    {
        var packs = MissionPacksConfigNode.Current;
        return packs.MissionPacks.Exists(pack => pack.PackNameKey == item.ItemID && !pack.IsComingSoon)
            || ItemsGroup<VehicleInfo>.GetAllItems().Exists(vehicle =>
                vehicle.vehicleStoreItemKey == item.ItemID && packs.HasMissionsFor(vehicle.vehicleType));
    }

    private static string NameOf(IStoreItem item) => Core.Store.GetItemParameters(item.ItemID)?.GetValueOrDefault("count") is { } coins
        ? Core.Locale.GetStringFormat("coinsPrice", coins) : Core.Locale.GetString(item.ItemNameLocaleKey);
}
