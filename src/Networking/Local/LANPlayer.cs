using Velmorin.Networking.Input;

namespace Velmorin.Networking.LAN;

/// <summary>A player of a local game; the host is number 0.</summary>
public sealed class LANPlayer(LANConnection connection, int id) : IPlayer
{
    public const string PingKey = "ping";

    /// <summary>Share of a new measurement.</summary>
    private const float share = 0.125f;

    private readonly Dictionary<string, object?> properties = [];

    public int actorID => id;

    /// <summary>Averaged.</summary>
    public float ping { get; private set; } = 100;

    public bool isMasterClient => id == Server.serverPlayerId;
    IConnection IPlayer.connection => connection;
    public INetworkingInput input { get; } = new NetworkingInput();
    public IReadOnlyDictionary<string, object?> Properties => properties;

    public object? GetPlayerProperty(string propertyName) => properties.GetValueOrDefault(propertyName);

    public bool SetPlayerProperty(string propertyName, object? value) => connection.SetProperty(this, propertyName, value);

    /// <summary>As somebody else has set it.</summary>
    internal void Take(string name, object value)
    {
        if (name == PingKey && value is float milliseconds)
            ping = milliseconds;

        properties[name] = value;
    }

    /// <summary>All others hear of it.</summary>
    internal void SetMyAverageRTT(int milliseconds) => SetPlayerProperty(PingKey, ping + (milliseconds - ping) * share);
}
