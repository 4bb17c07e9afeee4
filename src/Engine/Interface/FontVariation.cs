using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>How much the stored values of a variable font change at one weight and width.</summary>
internal sealed class FontVariation
{
    private readonly FontTable table;
    private readonly int store;
    private readonly float[] place;

    public FontVariation(SKTypeface typeface, int weight, int width)
    {
        table = FontTable.Of(typeface, "GDEF");
        store = table.UShort(2) >= 3 ? (int)table.UInt(14) : 0;
        place = PlaceOf(typeface, weight, width);
    }

    /// <param name="entry">Where the other table names the change.</param>
    public float Change(FontTable other, int entry)
    {
        const int isChange = 0x8000;
        if (store == 0 || other.UShort(entry + 4) != isChange)
            return 0;

        int outer = other.UShort(entry), inner = other.UShort(entry + 2);
        if (outer >= table.UShort(store + 6))
            return 0;

        int data = store + (int)table.UInt(store + 8 + outer * 4);
        int regions = store + (int)table.UInt(store + 2);
        int words = table.UShort(data + 2), count = table.UShort(data + 4);
        int row = data + 6 + count * 2 + inner * (count + words);
        float change = 0;
        for (int i = 0; i < count; i++)
        {
            int value = i < words ? table.Short(row + i * 2) : table.SByte(row + words + i);
            if (value != 0)
                change += value * Weight(regions, table.UShort(data + 6 + i * 2));
        }

        return change;
    }

    /// <summary>How far the cut lies inside a region of the font's space: 1 at its peak, 0 outside.</summary>
    private float Weight(int regions, int region)
    {
        int axes = table.UShort(regions);
        float weight = 1;
        for (int axis = 0; axis < axes && axis < place.Length; axis++)
        {
            int entry = regions + 4 + (region * axes + axis) * 6;
            float start = table.Share(entry), peak = table.Share(entry + 2), end = table.Share(entry + 4);
            float here = place[axis];
            if (peak == 0 || here == peak)
                continue;

            if (here <= start || here >= end)
                return 0;

            weight *= here < peak ? (here - start) / (peak - start) : (end - here) / (end - peak);
        }

        return weight;
    }

    /// <summary>The axes in the font's own measure, -1 to 1 round its normal cut.</summary>
    private static float[] PlaceOf(SKTypeface typeface, int weight, int width)
    {
        var axes = FontTable.Of(typeface, "fvar");
        var bends = FontTable.Of(typeface, "avar");
        var place = new float[axes.UShort(8)];
        int bend = 8;
        for (int i = 0; i < place.Length; i++)
        {
            int entry = axes.UShort(4) + i * axes.UShort(10);
            float least = axes.Fixed(entry + 4), normal = axes.Fixed(entry + 8), most = axes.Fixed(entry + 12);
            float wanted = axes.Tag(entry) switch { "wght" => weight, "wdth" => width, _ => normal };
            wanted = Math.Clamp(wanted, least, most);
            float share = wanted < normal ? (wanted - normal) / (normal - least)
                : wanted > normal ? (wanted - normal) / (most - normal) : 0;
            place[i] = Bend(bends, bend, share);
            bend += 2 + bends.UShort(bend) * 4;
        }

        return place;
    }

    private static float Bend(FontTable bends, int map, float share)
    {
        for (int i = 1; i < bends.UShort(map); i++)
        {
            int entry = map + 2 + i * 4;
            float from = bends.Share(entry - 4), to = bends.Share(entry);
            if (share <= to && to > from)
                return float.Lerp(bends.Share(entry - 2), bends.Share(entry + 2), (share - from) / (to - from));
        }

        return share;
    }
}
