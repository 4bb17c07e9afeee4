using Velmorin.Networking.Input;
using Velmorin.Networking.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <summary>A player in a room of the server.</summary>
public sealed class Player(PhotonConnection connection, RoomMate mate) : IPlayer
{
    public const string PingKey = "ping";

    public int actorID => mate.Number;

    public float ping => mate.Properties.GetValueOrDefault(PingKey) is int milliseconds ? milliseconds : 0;

    public bool isMasterClient => connection.MasterNumber == actorID;

    IConnection IPlayer.connection => connection;

    public INetworkingInput input { get; } = new NetworkingInput();

    public IReadOnlyDictionary<string, object?> Properties => mate.Properties;

    internal RoomMate Mate => mate;

    public object? GetPlayerProperty(string propertyName) => mate.Properties.GetValueOrDefault(propertyName);

    public bool SetPlayerProperty(string propertyName, object? value) => connection.SetProperty(actorID, propertyName, value);
}
