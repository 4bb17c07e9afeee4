using Velmorin.Networking;
using VirovovIror.Vehicles;

namespace VirovovIror.Multiplayer;

/// <content>What the module hands to the car that a message is about.</content>
public partial class MultiplayerCarController
{
    /// <summary>To the nearest free place on a lane, and all others hear of it. Only for its owner.</summary>
    public void RespawnCar()
    {
        if (!view.isControlledByMe || Object.Get<Vehicle>() is not { } vehicle)
            return;

        var obstacles = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic);
        var free = MultiplayerSpawnHelper.GetCollisionFreeSpawnPoint(
            Transform.Position, obstacles, MultiplayerSpawnHelper.GetSpawnPoints(), vehicle.Rigidbody);
        var position = CastAtPosition(free?.cachedGlobalPosition ?? Transform.Position) + carPivot;
        var rotation = Maths.FromAngles(free?.cachedGlobalRotation ?? new Vector3(0, Transform.Angles.Y, 0));
        vehicle.JumpTo(position, rotation);
        Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.RespawnMessage, view.viewID, position, rotation);
    }

    internal void OnRespawnReceived(Vector3 position, Quaternion rotation) => myRigidbody.Alive()?.Teleport(position, rotation);

    /// <summary>Its driver's program is in the background.</summary>
    internal void OnPlayerPausedReceived(bool paused) { }

    /// <summary>Its driver looks at his pause screen; also told to himself.</summary>
    internal void OnCarPaused(bool paused) { }

    internal void OnPlayCarHorn() { }

    /// <param name="senderId">View of the car that gave the blow.</param>
    internal void OnNetworkCollision(Vector3 force, Vector3 position, int senderId) { }
}
