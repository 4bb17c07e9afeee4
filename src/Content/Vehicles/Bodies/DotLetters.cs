using System.Collections.Frozen;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Letters of little lights, for the destination signs of buses.</summary>
internal static class DotLetters
{
    /// <summary>Seven rows of five dots, the first one on top; the highest bit is on the left.</summary>
    private static readonly FrozenDictionary<char, byte[]> rows = new Dictionary<char, byte[]>
    {
        ['A'] = [14, 17, 17, 31, 17, 17, 17],
        ['B'] = [30, 17, 17, 30, 17, 17, 30],
        ['C'] = [14, 17, 16, 16, 16, 17, 14],
        ['D'] = [30, 17, 17, 17, 17, 17, 30],
        ['E'] = [31, 16, 16, 30, 16, 16, 31],
        ['F'] = [31, 16, 16, 30, 16, 16, 16],
        ['G'] = [14, 17, 16, 23, 17, 17, 14],
        ['H'] = [17, 17, 17, 31, 17, 17, 17],
        ['I'] = [14, 4, 4, 4, 4, 4, 14],
        ['K'] = [17, 18, 20, 24, 20, 18, 17],
        ['L'] = [16, 16, 16, 16, 16, 16, 31],
        ['M'] = [17, 27, 21, 21, 17, 17, 17],
        ['N'] = [17, 25, 21, 19, 17, 17, 17],
        ['O'] = [14, 17, 17, 17, 17, 17, 14],
        ['P'] = [30, 17, 17, 30, 16, 16, 16],
        ['R'] = [30, 17, 17, 30, 20, 18, 17],
        ['S'] = [15, 16, 16, 14, 1, 1, 30],
        ['T'] = [31, 4, 4, 4, 4, 4, 4],
        ['U'] = [17, 17, 17, 17, 17, 17, 14],
        ['V'] = [17, 17, 17, 17, 17, 10, 4],
        ['W'] = [17, 17, 17, 21, 21, 27, 17],
        ['X'] = [17, 17, 10, 4, 10, 17, 17],
        ['Y'] = [17, 17, 10, 4, 4, 4, 4],
        ['Z'] = [31, 1, 2, 4, 8, 16, 31],
        ['0'] = [14, 17, 17, 17, 17, 17, 14],
        ['1'] = [4, 12, 4, 4, 4, 4, 14],
        ['2'] = [14, 17, 1, 6, 8, 16, 31],
        ['3'] = [30, 1, 1, 14, 1, 1, 30],
        ['4'] = [2, 6, 10, 18, 31, 2, 2],
        ['5'] = [31, 16, 30, 1, 1, 17, 14],
        ['6'] = [14, 16, 16, 30, 17, 17, 14],
        ['7'] = [31, 1, 2, 4, 4, 4, 4],
        ['8'] = [14, 17, 17, 14, 17, 17, 14],
        ['9'] = [14, 17, 17, 15, 1, 1, 14]
    }.ToFrozenDictionary();

    /// <param name="right">Unit vector along the line, as the reader sees it.</param>
    /// <param name="dot">Distance of two dots.</param>
    public static void Add(MeshBuilder builder, string text, Vector3 middle, Vector3 right, float dot)
    {
        builder.Finish = Finishes.Amber with { Writing = true };
        float left = -(text.Length * 6 - 1) * dot / 2;
        foreach (char letter in text)
        {
            if (rows.TryGetValue(letter, out byte[]? lines))
            {
                for (int line = 0; line < lines.Length; line++) AddRow(lines[line], left, (3.5f - line) * dot);
            }

            left += 6 * dot;
        }

        // Neighbouring dots of a row are one quad.
        void AddRow(int bits, float x, float top)
        {
            for (int from = 0; from < 5; from++)
            {
                if ((bits >> 4 - from & 1) == 0) continue;
                int to = from;
                while (to < 5 && (bits >> 4 - to & 1) == 1) to++;
                Vector3 a = middle + right * (x + from * dot), b = middle + right * (x + to * dot - dot * 0.12f);
                Vector3 low = new(0, top - dot * 0.9f, 0), high = new(0, top, 0);
                builder.Quad(a + low, a + high, b + high, b + low);
                from = to;
            }
        }
    }
}
