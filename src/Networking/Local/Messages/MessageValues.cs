using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>A code with some values: flags say which are there, bit 0 for the first.</summary>
internal static class MessageValues
{
    /// <summary>Objects to make travel otherwise here.</summary>
    public static bool CanWrite(params ReadOnlySpan<object?> values)
    {
        foreach (object? value in values)
        {
            if (!WireWriter.CanWrite(value) || value is byte[])
                return false;
        }

        return true;
    }

    public static void Write(WireWriter writer, int code, params ReadOnlySpan<object?> values)
    {
        int flags = 0;
        for (int i = 0; i < values.Length; i++)
            flags |= values[i] == null ? 0 : 1 << i;

        writer.Byte((byte)flags);
        writer.Value(code);
        foreach (object? value in values)
        {
            if (value != null)
                writer.Value(value);
        }
    }

    public static int Read(ref WireReader reader, Span<object?> values)
    {
        int flags = reader.Byte();
        if (reader.Value() is not int code || flags >> values.Length != 0)
            return reader.Break<int>();

        for (int i = 0; i < values.Length; i++)
            values[i] = (flags & 1 << i) != 0 ? reader.Value() : null;

        return code;
    }
}
