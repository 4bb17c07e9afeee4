using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>Numbers in one table of a font file. Places beyond its end read as 0.</summary>
internal readonly struct FontTable(byte[] bytes)
{
    public static FontTable Of(SKTypeface typeface, string tag)
    {
        var name = SKFourByteTag.Parse(tag);
        return new FontTable(typeface.TryGetTableData((uint)name, out byte[]? bytes) && bytes != null ? bytes : []);
    }

    public bool IsEmpty => bytes.Length == 0;

    public int UShort(int place) => Has(place, 2) ? BinaryPrimitives.ReadUInt16BigEndian(bytes.AsSpan(place)) : 0;

    public int Short(int place) => (short)UShort(place);

    public uint UInt(int place) => Has(place, 4) ? BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(place)) : 0;

    public int SByte(int place) => Has(place, 1) ? (sbyte)bytes[place] : 0;

    public string Tag(int place) => Has(place, 4) ? Encoding.ASCII.GetString(bytes, place, 4) : "";

    /// <summary>-1 to 1 in 14 bits.</summary>
    public float Share(int place) => Short(place) / 16384f;

    /// <summary>16 bits before the point, 16 after it.</summary>
    public float Fixed(int place) => (int)UInt(place) / 65536f;

    /// <summary>Place of the glyph in a list of glyphs; -1 when it is not in it.</summary>
    public int Coverage(int table, ushort glyph)
    {
        int count = UShort(table + 2);
        bool isList = UShort(table) == 1;
        for (int i = 0; i < count; i++)
        {
            int entry = table + 4 + i * (isList ? 2 : 6);
            if (isList && UShort(entry) == glyph)
                return i;

            if (!isList && glyph >= UShort(entry) && glyph <= UShort(entry + 2))
                return UShort(entry + 4) + glyph - UShort(entry);
        }

        return -1;
    }

    /// <summary>0 for glyphs that no class names.</summary>
    public int ClassOf(int table, ushort glyph)
    {
        if (UShort(table) == 1)
        {
            int index = glyph - UShort(table + 2);
            return index >= 0 && index < UShort(table + 4) ? UShort(table + 6 + index * 2) : 0;
        }

        for (int i = 0; i < UShort(table + 2); i++)
        {
            int entry = table + 4 + i * 6;
            if (glyph >= UShort(entry) && glyph <= UShort(entry + 2))
                return UShort(entry + 4);
        }

        return 0;
    }

    private bool Has(int place, int length) => place >= 0 && place + length <= bytes.Length;
}
