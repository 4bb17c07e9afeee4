namespace Kerbline.Contracts.Rooms;

/// <summary>Values that are new or different. Null as a value takes a property away.</summary>
/// <param name="From">Who has set them. The server writes it, whatever the game has sent.</param>
/// <param name="Owner">A player; 0: the room.</param>
public readonly record struct RoomProperties(int From, int Owner, IReadOnlyDictionary<string, object?> Values) : IWireContent<RoomProperties>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(From);
        writer.Packed(Owner);
        Write(writer, Values);
    }

    public static RoomProperties Read(ref WireReader reader) => new(reader.Packed(), reader.Packed(), ReadAll(ref reader));

    internal static void Write(WireWriter writer, IReadOnlyDictionary<string, object?> values)
    {
        writer.Byte((byte)values.Count);
        foreach (var (name, value) in values)
        {
            writer.Text(name);
            writer.Value(value);
        }
    }

    internal static Dictionary<string, object?> ReadAll(ref WireReader reader)
    {
        int count = reader.Byte();
        if (count > WireLimits.Properties)
            reader.Break<int>();

        var values = new Dictionary<string, object?>();
        for (; count > 0 && !reader.IsBroken; count--)
            values[reader.Text()] = reader.Value();

        return values;
    }
}
