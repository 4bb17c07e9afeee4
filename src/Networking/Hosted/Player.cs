using Velmorin.Networking.Input;
using Velmorin.Networking.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <summary>A player in a room of the server.</summary>
public sealed class Player(PhotonConnection connection, RoomMate mate) : IPlayer
{
    public const string PingKey = "ping";

    /// <summary>Real seconds between two lists of all objects for him: they are long.</summary>
    private const double listPause = 1;

    private double lastList = double.MinValue;

    public int actorID => mate.Number;

    public float ping => mate.Properties.GetValueOrDefault(PingKey) is int milliseconds ? milliseconds : 0;

    public bool isMasterClient => connection.MasterNumber == actorID;

    IConnection IPlayer.connection => connection;

    public INetworkingInput input { get; } = new NetworkingInput();

    public IReadOnlyDictionary<string, object?> Properties => mate.Properties;

    internal RoomMate Mate => mate;

    /// <summary>True once in a while.</summary>
    internal bool TakeList()
    {
        if (Clock.RealNow - lastList < listPause)
            return false;

        lastList = Clock.RealNow;
        return true;
    }

    public object? GetPlayerProperty(string propertyName) => mate.Properties.GetValueOrDefault(propertyName);

    public bool SetPlayerProperty(string propertyName, object? value) => connection.SetProperty(actorID, propertyName, value);
}
