using System.Collections.Frozen;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// Letters as part of a mesh, for number plates, company names and signs. Capitals, digits and a few marks; made once, for any thread.
/// </summary>
public static class SolidLetters
{
    private const string characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-.&'";
    private const int weight = 680, width = 84;

    /// <summary>As a part of the letters' height. A little air keeps them apart from afar.</summary>
    private const float spacing = 0.035f, space = 0.34f;

    private static readonly FrozenDictionary<char, (FlatShape Shape, float Advance)> letters;
    private static readonly FrozenDictionary<(char, char), float> pairs;

    static SolidLetters()
    {
        // A font of its own, since letters can be asked for by several threads, and the game's belongs to one.
        var cut = Font.LoadDefault().Cut(weight, width);
        letters = characters.ToFrozenDictionary(letter => letter, letter =>
        {
            var found = cut.Of(letter);
            using var path = found.Face.Letters.GetGlyphPath(found.Glyph);
            return (FlatShape.Cut(path!, 1 / (FontFace.Em * cut.CapHeight), FontFace.Em * 0.016f), found.Advance / cut.CapHeight);
        });
        pairs = (from left in characters
                 from right in characters
                 let distance = cut.Between(cut.Of(left), cut.Of(right)) / cut.CapHeight
                 where distance != 0
                 select ((left, right), distance)).ToFrozenDictionary(pair => pair.Item1, pair => pair.distance);
    }

    /// <summary>From edge to edge.</summary>
    public static float Width(string text, float height)
    {
        float width = 0;
        for (int i = 0; i < text.Length; i++) width += Step(text, i);
        return (width - spacing) * height;
    }

    /// <param name="middle">Of the whole text.</param>
    /// <param name="right">Unit vector along the line, as the reader sees it.</param>
    /// <param name="up">Unit vector.</param>
    /// <param name="height">Of a capital, in metres.</param>
    public static void Add(MeshBuilder builder, string text, Vector3 middle, Vector3 right, Vector3 up, float height)
    {
        var normal = Vector3.Cross(up, right);
        var finish = builder.Finish with { Writing = true }; // turned round where the picture is mirrored
        var start = middle - right * (Width(text, height) / 2) - up * (height / 2);
        for (int i = 0; i < text.Length; i++)
        {
            if (letters.TryGetValue(text[i], out var letter))
            {
                int first = builder.Vertices.Length;
                foreach (var corner in letter.Shape.Corners)
                    builder.Vertex(new(start + (right * corner.X + up * corner.Y) * height, normal, finish));
                int[] triangles = letter.Shape.Triangles;
                for (int j = 0; j < triangles.Length; j += 3)
                    builder.Triangle(first + triangles[j], first + triangles[j + 1], first + triangles[j + 2]);
            }

            start += right * (Step(text, i) * height);
        }
    }

    /// <summary>To the next letter.</summary>
    private static float Step(string text, int i) =>
        spacing + (letters.TryGetValue(text[i], out var letter) ? letter.Advance : space) +
        (i + 1 < text.Length ? pairs.GetValueOrDefault((text[i], text[i + 1])) : 0);
}
