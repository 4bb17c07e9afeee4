using System.Text;

namespace DataManagement.Binary;

/// <summary>Stored bytes from front to back. What does not fit into them fails before any memory is taken for it.</summary>
internal sealed class ByteSource(byte[] bytes)
{
    private static readonly UTF8Encoding strictText = new(false, throwOnInvalidBytes: true);

    private int position;

    public int Left => bytes.Length - position;

    public ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > Left)
            throw new StoredDataException($"The data ends early, at byte {position} of {bytes.Length}.");

        position += count;
        return bytes.AsSpan(position - count, count);
    }

    public byte Byte() => Take(1)[0];

    public bool Flag() => Byte() switch
    {
        0 => false,
        1 => true,
        _ => throw new StoredDataException($"A yes or no is neither, at byte {position - 1}."),
    };

    /// <summary>How many things follow, each of them at least so many bytes long.</summary>
    public int Count(int itemSize)
    {
        int count = CompactNumber.Read(this);
        return count >= 0 && count <= Left / itemSize
            ? count
            : throw new StoredDataException($"{count} things cannot follow, at byte {position} of {bytes.Length}.");
    }

    /// <summary>Length first, 7 bits a byte.</summary>
    public string Text()
    {
        int length = 0;
        for (int shift = 0; ; shift += 7)
        {
            byte part = shift <= 28 ? Byte() : throw new StoredDataException($"A text has no length, at byte {position}.");
            length |= (part & 127) << shift;
            if (part < 128)
                return strictText.GetString(Take(length));
        }
    }

    /// <summary>One byte 0 stands for an empty text.</summary>
    public string OptionalText() => Flag() ? Text() : "";

    public char Character()
    {
        byte first = Byte();
        int more = first switch { < 128 => 0, < 224 => 1, _ => 2 };
        Span<byte> all = [first, .. Take(more)];
        return strictText.GetString(all) is [var character]
            ? character
            : throw new StoredDataException("A character is unreadable.");
    }
}
