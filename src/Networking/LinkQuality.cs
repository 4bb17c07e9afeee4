using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking;

/// <summary>All ways of this game to others begin here. Measurements and tests make them worse than they are.</summary>
public static class LinkQuality
{
    /// <summary>For all connections from now on; null: as good as the network.</summary>
    public static LinkTrouble? Trouble { get => trouble.Value; set => trouble.Value = value; }

    /// <summary>By which all clocks of matches run. Measurements make hours pass in minutes.</summary>
    public static TimeProvider Time { get => time.Value; set => time.Value = value; }

    /// <summary>Ends the newest connection as if somebody had pulled the cable.</summary>
    public static void Cut()
    {
        foreach (var peer in newest.Value?.Peers.ToArray() ?? [])
            peer.Close();
    }

    /// <summary>Stands for the network in tests, where all happens in one process.</summary>
    internal static MemoryLink? Inside { get => inside.Value; set => inside.Value = value; }

    internal static IMessageLink? Listen(int port, string key, bool everywhere) =>
        Inside ?? (UdpLink.Listen(port, key, everywhere) is { } link ? Worsen(link) : null);

    internal static IMessageLink Connect(string address, int port, string key) =>
        Inside?.Join() ?? Worsen(UdpLink.Connect(address, port, key));

    private static IMessageLink Worsen(IMessageLink link) => newest.Value = Trouble is { } wrong ? new RoughLink(link, wrong) : link;

    private static readonly PerRun<IMessageLink?> newest = new();
    private static readonly PerRun<LinkTrouble?> trouble = new();
    private static readonly PerRun<MemoryLink?> inside = new();
    private static readonly PerRun<TimeProvider> time = new(() => TimeProvider.System);
}
