using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
using Kerbline.Content.Vehicles.Driving;
using TarvoStore;
using TarvoStore.Bindings;
using Velmorin.Utility;

namespace Kerbline.Content.Checks;

/// <summary>Every item can be had in some way, and having it means something.</summary>
internal static class GoodsCheck
{
    /// <summary>The game asks for these by name. The first is only a list; nobody has it.</summary>
    private static readonly string[] knownToCode =
    [
        StoreKeys.AllSceneries, StoreKeys.EasyMode, StoreKeys.UnlimitedTimeRewind, StoreKeys.SkipLevel
    ];

    public static IEnumerable<string> Run()
    {
        var items = StoreCatalogue.MakeSection().storeItems;
        return [.. CheckVehicles(), .. items.SelectMany(item => Check(item, items))];
    }

    private static IEnumerable<string> CheckVehicles()
    {
        string[] offered = [.. VehicleOffers.All.Select(offer => offer.Id)];
        foreach (string id in VehicleCatalogue.Ids.Union(VehicleTemplates.Ids).Union(offered))
        {
            if (!VehicleCatalogue.Ids.Contains(id)) yield return $"{id} has no body.";
            if (!VehicleTemplates.Ids.Contains(id)) yield return $"{id} cannot be driven.";
            if (Assets.Load<SceneObject>($"Vehicles/{id}/Model_Garage") == null) yield return $"{id} cannot be shown in the garage.";
            if (offered.Count(other => other == id) != 1) yield return $"{id} does not stand in the garage exactly once.";
        }
    }

    private static IEnumerable<string> Check(StoreItem item, List<StoreItem> items)
    {
        string id = item.itemID;
        if (items.Find(other => other.itemID == id) != item)
            yield return $"There are two items '{id}'.";

        foreach (string missing in item.DependentItemIDs.Where(content => !items.Exists(other => other.itemID == content)))
            yield return $"'{id}' brings '{missing}', which does not exist.";

        if (item.itemsCurrencyCosts.Exists(cost => cost.cost < 0))
            yield return $"'{id}' has a price below 0.";

        if (item.isConsumable && item.itemsCurrencyCosts.Exists(cost => cost.currencyID == StoreKeys.Rank))
            yield return $"'{id}' is counted and cannot come with a rank.";

        bool isPartOfGoods = items.Exists(other => other.itemID != StoreKeys.AllSceneries && other.DependentItemIDs.Contains(id));
        if (item.itemsCurrencyCosts.Count == 0 && !isPartOfGoods && id != StoreKeys.AllSceneries)
            yield return $"There is no way to get '{id}'.";

        if (item.bindingClassName != "" && ReflectionUtility.CreateInstance<IStoreItemBinding>(item.bindingClassName) == null)
            yield return $"'{id}' names the class {item.bindingClassName}, which cannot be made.";

        bool isVehicle = VehicleOffers.All.Index().Any(offer => VehicleOffers.ItemOf(offer.Index) == id);
        bool opensPack = PackList.All.Any(pack => pack.StoreItem == id);
        if (item.bindingClassName == "" && !isVehicle && !opensPack && !knownToCode.Contains(id))
            yield return $"'{id}' does nothing.";
    }
}
