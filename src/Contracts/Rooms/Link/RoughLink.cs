using System.Diagnostics;

namespace Kerbline.Contracts.Rooms;

/// <summary>
/// Makes any link as slow and uneven as the way through a city, for measurements and tests. Still everything arrives, in order: what is
/// lost comes later, like on the real one.
/// </summary>
public sealed class RoughLink : IMessageLink
{
    private readonly Queue<(double At, Action Do)> sent = new(), received = new();
    private readonly List<ILinkPeer> peers = [];
    private readonly IMessageLink link;
    private readonly LinkTrouble trouble;
    private readonly Random chance;
    private double lastSent, lastReceived;

    /// <param name="link">Belongs to it from now on.</param>
    /// <param name="seed">With the same one the same messages are late.</param>
    public RoughLink(IMessageLink link, LinkTrouble trouble, int seed = 1)
    {
        (this.link, this.trouble, chance) = (link, trouble, new Random(seed));
        link.Connected += HandleConnected;
        link.Disconnected += HandleDisconnected;
        link.Received += (from, message, content) =>
        {
            byte[] copy = content.ToArray();
            var peer = PeerOf(from);
            received.Enqueue((Arrival(ref lastReceived), () => Received?.Invoke(peer, message, copy)));
        };
    }

    public IReadOnlyList<ILinkPeer> Peers => peers;
    public event Action<ILinkPeer>? Connected;
    public event Action<ILinkPeer, string>? Disconnected;
    public event LinkMessageHandler? Received;

    public void Poll()
    {
        link.Poll();
        Do(received);
        Do(sent);
    }

    /// <summary>Only what is not kept back.</summary>
    public void Flush() => link.Flush();

    public void Dispose()
    {
        received.Clear();
        link.Dispose();
    }

    private static double Now => Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    private static void Do(Queue<(double At, Action Do)> waiting)
    {
        while (waiting.TryPeek(out var next) && next.At <= Now)
            waiting.Dequeue().Do();
    }

    /// <summary>Never before the one that was sent earlier.</summary>
    private double Arrival(ref double last)
    {
        double way = trouble.Delay + chance.NextDouble() * trouble.Jitter;
        if (chance.NextDouble() < trouble.Loss)
            way += 2 * way + 20; // until the sender notices that nobody has thanked him

        return last = Math.Max(last, Now + way);
    }

    private void HandleConnected(ILinkPeer inner)
    {
        var peer = PeerOf(inner);
        peers.Add(peer);
        Connected?.Invoke(peer);
    }

    private void HandleDisconnected(ILinkPeer inner, string cause)
    {
        var peer = PeerOf(inner);
        peers.Remove(peer);
        Disconnected?.Invoke(peer, cause);
    }

    private Peer PeerOf(ILinkPeer inner) => (Peer)(inner.Owner ??= new Peer(this, inner));

    private sealed class Peer(RoughLink link, ILinkPeer inner) : ILinkPeer
    {
        public int Id => inner.Id;
        public string Address => inner.Address;
        public int RoundTrip => inner.RoundTrip + 2 * link.trouble.Delay + link.trouble.Jitter;
        public object? Owner { get; set; }

        public void Send(ushort message, ReadOnlySpan<byte> content)
        {
            byte[] copy = content.ToArray();
            link.sent.Enqueue((link.Arrival(ref link.lastSent), () => inner.Send(message, copy)));
        }

        public void Close() => inner.Close();
    }
}
