namespace Velmorin.Networking;

public enum ConnectionStatus
{
    NotConnected = 0,

    /// <summary>The server answers; a room is being looked for.</summary>
    InLobby = 1,
    InRoom = 2,
    InGame = 3,
}
