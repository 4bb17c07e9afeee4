using System.Globalization;
using Garage;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Items;
using VirovovIror.Achievements;
using VirovovIror.Missions;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Remembers which vehicle and scenery the player got or used last, and where he stood there: the menus begin with them.</summary>
public sealed class TrackLastUnlockedCarAndScenery : CoreModule
{
    private const string carNameElement = "vehicle";
    private const string sceneryNameElement = "scenery";

    /// <summary>Number of the vehicle's store item less one.</summary>
    public SmartProperty<int> lastUnlockedCar { get; private set; } = null!;

    /// <summary>A store item.</summary>
    public SmartProperty<string?> lastUnlockedScenery { get; private set; } = null!;

    /// <summary>Place of the mission in its pack; -1: none yet.</summary>
    public SmartProperty<int> lastPlayedMission { get; private set; } = null!;

    /// <summary>Name of the pack that was played last: several may belong to a scenery.</summary>
    public SmartProperty<string?> lastPlayedPack { get; private set; } = null!;

    public VehicleInfo? LastVehicle =>
        ItemsGroup<VehicleInfo>.GetAllItems().Find(vehicle => GetLastVehicleIndex(vehicle.vehicleStoreItemKey) == lastUnlockedCar.Value);

    /// <summary>Store item of the place with which free drives begin, one of his own; null: none yet.</summary>
    public SmartProperty<string?> lastFreePlace { get; private set; } = null!;

    /// <summary>A vehicle that the player got since he last chose one becomes his choice.</summary>
    public void ChooseLastVehicle()
    {
        // 0 says nothing: it is also there before anything was bought or chosen on this computer.
        if (lastUnlockedCar.Value != 0 && LastVehicle is { } last && Core.Store.IsItemPurchased(last.vehicleStoreItemKey))
            GarageConfigDataManager.Instance.Config.SelectVehicle(last.id, last.vehicleType);
    }

    public void SetLastCar(string itemID) => lastUnlockedCar.Value = GetLastVehicleIndex(itemID);

    public void SetLastScenery(string itemID, int missionIndex) =>
        (lastUnlockedScenery.Value, lastPlayedMission.Value) = (itemID, missionIndex);

    /// <summary>
    /// Whoever goes on from mission to mission stands there now, in the next town, too. Lessons, free drives and errands for other kinds of vehicles
    /// between them change nothing, and a scenery that he has got meanwhile stays the last one.
    /// </summary>
    public void Follow(MissionPack pack, Mission mission)
    {
        var before = MissionPacksConfigNode.Current.GetMissionPackByName(lastPlayedPack.Value);
        bool isNextTown = before != pack && (before == null || before.VehicleTypeAllowed == pack.VehicleTypeAllowed);
        if (!pack.IsAvailableLesson || pack.PackNameKey != lastUnlockedScenery.Value && !isNextTown)
            return;

        SetLastScenery(pack.PackNameKey, pack.GetMissionIndex(mission));
        lastPlayedPack.Value = pack.PackName;
    }

    /// <summary>0 for an item without a number.</summary>
    public int GetLastVehicleIndex(string itemID)
    {
        string rest = itemID.Replace(carNameElement, "", StringComparison.Ordinal);
        return int.TryParse(rest, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number - 1 : 0;
    }

    protected override void Initialize()
    {
        lastUnlockedCar = Core.Data.GetProperty(nameof(lastUnlockedCar), 0, Persistence.LocalName);
        lastUnlockedScenery = Core.Data.GetProperty<string?>(nameof(lastUnlockedScenery), null, Persistence.LocalName);
        lastPlayedMission = Core.Data.GetProperty(nameof(lastPlayedMission), -1, Persistence.LocalName);
        lastPlayedPack = Core.Data.GetProperty<string?>(nameof(lastPlayedPack), null, Persistence.LocalName);
        lastFreePlace = Core.Data.GetProperty<string?>(nameof(lastFreePlace), null, Persistence.LocalName);
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    protected override void Deinitialize() => Core.Store.ItemPurchaseSuccess -= HandlePurchase;

    private void HandlePurchase(string item)
    {
        if (item.Contains(carNameElement, StringComparison.Ordinal))
        {
            SetLastCar(item);
            ReportVehicle(item);
        }
        else if (item.Contains(sceneryNameElement, StringComparison.Ordinal) && Core.GetModule<GameProgress>()?.IsHeldBack(item) != true)
        {
            SetLastScenery(item, 0);
        }
    }

    private static void ReportVehicle(string item)
    {
        if (ItemsGroup<VehicleInfo>.GetAllItems().Find(known => known.vehicleStoreItemKey == item) is not { } vehicle)
            return;

        string? achievement = vehicle.vehicleType switch
        {
            VehicleInfo.VehicleType.CarAndTriler => "Achi_Trailer",
            VehicleInfo.VehicleType.Bus => "Achi_Bus",
            _ => vehicle.id switch
            {
                "Zerith" => "Achi_Hypercar",
                "ArdenVan" => "Achi_LargeMPV",
                "KestoCX" => "Achi_SportsCoupe",
                "BraxtonV8" => "Achi_V8Supercar",
                "LindenMS" => "Achi_SportsSedan",
                _ => null
            }
        };
        if (achievement != null)
            AchievementManager.ReportAchievement(achievement, 100);
    }
}
