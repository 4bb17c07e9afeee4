using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>A message of the game.</summary>
public readonly record struct PublicMessage(int messageID, object? parameter1, object? parameter2, object? parameter3) :
    IWireContent<PublicMessage>
{
    public void Write(WireWriter writer) => MessageValues.Write(writer, messageID, parameter1, parameter2, parameter3);

    public static PublicMessage Read(ref WireReader reader)
    {
        object?[] values = new object?[3];
        int code = MessageValues.Read(ref reader, values);
        return new PublicMessage(code, values[0], values[1], values[2]);
    }
}
