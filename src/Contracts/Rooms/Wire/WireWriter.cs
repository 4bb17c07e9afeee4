using System.Buffers.Binary;
using System.Text;

namespace Kerbline.Contracts.Rooms;

/// <summary>
/// Writes messages, least significant byte first. One for all messages of a sender: <see cref="Clear"/> it before each, and nothing
/// is allocated.
/// </summary>
public sealed class WireWriter
{
    private byte[] buffer = new byte[512];

    public int Length { get; private set; }

    /// <summary>Valid until the next call.</summary>
    public ReadOnlySpan<byte> Content => buffer.AsSpan(0, Length);

    public WireWriter Clear()
    {
        Length = 0;
        return this;
    }

    public void Byte(byte value) => Take(1)[0] = value;

    public void Bool(bool value) => Byte(value ? (byte)1 : (byte)0);

    public void Short(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    /// <summary>Always four bytes.</summary>
    public void Int(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    /// <summary>Small numbers take one byte, -1 takes five.</summary>
    public void Packed(int value)
    {
        uint rest = (uint)value;
        for (; rest >= 0x80; rest >>= 7)
            Byte((byte)(rest | 0x80));

        Byte((byte)rest);
    }

    public void Float(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    /// <summary>Longer ones are cut at <see cref="WireLimits.Text"/>.</summary>
    public void Text(string value)
    {
        var shown = value.AsSpan(0, Math.Min(value.Length, WireLimits.Text));
        int size = Encoding.UTF8.GetByteCount(shown);
        Short((ushort)size);
        Encoding.UTF8.GetBytes(shown, Take(size));
    }

    public void Vector(Vector3 value)
    {
        Float(value.X);
        Float(value.Y);
        Float(value.Z);
    }

    public void Flat(Vector2 value)
    {
        Float(value.X);
        Float(value.Y);
    }

    public void Turn(Quaternion value)
    {
        Float(value.X);
        Float(value.Y);
        Float(value.Z);
        Float(value.W);
    }

    /// <summary>Length and content.</summary>
    public void Bytes(ReadOnlySpan<byte> value)
    {
        Short(checked((ushort)value.Length));
        value.CopyTo(Take(value.Length));
    }

    /// <summary>Content that was written before, as it is.</summary>
    public void Raw(ReadOnlySpan<byte> value) => value.CopyTo(Take(value.Length));

    /// <summary>Its tag, then the value.</summary>
    /// <exception cref="ArgumentException">Ask <see cref="CanWrite"/> first: this kind cannot travel.</exception>
    public void Value(object? value)
    {
        switch (value)
        {
            case string text: Tag(WireTag.Text); Text(text); break;
            case int number: Tag(WireTag.Int); Int(number); break;
            case Vector3 vector: Tag(WireTag.Vector3); Vector(vector); break;
            case bool flag: Tag(WireTag.Bool); Bool(flag); break;
            case Quaternion turn: Tag(WireTag.Quaternion); Turn(turn); break;
            case Vector2 flat: Tag(WireTag.Vector2); Flat(flat); break;
            case float number: Tag(WireTag.Float); Float(number); break;
            case char letter: Tag(WireTag.Char); Byte((byte)letter); break;
            case null: Tag(WireTag.Nothing); break;
            case byte[] bytes: Tag(WireTag.Bytes); Bytes(bytes); break;
            default: throw new ArgumentException($"A {value.GetType().Name} cannot travel to other players.", nameof(value));
        }
    }

    public static bool CanWrite(object? value) =>
        value is null or string or int or Vector3 or bool or Quaternion or Vector2 or float or char or byte[];

    private void Tag(WireTag tag) => Byte((byte)tag);

    private Span<byte> Take(int count)
    {
        int start = Length;
        Length += count;
        if (Length > buffer.Length)
            Array.Resize(ref buffer, Math.Max(Length, buffer.Length * 2));

        return buffer.AsSpan(start, count);
    }
}
