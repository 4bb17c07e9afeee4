namespace Velmorin.Networking.LAN;

/// <summary>Ports of local games.</summary>
public static class NetworkConfiguration
{
    /// <summary>Hosts call here over UDP, guests listen.</summary>
    public const int discoveryPort = 12332;

    /// <summary>The host's link.</summary>
    public const int connectionPort = 32112;
}
