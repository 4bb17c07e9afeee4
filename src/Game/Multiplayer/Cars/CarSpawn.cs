using Velmorin.Networking;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>Puts this player's car on a free lane, for everybody to see, and hands it to the level.</summary>
internal sealed class CarSpawn
{
    /// <summary>Real seconds in which whoever comes into a running match hears where the traffic is. Before, each place seems to be free.</summary>
    private const float trafficTime = 1;

    public static string PathOf(string vehicle) => $"Prefabs/PerLevel/Vehicles/{vehicle}/Normal/CarMultiplayer";

    public IEnumerator<Wait> Run()
    {
        if (!MultiplayerModule.IsBack)
            ForgetPoints();

        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerStartedKey, true);
        List<TrafficPointData> places;
        while ((places = MultiplayerSpawnHelper.GetSpawnPoints()).Count == 0)
            yield return Wait.Frame; // the streets are not there yet

        if (!Networking.isMasterClient && MultiplayerModule.trafficCars.Count > 0)
            yield return Wait.RealSeconds(trafficTime);

        var place = Find(places);
        yield return Wait.Frame;
        if (Networking.myPlayer is { } own && GameManager.Instance is { } level)
            Make(own, level, place);
    }

    /// <summary>Of the last match: whoever has started stands in the table of all players, and his car comes later.</summary>
    private static void ForgetPoints()
    {
        PropertyKeys.ComfortPoints.Value = 0;
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerDrivenKey, false);
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerScorePropertyKey, 0);
    }

    /// <summary>
    /// Round a place by chance, which is the same for all who drive in this room. Where all is full, the one that the scenery keeps for this
    /// player; without such, one metre above the road.
    /// </summary>
    private static (Vector3 Position, Quaternion Rotation) Find(List<TrafficPointData> places)
    {
        var chance = Networking.GetRoomProperty(MultiplayerModule.StartCornerKey) is int corner ? new Chance(corner) : Chance.Game;
        int before = Networking.players.Count(player => player.actorID < Networking.myID);
        var wanted = MultiplayerSpawnHelper.GetPlaceInRow(places[chance.Range(0, places.Count)], places, before);
        var obstacles = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic);
        var free = MultiplayerSpawnHelper.GetCollisionFreeSpawnPoint(wanted.cachedGlobalPosition, obstacles, places, null);
        if (free == null && Networking.myPlayer?.GetPlayerProperty(MultiplayerModule.PlayerSpawnIndexKey) is int number
            && MultiplayerModule.GetSpawnPoint(number) is { } kept)
            return (MultiplayerCarController.CastAtPosition(kept.Transform.Position), kept.Transform.Rotation);

        var point = free ?? wanted;
        var position = MultiplayerCarController.CastAtPosition(point.cachedGlobalPosition + Vector3.UnitY);
        return (position + (free == null ? Vector3.UnitY : Vector3.Zero), Maths.FromAngles(point.cachedGlobalRotation));
    }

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
        MultiplayerSpawnHelper.MakeRoom(car);
        level.StartWaitingForPlayer(true);
        car.Rigidbody.IsKinematic = false;
        Core.BehaviourHost.StartTask(ShiftUp());
        Core.UI.DefinedWindows.LoadingWindow.Hide();
        if (!Networking.isMasterClient)
            MultiplayerModule.SendRainSystemSyncMessage();

        MultiplayerModule.SetGameStarted();
    }

    private static IEnumerator<Wait> ShiftUp()
    {
        yield return Wait.Frame;
        PlayerInput.Instance.GearUp();
    }
}
