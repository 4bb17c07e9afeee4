using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>Somebody has left.</summary>
public readonly record struct PlayerDisconected(int playerID) : IWireContent<PlayerDisconected>
{
    public void Write(WireWriter writer) => writer.Packed(playerID);

    public static PlayerDisconected Read(ref WireReader reader) => new(reader.Packed());
}
