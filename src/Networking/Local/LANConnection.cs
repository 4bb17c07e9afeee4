using Velmorin.Networking.Messages;

namespace Velmorin.Networking.LAN;

/// <summary>
/// Players of one house: one of them is the host, number 0 and master; the others talk to him, and he passes on. Nobody can join a
/// running game, and when the host leaves, the game is over.
/// </summary>
public sealed class LANConnection : Connection
{
    public override int myID => -1;

    public override IPlayer[] players => [];

    public override int SceneOwner => Networking.sceneObjectPlayerID;

    public override float StateInterval => 0.05f;

    public void ConnectAsServer() => throw new NotImplementedException();

    /// <summary>To the first host that is heard.</summary>
    public void ConnectAsClient() => throw new NotImplementedException();

    public override void Connect() => throw new NotSupportedException("Say as what: server or client.");

    public override int GetServerTime() => throw new NotImplementedException();

    public override bool IsMasterClient() => throw new NotImplementedException();

    public override void StartGame() => throw new NotImplementedException();

    public override void Disconect() => End("Manual disconect");

    public override void SyncObjects() => Journal.Info("Not implemented yet");

    public override void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4) =>
        throw new NotImplementedException();

    public override void AddInput(NetworkInputData input) => throw new NotImplementedException();

    public override object? GetRoomProperty(string propertyName) => throw new NotImplementedException();

    /// <summary>Only the host may.</summary>
    public override bool SetRoomProperty(string propertyName, object? value) => throw new NotImplementedException();

    public override void SendInternalMessage(InternalMessage message) => throw new NotImplementedException();

    public override void SendState(NetworkingView view) => throw new NotImplementedException();

    protected override void SendCreated(string resourcePath, Vector3 position, Quaternion rotation, int viewID) =>
        throw new NotImplementedException();
}
