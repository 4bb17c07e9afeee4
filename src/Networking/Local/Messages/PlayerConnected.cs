using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>Somebody has come.</summary>
public readonly record struct PlayerConnected(int playerID) : IWireContent<PlayerConnected>
{
    public void Write(WireWriter writer) => writer.Packed(playerID);

    public static PlayerConnected Read(ref WireReader reader) => new(reader.Packed());
}
