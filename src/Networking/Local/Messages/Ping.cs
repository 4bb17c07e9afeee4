using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>Asks for the host's clock.</summary>
/// <param name="timestamp">Milliseconds of the sender's clock.</param>
public readonly record struct Ping(float timestamp, int playerID) : IWireContent<Ping>
{
    public void Write(WireWriter writer)
    {
        writer.Float(timestamp);
        writer.Packed(playerID);
    }

    public static Ping Read(ref WireReader reader) => new(reader.Float(), reader.Packed());
}
