using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>A player's controls.</summary>
public readonly record struct InputData(int playerID, float executeTimestamp, int compressedInput) : IWireContent<InputData>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(playerID);
        writer.Float(executeTimestamp);
        writer.Packed(compressedInput);
    }

    public static InputData Read(ref WireReader reader) => new(reader.Packed(), reader.Float(), reader.Packed());
}
