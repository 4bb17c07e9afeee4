namespace Kerbline.Contracts.Rooms;

/// <summary>A link inside one process, for tests: a host and as many guests as are asked for. Nothing happens by itself.</summary>
public sealed class MemoryLink : IMessageLink
{
    private readonly Queue<Action> waiting = new();
    private readonly List<ILinkPeer> peers = [];
    private int guests;

    public IReadOnlyList<ILinkPeer> Peers => peers;

    public event Action<ILinkPeer>? Connected;

    public event Action<ILinkPeer, string>? Disconnected;

    public event LinkMessageHandler? Received;

    /// <summary>The guest's end. Both sides hear of it at their next <see cref="Poll"/>.</summary>
    /// <param name="address">Where he seems to come from.</param>
    public MemoryLink Join(string address = "127.0.0.1")
    {
        var guest = new MemoryLink();
        var (here, there) = (new Peer(this, ++guests, address), new Peer(guest, guests, "127.0.0.1"));
        (here.Twin, there.Twin) = (there, here);
        Greet(here);
        guest.Greet(there);
        return guest;
    }

    public void Poll()
    {
        for (int count = waiting.Count; count > 0; count--)
            waiting.Dequeue()();
    }

    public void Flush() { }

    public void Dispose()
    {
        foreach (var peer in peers.ToArray())
            peer.Close();
    }

    private void Greet(Peer peer) => waiting.Enqueue(() =>
    {
        peers.Add(peer);
        Connected?.Invoke(peer);
    });

    private void Part(Peer peer, string cause) => waiting.Enqueue(() =>
    {
        if (peers.Remove(peer))
            Disconnected?.Invoke(peer, cause);
    });

    /// <summary>The other end as its owner sees it.</summary>
    private sealed class Peer(MemoryLink owner, int id, string address) : ILinkPeer
    {
        public Peer Twin { get; set; } = null!; // set where both are made

        public int Id => id;

        public string Address => address;

        public int RoundTrip => 0;

        public object? Owner { get; set; }

        public void Send(ushort message, ReadOnlySpan<byte> content)
        {
            byte[] copy = content.ToArray();
            var (end, sender) = (Twin.End, Twin);
            end.waiting.Enqueue(() => end.Received?.Invoke(sender, message, copy));
        }

        public void SendLoosely(ushort message, ReadOnlySpan<byte> content) => Send(message, content);

        public void Close()
        {
            owner.Part(this, "DisconnectPeerCalled");
            Twin.End.Part(Twin, "RemoteConnectionClose");
        }

        private MemoryLink End => owner;
    }
}
