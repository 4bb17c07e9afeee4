namespace Velmorin.Networking;

/// <summary>All but <see cref="Lan"/> go through the room server.</summary>
public enum ConnectionMode
{
    Photon = 0,
    Matchmaking = 1,
    Lan = 2,
    CustomMatchmaking = 5,
}
