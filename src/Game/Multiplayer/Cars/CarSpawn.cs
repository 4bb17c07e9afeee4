using Velmorin.Networking;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>Puts this player's car on a free lane, for everybody to see, and hands it to the level.</summary>
internal sealed class CarSpawn
{
    public static string PathOf(string vehicle) => $"Prefabs/PerLevel/Vehicles/{vehicle}/Normal/CarMultiplayer";

    public IEnumerator<Wait> Run()
    {
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerStartedKey, true);
        List<TrafficPointData> places;
        while ((places = MultiplayerSpawnHelper.GetSpawnPoints()).Count == 0)
            yield return Wait.Frame; // the streets are not there yet

        var place = Find(places);
        yield return Wait.Frame;
        if (Networking.myPlayer is { } own && GameManager.Instance is { } level)
            Make(own, level, place);
    }

    /// <summary>Near the others. Where all is full, the place that the scenery keeps for this player; without such, one metre above the road.</summary>
    private static (Vector3 Position, Quaternion Rotation) Find(List<TrafficPointData> places)
    {
        var wanted = FindCompany(places);
        var obstacles = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic);
        var free = MultiplayerSpawnHelper.GetCollisionFreeSpawnPoint(wanted.cachedGlobalPosition, obstacles, places, null);
        if (free == null && MultiplayerModule.GetSpawnPoint(Number) is { } kept)
            return (MultiplayerCarController.CastAtPosition(kept.Transform.Position), kept.Transform.Rotation);

        var point = free ?? wanted;
        var position = MultiplayerCarController.CastAtPosition(point.cachedGlobalPosition + Vector3.UnitY);
        return (position + (free == null ? Vector3.UnitY : Vector3.Zero), Maths.FromAngles(point.cachedGlobalRotation));
    }

    private static int Number => Math.Max(0, Networking.myPlayer?.GetPlayerProperty(MultiplayerModule.PlayerSpawnIndexKey) as int? ?? 0);

    /// <summary>
    /// Behind somebody who drives already. Those who begin together do not see each other yet: they all mean the same place, which follows from
    /// the beginning of their match, and each takes another one in the row there.
    /// </summary>
    private static TrafficPointData FindCompany(List<TrafficPointData> places)
    {
        const float distance = 15;
        if (MultiplayerModule.cars.FirstOrDefault(car => car.IsAlive && !car.view.isMine) is { } other)
            return RowAt(places, other.Transform.Position - other.Transform.Forward * distance, other.Transform.Forward)[0];

        var chance = Networking.GetRoomProperty(MultiplayerModule.StartTimeKey) is int began ? new Chance(began) : Chance.Game;
        var first = places[chance.Range(0, places.Count)];
        var row = RowAt(places, first.cachedGlobalPosition, DirectionOf(first));
        return row[Math.Min(Number, row.Count - 1)];
    }

    /// <summary>Places for cars that look the same way, the nearest first; one for each player.</summary>
    private static List<TrafficPointData> RowAt(List<TrafficPointData> places, Vector3 position, Vector3 direction)
    {
        const float room = 9, sameWay = 0.7f; // metres from place to place, and the cosine between two directions
        var row = new List<TrafficPointData>();
        foreach (var place in places
                     .Where(place => Vector3.Dot(DirectionOf(place), direction) > sameWay)
                     .OrderBy(place => Vector3.DistanceSquared(place.cachedGlobalPosition, position)))
        {
            if (row.TrueForAll(taken => Vector3.DistanceSquared(taken.cachedGlobalPosition, place.cachedGlobalPosition) > room * room))
                row.Add(place);

            if (row.Count == Networking.defaultMaxPlayers)
                break;
        }

        return row.Count > 0 ? row : [places[0]];
    }

    private static Vector3 DirectionOf(TrafficPointData place) => Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(place.cachedGlobalRotation));

    private static void Make(IPlayer own, GameManager level, (Vector3 Position, Quaternion Rotation) place)
    {
        own.SetPlayerProperty(MultiplayerModule.PlayerStartTimeKey, Networking.timestamp);
        string path = PathOf(GameplaySettings.VehicleId.Value ?? "");
        if (Networking.NetworkInstantiate(path, place.Position, place.Rotation)?.GetInChildren<Car>() is not { } car)
        {
            Log.ErrorFormat("There is no car for matches at \"{0}\".", path);
            MultiplayerModule.Disconnect();
            return;
        }

        level.OnVehicleLoaded(car);
        level.StartWaitingForPlayer(true);
        car.Rigidbody.IsKinematic = false;
        Core.BehaviourHost.StartTask(ShiftUp());
        Core.UI.DefinedWindows.LoadingWindow.Hide();
        if (!Networking.isMasterClient)
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.RainSystemSyncTime);

        MultiplayerModule.SetGameStarted();
    }

    private static IEnumerator<Wait> ShiftUp()
    {
        yield return Wait.Frame;
        PlayerInput.Instance.GearUp();
    }
}
