namespace Velmorin.Networking;

public enum StartGameMode
{
    Normal = 0,

    /// <summary>The game runs already: <see cref="Networking.SyncObjects"/> brings what was made before.</summary>
    ConnectingAfterStart = 1,
    Reconnecting = 2,
}
