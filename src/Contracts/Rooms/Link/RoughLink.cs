using System.Diagnostics;

namespace Kerbline.Contracts.Rooms;

/// <summary>
/// Makes any link as slow and uneven as the way through a city, for measurements and tests. What is lost comes later, like on the real
/// one; only loose messages never come. All that is sent or heard between two polls is one packet.
/// </summary>
public sealed class RoughLink : IMessageLink
{
    private readonly Queue<(double At, Action Do)> sent = new(), received = new(), looselySent = new();
    private readonly List<ILinkPeer> peers = [];
    private readonly IMessageLink link;
    private readonly LinkTrouble trouble;
    private readonly Random chance;
    private double lastSent, lastReceived;

    /// <summary>Milliseconds that the packets of this poll need, out and in, and whether they get lost at first.</summary>
    private (double Time, bool IsLost) wayOut, wayIn;

    /// <param name="link">Belongs to it from now on.</param>
    /// <param name="seed">With the same one the same packets are late.</param>
    public RoughLink(IMessageLink link, LinkTrouble trouble, int seed = 1)
    {
        (this.link, this.trouble, chance) = (link, trouble, new Random(seed));
        (wayOut, wayIn) = (NextWay(), NextWay());
        link.Connected += HandleConnected;
        link.Disconnected += HandleDisconnected;
        link.Received += (from, message, content) =>
        {
            byte[] copy = content.ToArray();
            var peer = PeerOf(from);
            received.Enqueue((Arrival(wayIn, ref lastReceived), () => Received?.Invoke(peer, message, copy)));
        };
    }

    public IReadOnlyList<ILinkPeer> Peers => peers;
    public event Action<ILinkPeer>? Connected;
    public event Action<ILinkPeer, string>? Disconnected;
    public event LinkMessageHandler? Received;

    public void Poll()
    {
        (wayOut, wayIn) = (NextWay(), (trouble.Delay + chance.NextDouble() * trouble.Jitter, false)); // losses count once, on the way out
        link.Poll();
        Do(received);
        Do(sent);
        Do(looselySent);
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

    private (double, bool) NextWay() =>
        (trouble.Delay + chance.NextDouble() * trouble.Jitter, chance.NextDouble() < trouble.Loss);

    /// <summary>Never before the one that was sent earlier.</summary>
    private static double Arrival((double Time, bool IsLost) way, ref double last)
    {
        double time = way.IsLost ? 3 * way.Time + 20 : way.Time; // until the sender notices that nobody has thanked him
        return last = Math.Max(last, Now + time);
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
            link.sent.Enqueue((Arrival(link.wayOut, ref link.lastSent), () => inner.Send(message, copy)));
        }

        public void SendLoosely(ushort message, ReadOnlySpan<byte> content)
        {
            if (link.wayOut.IsLost)
                return;

            byte[] copy = content.ToArray();
            link.looselySent.Enqueue((Now + link.wayOut.Time, () => inner.SendLoosely(message, copy)));
        }

        public void Close() => inner.Close();
    }
}
