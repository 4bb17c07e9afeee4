using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// How all that looks that stands for somebody else's program: purple, and with the name of the stand-in. So nobody takes it for the game,
/// or for the real thing.
/// </summary>
internal static class TrialLook
{
    public static readonly Color Special = Color.Hex(0xB684FF), Main = Color.Hex(0xFFB422), Text = Color.Hex(0xF2F6FC),
        SoftText = Color.Hex(0xA3B5D0), Ink = Color.Hex(0x0D1320), Ground = Color.Hex(0x080D17), Panel = Color.Hex(0x182338),
        Button = Color.Hex(0x23324E);

    private static readonly IReadOnlyList<Color> bars =
        [Text, Main, Color.Hex(0x3DC7D6), Color.Hex(0x2FD07A), Special, Color.Hex(0xFF4B4B), Color.Hex(0x3DA5FF)];

    public static TextStyle Strong(float size, float spacing = 0) => new(size) { Weight = 800, Width = 75, Spacing = spacing };

    /// <summary>A television's test card: a picture that is missing on purpose.</summary>
    public static void PaintCard(Painter painter, Rect rect)
    {
        const int greys = 9;
        float step = rect.Width / bars.Count, low = rect.Height * 0.25f;
        for (int i = 0; i < bars.Count; i++)
            painter.Fill(new Rect(rect.X + i * step, rect.Y + low, step, rect.Height - low), bars[i]);

        for (int i = 0; i < greys; i++)
        {
            var grey = Color.Lerp(Ink, Color.White, i / (greys - 1f));
            painter.Fill(new Rect(rect.X + i * rect.Width / greys, rect.Y, rect.Width / greys, low), grey);
        }
    }
}
