using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking;

/// <summary>For measurements and tests: makes the ways of this game to others worse than they are.</summary>
public static class LinkQuality
{
    /// <summary>For all connections from now on; null: as good as the network.</summary>
    public static LinkTrouble? Trouble { get => trouble.Value; set => trouble.Value = value; }

    /// <summary>Ends the newest connection as if somebody had pulled the cable.</summary>
    public static void Cut()
    {
        foreach (var peer in newest.Value?.Peers.ToArray() ?? [])
            peer.Close();
    }

    internal static IMessageLink Worsen(IMessageLink link) => newest.Value = Trouble is { } wrong ? new RoughLink(link, wrong) : link;

    private static readonly PerRun<IMessageLink?> newest = new();

    private static readonly PerRun<LinkTrouble?> trouble = new();
}
