using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Velmorin.Networking.LAN;

/// <summary>Hears where hosts are.</summary>
internal sealed class HostListener : IDisposable
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
    private readonly byte[] text = new byte[64];

    private HostListener() => socket.Bind(new IPEndPoint(NetworkConfiguration.OwnAddress, NetworkConfiguration.discoveryPort));

    /// <exception cref="SocketException">With AddressAlreadyInUse a host runs on this computer.</exception>
    public static HostListener Open() => new();

    /// <summary>Null when nobody has called. What is no call is passed over.</summary>
    public string? Hear() => Hear(socket, text);

    /// <param name="text">Holds what comes.</param>
    internal static string? Hear(Socket socket, byte[] text)
    {
        while (socket.Poll(0, SelectMode.SelectRead))
        {
            EndPoint sender = new IPEndPoint(IPAddress.Any, 0);
            int length;
            try
            {
                length = socket.ReceiveFrom(text, ref sender);
            }
            catch (SocketException)
            {
                continue; // longer than any address
            }

            if (IsCall(Encoding.ASCII.GetString(text, 0, length), ((IPEndPoint)sender).Address))
                return ((IPEndPoint)sender).Address.ToString();
        }

        return null;
    }

    public void Dispose() => socket.Dispose();

    /// <summary>Only the host himself may say where he is, and only from nearby: else anybody could send players anywhere.</summary>
    internal static bool IsCall(string text, IPAddress sender) =>
        text == sender.ToString() && sender.GetAddressBytes() is [127, ..] or [10, ..] or [192, 168, ..] or [169, 254, ..] or [172, >= 16 and < 32, ..];
}
