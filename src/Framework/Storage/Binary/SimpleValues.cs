using System.Text;

namespace DataManagement.Binary;

/// <summary>Values that are written as they are, without members. Little-endian, text as UTF-8.</summary>
internal static class SimpleValues
{
    public static bool Includes(Type type) =>
        type.IsPrimitive && type != typeof(nint) && type != typeof(nuint) || type.IsEnum || type == typeof(string)
        || type == typeof(decimal) || type == typeof(DateTime) || type == typeof(TimeSpan) || type == typeof(Guid)
        || type == typeof(byte[]) || typeof(Type).IsAssignableFrom(type);

    public static void Write(BinaryWriter writer, object value)
    {
        switch (value)
        {
            case string text: writer.Write(text); break;
            case bool flag: writer.Write(flag); break;
            case byte number: writer.Write(number); break;
            case sbyte number: writer.Write(number); break;
            case char character: writer.Write(character); break;
            case short number: writer.Write(number); break;
            case ushort number: writer.Write(number); break;
            case int number: writer.Write(number); break;
            case uint number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case ulong number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case decimal number: writer.Write(number); break;
            case DateTime moment: writer.Write(moment.Ticks); break;
            case TimeSpan span: writer.Write(span.Ticks); break;
            case Guid id: writer.Write(id.ToByteArray()); break;
            case Enum member: writer.Write(NumberOf(member)); break;
            case Type type: writer.Write(type.AssemblyQualifiedName!); break;
            case byte[] bytes:
                CompactNumber.Write(writer, bytes.Length);
                writer.Write(bytes);
                break;
            default: throw new StoredDataException($"{value.GetType()} is no simple value.");
        }
    }

    public static object Read(ByteSource source, Type type)
    {
        if (type == typeof(string)) return source.Text();
        if (type == typeof(bool)) return source.Flag();
        if (type == typeof(byte)) return source.Byte();
        if (type == typeof(sbyte)) return (sbyte)source.Byte();
        if (type == typeof(char)) return source.Character();
        if (type == typeof(short)) return BitConverter.ToInt16(source.Take(2));
        if (type == typeof(ushort)) return BitConverter.ToUInt16(source.Take(2));
        if (type == typeof(int)) return BitConverter.ToInt32(source.Take(4));
        if (type == typeof(uint)) return BitConverter.ToUInt32(source.Take(4));
        if (type == typeof(long)) return BitConverter.ToInt64(source.Take(8));
        if (type == typeof(ulong)) return BitConverter.ToUInt64(source.Take(8));
        if (type == typeof(float)) return BitConverter.ToSingle(source.Take(4));
        if (type == typeof(double)) return BitConverter.ToDouble(source.Take(8));
        if (type == typeof(decimal)) return ReadDecimal(source);
        if (type == typeof(DateTime)) return new DateTime(BitConverter.ToInt64(source.Take(8)));
        if (type == typeof(TimeSpan)) return new TimeSpan(BitConverter.ToInt64(source.Take(8)));
        if (type == typeof(Guid)) return new Guid(source.Take(16));
        if (type == typeof(byte[])) return source.Take(source.Count(itemSize: 1)).ToArray();
        if (type.IsEnum) return Enum.ToObject(type, BitConverter.ToInt32(source.Take(4)));
        if (type == typeof(Type)) return StoredTypes.Find(source.Text()) ?? throw new StoredDataException("A class is unknown.");
        throw new StoredDataException($"{type} is no simple value.");
    }

    private static decimal ReadDecimal(ByteSource source) =>
        new([.. Enumerable.Range(0, 4).Select(_ => BitConverter.ToInt32(source.Take(4)))]);

    /// <summary>The format has 32 bits for an enumeration.</summary>
    private static int NumberOf(Enum member)
    {
        object number = Convert.ChangeType(member, Enum.GetUnderlyingType(member.GetType()));
        return number is uint bits ? unchecked((int)bits) : Convert.ToInt32(number);
    }
}
