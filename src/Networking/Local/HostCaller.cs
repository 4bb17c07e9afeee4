using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Velmorin.Networking.LAN;

/// <summary>
/// Says once a second in each network of this computer where its host is: the own address there, as text. On a thread of its own, since
/// looking through networks takes a while.
/// </summary>
internal sealed class HostCaller : IDisposable
{
    private static readonly TimeSpan interval = TimeSpan.FromSeconds(1);

    /// <summary>Real seconds; some calls get lost on their way.</summary>
    private const double silence = 5;

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { EnableBroadcast = true };
    private readonly System.Threading.Timer timer;
    private readonly bool onlyHere = NetworkConfiguration.OnlyHere;
    private readonly int port = NetworkConfiguration.discoveryPort;
    private readonly byte[] text = new byte[64];
    private readonly double begin = Clock.RealNow;

    /// <summary>By address, when the last one came.</summary>
    private readonly Dictionary<string, double> refuserCalls = [];

    /// <summary>Where this host calls from, and so hears himself.</summary>
    private volatile string[] own = [];

    public HostCaller()
    {
        // Whoever finds the port taken knows that the host runs on this very computer. When a guest waits there, he hears the call.
        try
        {
            socket.Bind(new IPEndPoint(NetworkConfiguration.OwnAddress, NetworkConfiguration.discoveryPort));
        }
        catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            socket.Bind(new IPEndPoint(NetworkConfiguration.OwnAddress, 0));
        }

        timer = new System.Threading.Timer(_ => Call(), null, TimeSpan.Zero, interval);
    }

    /// <summary>There is no place: whoever heard him would knock in vain, and miss a host who has one.</summary>
    public bool IsSilent { private get; set; }

    /// <summary>Another host has called since the last look.</summary>
    /// <param name="refusers">Addresses. They count after a while without a call: full hosts are silent, and have a place when they call again.</param>
    public bool HearsAnother(IReadOnlySet<string> refusers)
    {
        while (HostListener.Hear(socket, text) is { } address)
        {
            if (own.Contains(address))
                continue;

            if (!refusers.Contains(address))
                return true;

            double last = refuserCalls.GetValueOrDefault(address, begin);
            refuserCalls[address] = Clock.RealNow;
            if (Clock.RealNow - last > silence)
                return true;
        }

        return false;
    }

    public void Dispose()
    {
        timer.Dispose();
        socket.Dispose();
    }

    private void Call()
    {
        try
        {
            (IPAddress Own, IPAddress All)[] networks = onlyHere ? [(IPAddress.Loopback, IPAddress.Loopback)] : [.. Networks()];
            own = [.. networks.Select(network => network.Own.ToString())];
            for (int i = 0; i < own.Length && !IsSilent; i++)
                socket.SendTo(Encoding.ASCII.GetBytes(own[i]), new IPEndPoint(networks[i].All, port));
        }
        catch (Exception error) when (error is SocketException or NetworkInformationException)
        {
            Journal.Warning($"NETWORK: The host cannot be heard now: {error.Message}");
        }
        catch (ObjectDisposedException)
        {
            // It has just been ended.
        }
    }

    /// <summary>The own address in each, and the one that reaches everybody there.</summary>
    private static IEnumerable<(IPAddress Own, IPAddress All)> Networks() =>
        from card in NetworkInterface.GetAllNetworkInterfaces()
        where card.OperationalStatus == OperationalStatus.Up
        from place in card.GetIPProperties().UnicastAddresses
        where place.Address.AddressFamily == AddressFamily.InterNetwork
        select (place.Address, IPAddress.IsLoopback(place.Address) ? place.Address : Everybody(place));

    private static IPAddress Everybody(UnicastIPAddressInformation place)
    {
        byte[] address = place.Address.GetAddressBytes(), mask = place.IPv4Mask.GetAddressBytes();
        return new IPAddress([.. address.Zip(mask, (part, fixedBits) => (byte)(part | ~fixedBits))]);
    }
}
