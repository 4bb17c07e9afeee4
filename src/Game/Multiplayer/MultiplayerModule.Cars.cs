namespace VirovovIror.Multiplayer;

/// <content>Who drives. Entries may be destroyed.</content>
public partial class MultiplayerModule
{
    /// <summary>Cars of all players.</summary>
    public static IReadOnlyList<MultiplayerCarController> cars => State.cars;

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
}
