using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking;

/// <summary>For measurements and tests: makes the ways of this game to others worse than they are.</summary>
public static class LinkQuality
{
    /// <summary>For all connections from now on; null: as good as the network.</summary>
    public static LinkTrouble? Trouble { get => trouble.Value; set => trouble.Value = value; }

    internal static IMessageLink Worsen(IMessageLink link) => Trouble is { } wrong ? new RoughLink(link, wrong) : link;

    private static readonly PerRun<LinkTrouble?> trouble = new();
}
