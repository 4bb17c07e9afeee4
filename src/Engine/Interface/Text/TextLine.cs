using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>A line of text that is ready to draw, at the size <see cref="FontFace.Em"/>.</summary>
/// <param name="letters">Null when there is nothing to see.</param>
/// <param name="width">As a part of the size.</param>
internal sealed class TextLine(SKTextBlob? letters, float width) : IDisposable
{
    public SKTextBlob? Letters => letters;

    public float Width => width;

    public static TextLine Set(FontCut cut, ReadOnlySpan<char> text, float spacing)
    {
        var glyphs = new List<ushort>(text.Length);
        var places = new List<float>(text.Length);
        FontFace? face = null;
        using var builder = new SKTextBlobBuilder();
        var walk = new LetterWalk(cut, text, spacing);
        while (walk.MoveNext())
        {
            if (face != walk.Letter.Face)
            {
                EndRun();
                face = walk.Letter.Face;
            }

            glyphs.Add(walk.Letter.Glyph);
            places.Add(walk.Start * FontFace.Em);
        }

        EndRun();
        return new TextLine(builder.Build(), walk.End);

        void EndRun()
        {
            if (face != null && glyphs.Count > 0)
                builder.AddHorizontalRun([.. glyphs], face.Letters, [.. places], 0);

            glyphs.Clear();
            places.Clear();
        }
    }

    public void Dispose() => letters?.Dispose();
}
