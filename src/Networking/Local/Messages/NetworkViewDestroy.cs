using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>An object has gone.</summary>
public readonly record struct NetworkViewDestroy(int networkViewID) : IWireContent<NetworkViewDestroy>
{
    public void Write(WireWriter writer) => writer.Packed(networkViewID);

    public static NetworkViewDestroy Read(ref WireReader reader) => new(reader.Packed());
}
