using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Fine distances between pairs of letters, from the font's own tables. Without them large capitals gape: "PA", "LT", "AY".
/// The stored distances belong to the font's normal cut, and the changes for other weights and widths are added.
/// </summary>
internal sealed class Kerning
{
    private readonly Dictionary<uint, float> known = [];
    private readonly List<int[]> lookups = [];
    private readonly FontTable pairs;
    private readonly FontVariation variation;
    private readonly float unitsPerEm;

    public Kerning(SKTypeface typeface, int weight, int width)
    {
        unitsPerEm = Math.Max(1, typeface.UnitsPerEm);
        pairs = FontTable.Of(typeface, "GPOS");
        variation = new FontVariation(typeface, weight, width);
        if (!pairs.IsEmpty)
            FindLookups();
    }

    /// <summary>As a part of the size; negative brings them together.</summary>
    public float Between(ushort left, ushort right)
    {
        if (lookups.Count == 0)
            return 0;

        uint key = (uint)left << 16 | right;
        if (!known.TryGetValue(key, out float distance))
            known[key] = distance = Find(left, right) / unitsPerEm;

        return distance;
    }

    private float Find(ushort left, ushort right)
    {
        float sum = 0;
        foreach (int[] subtables in lookups)
        {
            foreach (int table in subtables)
            {
                if (!TryPair(table, left, right, out float distance))
                    continue;

                sum += distance;
                break; // the first that knows the pair counts
            }
        }

        return sum;
    }

    private void FindLookups()
    {
        const int pairKind = 2, extensionKind = 9;
        int features = pairs.UShort(6), list = pairs.UShort(8);
        var numbers = new SortedSet<int>();
        for (int i = 0; i < pairs.UShort(features); i++)
        {
            int entry = features + 2 + i * 6;
            if (pairs.Tag(entry) != "kern")
                continue;

            int feature = features + pairs.UShort(entry + 4);
            for (int j = 0; j < pairs.UShort(feature + 2); j++)
                numbers.Add(pairs.UShort(feature + 4 + j * 2));
        }

        foreach (int number in numbers)
        {
            int lookup = list + pairs.UShort(list + 2 + number * 2);
            int kind = pairs.UShort(lookup);
            var subtables = new List<int>();
            for (int i = 0; i < pairs.UShort(lookup + 4); i++)
            {
                int table = lookup + pairs.UShort(lookup + 6 + i * 2);
                if (kind == pairKind)
                    subtables.Add(table);
                else if (kind == extensionKind && pairs.UShort(table + 2) == pairKind)
                    subtables.Add(table + (int)pairs.UInt(table + 4));
            }

            lookups.Add([.. subtables]);
        }
    }

    private bool TryPair(int table, ushort left, ushort right, out float distance)
    {
        distance = 0;
        int covered = pairs.Coverage(table + pairs.UShort(table + 2), left);
        if (covered < 0)
            return false;

        int first = pairs.UShort(table + 4), second = pairs.UShort(table + 6);
        int length = 2 * (BitOperations.PopCount((uint)first) + BitOperations.PopCount((uint)second));
        if (pairs.UShort(table) == 2)
        {
            int leftClass = pairs.ClassOf(table + pairs.UShort(table + 8), left);
            int rightClass = pairs.ClassOf(table + pairs.UShort(table + 10), right);
            int place = table + 16 + (leftClass * pairs.UShort(table + 14) + rightClass) * length;
            distance = Value(place, first, table);
            return true;
        }

        int set = table + pairs.UShort(table + 10 + covered * 2);
        for (int i = 0; i < pairs.UShort(set); i++)
        {
            int pair = set + 2 + i * (length + 2);
            if (pairs.UShort(pair) != right)
                continue;

            distance = Value(pair + 2, first, set);
            return true;
        }

        return false;
    }

    /// <summary>The change of the first letter's advance. A value holds only the fields that its format names.</summary>
    private float Value(int place, int format, int parent)
    {
        const int advance = 4, advanceChange = 0x40;
        if ((format & advance) == 0)
            return 0;

        float value = pairs.Short(place + 2 * BitOperations.PopCount((uint)(format & (advance - 1))));
        if ((format & advanceChange) == 0)
            return value;

        int offset = pairs.UShort(place + 2 * BitOperations.PopCount((uint)(format & (advanceChange - 1))));
        return offset == 0 ? value : value + variation.Change(pairs, parent + offset);
    }
}
