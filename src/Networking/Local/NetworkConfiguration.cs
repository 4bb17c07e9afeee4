using System.Net;

namespace Velmorin.Networking.LAN;

/// <summary>Where players of a local game find each other.</summary>
public static class NetworkConfiguration
{
    /// <summary>Hosts call here over UDP, guests listen.</summary>
    public static int discoveryPort => OwnPort ?? 12332;

    /// <summary>The host's link.</summary>
    public static int connectionPort => OwnPort + 1 ?? 32112;

    /// <summary>
    /// For tests and measurements: this port and the next one are used in place of the usual ones, and nothing leaves this computer.
    /// </summary>
    public static int? OwnPort { get => ownPort.Value; set => ownPort.Value = value; }

    /// <summary>Only programs that speak alike get through.</summary>
    internal const string Key = "Kerbline local 1";

    internal static bool OnlyHere => OwnPort != null;
    internal static IPAddress OwnAddress => OnlyHere ? IPAddress.Loopback : IPAddress.Any;

    private static readonly PerRun<int?> ownPort = new();
}
