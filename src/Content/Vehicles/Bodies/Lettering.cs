using System.Collections.Frozen;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Block letters made of flat strokes, for number plates and company names: part of the mesh, no picture needed.</summary>
internal static class Lettering
{
    /// <summary>Letters are drawn on a field four wide and six high; strokes are one wide.</summary>
    private const float FieldWidth = 4, FieldHeight = 6, Step = 5.4f;

    /// <summary>Lines of points "xy xy …", separated by commas. x from 0 to 4, y from 0 to 6.</summary>
    private static readonly FrozenDictionary<char, string> strokes = new Dictionary<char, string>
    {
        ['A'] = "00 03 26 43 40,02 42", ['B'] = "00 06 36 45 44 33 42 41 30 00,03 33", ['C'] = "45 36 16 05 01 10 30 41",
        ['D'] = "00 06 26 44 42 20 00", ['E'] = "46 06 00 40,03 33", ['F'] = "46 06 00,03 33", ['G'] = "45 36 16 05 01 10 30 41 43 23",
        ['H'] = "00 06,40 46,03 43", ['I'] = "20 26", ['J'] = "46 41 30 10 01", ['K'] = "00 06,46 03 40", ['L'] = "06 00 40",
        ['M'] = "00 06 23 46 40", ['N'] = "00 06 40 46", ['O'] = "10 01 05 16 36 45 41 30 10", ['P'] = "00 06 36 45 44 33 03",
        ['Q'] = "10 01 05 16 36 45 41 30 10,22 40", ['R'] = "00 06 36 45 44 33 03,23 40", ['S'] = "45 36 16 05 04 13 33 42 41 30 10 01",
        ['T'] = "06 46,26 20", ['U'] = "06 01 10 30 41 46", ['V'] = "06 20 46", ['W'] = "06 10 24 30 46", ['X'] = "00 46,06 40",
        ['Y'] = "06 23 46,23 20", ['Z'] = "06 46 00 40", ['0'] = "10 01 05 16 36 45 41 30 10", ['1'] = "14 26 20", ['2'] = "05 16 36 45 44 00 40",
        ['3'] = "06 46 23 33 42 41 30 10 01", ['4'] = "30 36 02 42", ['5'] = "46 06 04 34 43 41 30 00", ['6'] = "36 03 01 10 30 41 42 33 03",
        ['7'] = "06 46 10", ['8'] = "13 04 05 16 36 45 44 33 13 02 01 10 30 41 42 33", ['9'] = "10 43 45 36 16 05 04 13 43", ['-'] = "13 33",
        ['.'] = "20 21", ['&'] = "40 05 16 25 02 01 10 20 42"
    }.ToFrozenDictionary();

    /// <param name="middle">Of the whole text.</param>
    /// <param name="right">Unit vector along the line, as the reader sees it.</param>
    /// <param name="up">Unit vector.</param>
    /// <param name="height">Of a letter, in metres.</param>
    public static void Add(MeshBuilder builder, string text, Vector3 middle, Vector3 right, Vector3 up, float height, float weight = 1)
    {
        float unit = height / (FieldHeight + 1), x = -Width(text, height) / 2 + unit / 2;
        var normal = Vector3.Cross(up, right);
        var finish = builder.Finish;
        builder.Finish = finish with { Writing = true };
        foreach (char letter in text)
        {
            if (strokes.TryGetValue(letter, out string? lines))
            {
                foreach (string line in lines.Split(',')) AddLine(line, x);
            }

            x += Advance(letter) * unit;
        }

        builder.Finish = finish;

        void AddLine(string line, float left)
        {
            var points = line.Split(' ');
            for (int i = 0; i + 1 < points.Length; i++)
            {
                Vector3 from = Place(points[i]), to = Place(points[i + 1]);
                var along = Vector3.Normalize(to - from) * (unit * weight / 2);
                var side = Vector3.Cross(along, normal);
                // A little longer than the stretch, so that bends are filled.
                from -= along * 0.8f;
                to += along * 0.8f;
                builder.Quad(from - side, from + side, to + side, to - side);
            }

            Vector3 Place(string point) =>
                middle + right * (left + (point[0] - '0') * unit) + up * ((point[1] - '0' - FieldHeight / 2) * unit);
        }
    }

    /// <summary>From edge to edge, in metres.</summary>
    public static float Width(string text, float height)
    {
        float units = FieldWidth + 1 - Step;
        foreach (char letter in text) units += Advance(letter);
        return units * height / (FieldHeight + 1);
    }

    private static float Advance(char letter) => letter switch { ' ' => Step * 0.6f, '.' => Step * 0.5f, _ => Step };
}
