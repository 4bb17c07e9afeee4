using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <content>Who drives. Entries may be destroyed.</content>
public partial class MultiplayerModule
{
    /// <summary>Cars of all players.</summary>
    public static IReadOnlyList<MultiplayerCarController> cars => State.cars;

    /// <summary>All who have loaded the scenery stand on the road.</summary>
    internal static bool HasEverybodyHisCar => Networking.players.All(player =>
        !Has(player, IsLevelLoadedKey) || State.cars.Exists(car => car.IsAlive && car.view.ownerID == player.actorID));

    /// <summary>Of the traffic, as far as all players share it.</summary>
    public static IReadOnlyList<TrafficCarWatcher> trafficCars => State.trafficCars;

    /// <summary>This player's; null before it is made.</summary>
    public static MultiplayerCarController? GetLocalCar() => State.cars.Find(car => car is { IsAlive: true, view.isMine: true });

    public static void RegisterCar(MultiplayerCarController car)
    {
        if (!State.cars.Contains(car))
            State.cars.Add(car);
    }

    public static void UnregisterCar(MultiplayerCarController car) => State.cars.Remove(car);

    public static void RegisterTrafficCar(TrafficCarWatcher car)
    {
        if (!State.trafficCars.Contains(car))
            State.trafficCars.Add(car);
    }

    public static void UnregisterTrafficCar(TrafficCarWatcher car) => State.trafficCars.Remove(car);

    /// <summary>Kept free for a player; any other one when there is none with his number, null when the scenery has none.</summary>
    public static MultiplayerSpawnPoint? GetSpawnPoint(int index) =>
        State.spawnPoints.Find(point => point.index == index) ?? State.spawnPoints.FirstOrDefault();

    public static void RegisterSpawnPoint(MultiplayerSpawnPoint point)
    {
        if (!State.spawnPoints.Contains(point))
            State.spawnPoints.Add(point);
    }

    public static void UnregisterSpawnPoint(MultiplayerSpawnPoint point) => State.spawnPoints.Remove(point);
}
