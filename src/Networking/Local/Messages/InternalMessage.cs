using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>What views tell each other; the game never sees it.</summary>
public readonly record struct InternalMessage(
    int messageID, object? parameter1, object? parameter2, object? parameter3, object? parameter4) : IWireContent<InternalMessage>
{
    public void Write(WireWriter writer) => MessageValues.Write(writer, messageID, parameter1, parameter2, parameter3, parameter4);

    public static InternalMessage Read(ref WireReader reader)
    {
        object?[] values = new object?[4];
        int code = MessageValues.Read(ref reader, values);
        return new InternalMessage(code, values[0], values[1], values[2], values[3]);
    }
}
