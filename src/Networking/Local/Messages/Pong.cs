using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>The host's clock, in whole milliseconds.</summary>
/// <param name="timestamp">As it was sent.</param>
public readonly record struct Pong(int playerID, float timestamp, float serverTime) : IWireContent<Pong>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(playerID);
        writer.Float(timestamp);
        writer.Float(serverTime);
    }

    public static Pong Read(ref WireReader reader) => new(reader.Packed(), reader.Float(), reader.Float());
}
