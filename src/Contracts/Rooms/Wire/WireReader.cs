using System.Buffers.Binary;
using System.Text;

namespace Kerbline.Contracts.Rooms;

/// <summary>
/// Reads what <see cref="WireWriter"/> has written, or what a stranger has sent: it never throws and never reads too far. After the
/// first thing that cannot be read it gives zeros. Ask <see cref="IsWhole"/> before you believe any of it.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> content)
{
    private ReadOnlySpan<byte> rest = content;

    public bool IsBroken { get; private set; }

    /// <summary>Everything was readable, and nothing is left.</summary>
    public readonly bool IsWhole => !IsBroken && rest.IsEmpty;

    public byte Byte() => Take(1) is [var value] ? value : (byte)0;

    public bool Bool() => Byte() switch { 0 => false, 1 => true, _ => Break<bool>() };

    public ushort Short() => Take(2) is { Length: 2 } bytes ? BinaryPrimitives.ReadUInt16LittleEndian(bytes) : (ushort)0;

    public int Int() => Take(4) is { Length: 4 } bytes ? BinaryPrimitives.ReadInt32LittleEndian(bytes) : 0;

    public int Packed()
    {
        uint value = 0;
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte next = Byte();
            value |= (uint)(next & 0x7F) << shift;
            if (next < 0x80)
                return (int)value;
        }

        return Break<int>();
    }

    /// <summary>One that is no number, or endless, counts as unreadable.</summary>
    public float Float()
    {
        if (Take(4) is not { Length: 4 } bytes)
            return 0;

        float value = BinaryPrimitives.ReadSingleLittleEndian(bytes);
        return float.IsFinite(value) ? value : Break<float>();
    }

    public string Text()
    {
        string text = Encoding.UTF8.GetString(Take(Short()));
        return text.Length <= WireLimits.Text ? text : Break<string>() ?? "";
    }

    public Vector3 Vector() => new(Float(), Float(), Float());

    public Vector2 Flat() => new(Float(), Float());

    /// <summary>Of length 1, whatever was sent.</summary>
    public Quaternion Turn()
    {
        var turn = new Quaternion(Float(), Float(), Float(), Float());
        return turn.LengthSquared() is > 0.01f and < 100 ? Quaternion.Normalize(turn) : IsBroken ? Quaternion.Identity : Break<Quaternion>();
    }

    public byte[] Bytes() => Part().ToArray();

    /// <summary>The same without a copy: valid as long as the message.</summary>
    public ReadOnlySpan<byte> Part() => Take(Short());

    public ReadOnlySpan<byte> Part(int length) => Take(length);

    public object? Value() => (WireTag)Byte() switch
    {
        WireTag.Text => Text(),
        WireTag.Int => Int(),
        WireTag.Vector3 => Vector(),
        WireTag.Bool => Bool(),
        WireTag.Quaternion => Turn(),
        WireTag.Vector2 => Flat(),
        WireTag.Float => Float(),
        WireTag.Char => (char)Byte(),
        WireTag.Nothing => null,
        WireTag.Bytes => Bytes(),
        _ => Break<object?>()
    };

    /// <summary>For what is readable but makes no sense.</summary>
    public T? Break<T>()
    {
        IsBroken = true;
        rest = default;
        return default;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (IsBroken || count < 0 || count > rest.Length)
        {
            Break<int>();
            return default;
        }

        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }
}
