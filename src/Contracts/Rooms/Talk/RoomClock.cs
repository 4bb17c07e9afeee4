namespace Kerbline.Contracts.Rooms;

/// <summary>
/// The clock of the server, for everybody. A game asks some times while it connects and every few seconds later, and believes the
/// answer that was the fastest: its question lies half the way back.
/// </summary>
/// <param name="Asked">Comes back as it was sent.</param>
/// <param name="Milliseconds">Since some moment; it may run over.</param>
public readonly record struct RoomClock(int Asked, int Milliseconds) : IWireContent<RoomClock>
{
    public void Write(WireWriter writer)
    {
        writer.Int(Asked);
        writer.Int(Milliseconds);
    }

    public static RoomClock Read(ref WireReader reader) => new(reader.Int(), reader.Int());
}
