namespace Velmorin.Networking.LAN;

public enum ClientStatus
{
    ConnectionLost = 1,
    Connecting = 2,
    Ready = 3,
}
