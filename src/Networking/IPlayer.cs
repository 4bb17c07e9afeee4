namespace Velmorin.Networking;

/// <summary>Somebody in the room, this program's own player included. The same object as long as he is there.</summary>
public interface IPlayer
{
    int actorID { get; }

    /// <summary>Milliseconds; 0 until he has told it.</summary>
    float ping { get; }

    bool isMasterClient { get; }

    IConnection connection { get; }

    INetworkingInput input { get; }

    /// <summary>All that he shares with the others, by name.</summary>
    IReadOnlyDictionary<string, object?> Properties { get; }

    /// <summary>Null until somebody has set it.</summary>
    object? GetPlayerProperty(string propertyName);

    /// <summary>Can be read back at once, for everybody's player. All others hear of it.</summary>
    bool SetPlayerProperty(string propertyName, object? value);
}
