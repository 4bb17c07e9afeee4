using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>One text, such as the name of a computer.</summary>
public readonly record struct TextMessage(string Value) : IWireContent<TextMessage>
{
    public void Write(WireWriter writer) => writer.Text(Value);

    public static TextMessage Read(ref WireReader reader) => new(reader.Text());
}
