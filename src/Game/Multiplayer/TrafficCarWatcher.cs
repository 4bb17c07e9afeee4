namespace VirovovIror.Multiplayer;

/// <summary>A car of the traffic that all players share: the master's traffic drives it, the others see it.</summary>
public class TrafficCarWatcher : NetworkingViewController
{
    /// <summary>A player has hit it. Only for the master.</summary>
    internal void OnNetworkCollision(Vector3 force, Vector3 position) => myRigidbody.Alive()?.AddImpulseAt(force, position);

    protected override void Created() => MultiplayerModule.RegisterTrafficCar(this);

    protected override void Destroyed() => MultiplayerModule.UnregisterTrafficCar(this);
}
