using Velmorin;
using Velmorin.Items;
using VirovovIror.Vehicles;

namespace NewGarage;

/// <summary>One garage: its vehicles, of which one is seen. The models shown last stay loaded.</summary>
public class GarageVehiclesList : Behaviour
{
    private readonly List<GarageVehicle> _garageVehiclesQueue = []; // the one shown longest ago first
    private bool waitsForFirst;

    /// <summary>Category whose missions its vehicles drive.</summary>
    public VehicleInfo.VehicleType oldServedCarType = VehicleInfo.VehicleType.Car;
    public VehicleInfo.NewVehicleType servedCarType = VehicleInfo.NewVehicleType.Car;
    public VehicleInfo.NewVehicleAttributes includeAttributes;
    public VehicleInfo.NewVehicleAttributes excludeAttributes;

    /// <summary>Its panel in the garage window, and its entry among the <see cref="GarageWindowConfig.GarageWindow"/>s.</summary>
    public string windowToListenFor = "";
    public bool lowQualityModels;

    /// <summary>Where the garage's camera stands; it may move.</summary>
    public Transform cameraPosition = null!;

    /// <summary>Most models that stay loaded.</summary>
    public int maxLoadedCars = 3;

    /// <summary>The one that is seen; set in the scene for the first time.</summary>
    public GarageVehicle CurrentGarageVehicle = null!;

    /// <summary>Empty: all below this object.</summary>
    public GarageVehicle[] garageVehicles = [];

    /// <summary>The player owns one of them.</summary>
    public bool HasUnlockedCar { get; private set; }

    public void InitializeList()
    {
        _garageVehiclesQueue.Clear();
        if (garageVehicles.Length == 0)
            garageVehicles = Object.GetAllInChildren<GarageVehicle>(inactiveToo: true);

        HasUnlockedCar = garageVehicles.Any(place => KeyOf(place) is { } item && Core.Store.IsItemPurchased(item));
        if (HasUnlockedCar || waitsForFirst)
            return;

        waitsForFirst = true;
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    public bool CheckIfGarageHasCar(string? vehicleId) => GetGarageVehicleOfVehicleType(vehicleId) != null;

    /// <summary>Null when the vehicle belongs elsewhere.</summary>
    public GarageVehicle? GetGarageVehicleOfVehicleType(string? vehicleId) =>
        Array.Find(garageVehicles, place => place.vehicleType == vehicleId);

    /// <summary>False, and nothing changes, when the vehicle belongs elsewhere.</summary>
    public bool TryShowSpecificVehicle(string vehicleId)
    {
        if (GetGarageVehicleOfVehicleType(vehicleId) is not { } wanted)
            return false;

        if (CurrentGarageVehicle != wanted)
            CurrentGarageVehicle.Hide();

        CurrentGarageVehicle = wanted;
        ShowDefaultCar();
        return true;
    }

    public void ShowDefaultCar()
    {
        CurrentGarageVehicle.Show(lowQualityModels);
        UpdateQueue();
    }

    /// <summary>Its model is loaded.</summary>
    public bool CheckIfCarIsInQueue(string vehicleId) => _garageVehiclesQueue.Exists(place => place.vehicleType == vehicleId);

    /// <summary>Unloads all models but the one that is seen.</summary>
    public void CleanQueue()
    {
        foreach (var place in _garageVehiclesQueue)
        {
            if (place != CurrentGarageVehicle)
                place.UnloadModel();
        }

        _garageVehiclesQueue.RemoveAll(place => place != CurrentGarageVehicle);
    }

    protected override void Destroyed() => StopWaiting();

    private static string? KeyOf(GarageVehicle place) => ItemsGroup<VehicleInfo>.GetItem(place.vehicleType)?.vehicleStoreItemKey;

    private void UpdateQueue()
    {
        _garageVehiclesQueue.Remove(CurrentGarageVehicle);
        _garageVehiclesQueue.Add(CurrentGarageVehicle);
        if (_garageVehiclesQueue.Count <= maxLoadedCars)
            return;

        _garageVehiclesQueue[0].UnloadModel();
        _garageVehiclesQueue.RemoveAt(0);
    }

    private void HandlePurchase(string item)
    {
        if (!Array.Exists(garageVehicles, place => KeyOf(place) == item))
            return;

        HasUnlockedCar = true;
        StopWaiting();
    }

    private void StopWaiting()
    {
        waitsForFirst = false;
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
    }
}
