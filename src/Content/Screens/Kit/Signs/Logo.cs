using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>The game's name over its kerb. The area is as wide as the kerb; the word leans a little over its right end.</summary>
public sealed class Logo : Sign
{
    private const string word = "KERBLINE";
    private const float letterShare = 157f / 540; // letter size by the width of the kerb
    private const float narrowing = 0.82f;
    private const float lean = 0.2126f; // 12 degrees
    private const float lineShare = 0.036f;

    private static readonly PerRun<Outline> letters = new(() => Outline
        .FromText(word, new TextStyle(100) { Weight = 900, Width = 75, Spacing = 0.024f })
        .Changed(new Matrix3x2(narrowing, 0, lean, 1, 0, 0)));

    /// <summary>Height of word and kerb together.</summary>
    public static float HeightFor(float width) => width * letterShare * 0.96f;

    protected override float Overhang => 40;

    protected override void Paint(Painter painter, Vector2 size)
    {
        float letter = size.X * letterShare;
        float kerb = letter * 0.096f;
        float baseLine = kerb + letter * 0.112f;
        var bounds = letters.Value.Bounds;
        float scale = letter / 100;
        var rect = new Rect(bounds.X * scale, baseLine + bounds.Y * scale, bounds.Width * scale, bounds.Height * scale);
        painter.Shape(letters.Value, rect, Palette.Text);
        painter.Shape(letters.Value, rect, Palette.Text, lineWidth: 100 * lineShare);

        float block = size.X / 15;
        for (int i = 0; i < 15; i++)
            Slant.Fill(painter, new Rect(i * block, 0, block, kerb), i % 2 == 0 ? Palette.Main : Palette.Text);
    }
}
