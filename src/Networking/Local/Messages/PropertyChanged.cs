using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>A new value, of the room or of a player.</summary>
/// <param name="playerID">-1 for the room.</param>
public readonly record struct PropertyChanged(
    bool playerProperty, int playerID, string propertyName, object? propertyValue) : IWireContent<PropertyChanged>
{
    public void Write(WireWriter writer)
    {
        writer.Bool(playerProperty);
        writer.Int(playerID);
        writer.Text(propertyName);
        writer.Value(propertyValue);
    }

    public static PropertyChanged Read(ref WireReader reader) => new(reader.Bool(), reader.Int(), reader.Text(), reader.Value());
}
