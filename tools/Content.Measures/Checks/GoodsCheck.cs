using System.Text.RegularExpressions;
using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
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
        StoreKeys.AllSceneries, StoreKeys.EasyMode, StoreKeys.UnlimitedTimeRewind, StoreKeys.SkipLevel, StoreKeys.ContinueLevel
    ];

    public static IEnumerable<string> Run()
    {
        var items = StoreCatalogue.MakeSection().storeItems;
        return [.. CheckVehicles(), .. items.SelectMany(item => Check(item, items))];
    }

    private static IEnumerable<string> CheckVehicles()
    {
        foreach (var same in VehicleList.All.GroupBy(vehicle => vehicle.Id).Where(same => same.Count() > 1))
            yield return $"There are two vehicles {same.Key}.";

        foreach (var vehicle in VehicleList.All)
        {
            if (!Regex.IsMatch(vehicle.Item, @"^vehicle\d\d$")) yield return $"{vehicle.Id} needs an item like 'vehicle07', not '{vehicle.Item}'.";
            if (Assets.Load<SceneObject>($"Vehicles/{vehicle.Id}/Model_Garage") == null) yield return $"{vehicle.Id} cannot be shown in the garage.";
        }

        foreach (var same in Paints.All.GroupBy(paint => paint.Number).Where(same => same.Count() > 1))
            yield return $"There are two paints with the number {same.Key}.";
    }

    /// <summary>It comes and goes: nobody may depend on it.</summary>
    private static bool IsOffer(string id) => Offers.Welcome.Concat(Offers.Special).Any(offer => offer.Id == id);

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

        bool isPartOfGoods = items.Exists(other => other.itemID != StoreKeys.AllSceneries && !IsOffer(other.itemID) && other.DependentItemIDs.Contains(id));
        if (item.itemsCurrencyCosts.Count == 0 && !isPartOfGoods && id != StoreKeys.AllSceneries)
            yield return $"There is no way to get '{id}'.";

        if (item.bindingClassName != "" && ReflectionUtility.CreateInstance<IStoreItemBinding>(item.bindingClassName) == null)
            yield return $"'{id}' names the class {item.bindingClassName}, which cannot be made.";

        bool isVehicle = VehicleList.All.Any(vehicle => vehicle.Item == id);
        bool opensPack = PackList.All.Any(pack => pack.StoreItem == id);
        if (item.bindingClassName == "" && !isVehicle && !opensPack && !IsOffer(id) && !knownToCode.Contains(id))
            yield return $"'{id}' does nothing.";
    }
}
