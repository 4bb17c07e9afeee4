namespace DataManagement.Binary;

/// <summary>A number with its own size in front: 0, 1, 2 or 4 bytes.</summary>
internal static class CompactNumber
{
    public static void Write(BinaryWriter writer, int number)
    {
        switch (number)
        {
            case 0:
                writer.Write((byte)0);
                break;
            case > 0 and <= byte.MaxValue:
                writer.Write((byte)1);
                writer.Write((byte)number);
                break;
            case >= short.MinValue and <= short.MaxValue:
                writer.Write((byte)2);
                writer.Write((short)number);
                break;
            default:
                writer.Write((byte)4);
                writer.Write(number);
                break;
        }
    }

    public static int Read(ByteSource source) => source.Byte() switch
    {
        0 => 0,
        1 => source.Byte(),
        2 => BitConverter.ToInt16(source.Take(2)),
        4 => BitConverter.ToInt32(source.Take(4)),
        var size => throw new StoredDataException($"{size} is no size of a number."),
    };
}
