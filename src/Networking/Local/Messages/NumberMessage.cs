using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>One number, such as a player's id or his score.</summary>
public readonly record struct NumberMessage(int Value) : IWireContent<NumberMessage>
{
    public void Write(WireWriter writer) => writer.Packed(Value);

    public static NumberMessage Read(ref WireReader reader) => new(reader.Packed());
}
