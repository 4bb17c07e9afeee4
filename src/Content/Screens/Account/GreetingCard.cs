using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Account;

/// <summary>A postcard as a picture, so that others get exactly what the player has seen.</summary>
/// <param name="Photo">Fills the upper part.</param>
/// <param name="Greeting">Over the photo.</param>
/// <param name="Line">Below it.</param>
/// <param name="Stars">Below the line; 0: none.</param>
/// <param name="Sender">Beside the stars: name and time.</param>
internal sealed record GreetingCard(Picture? Photo, string Greeting, string Line, int Stars, string Sender)
{
    /// <summary>Pixels.</summary>
    public const int Width = 1600, Height = 1200;

    private const float edge = 36, photoHeight = 880, left = 56, stamp = 220;

    public Picture Paint() => Picture.Paint(Width, Height, painter =>
    {
        painter.Fill(new Rect(0, 0, Width, Height), Color.Hex(0xF4F1E8));
        var field = new Rect(edge, Height - edge - photoHeight, Width - 2 * edge, photoHeight);
        painter.Clip(field, 8);
        if (Photo is { } photo)
        {
            float scale = MathF.Max(field.Width / photo.Width, field.Height / photo.Height);
            var size = scale * new Vector2(photo.Width, photo.Height);
            painter.Picture(photo, new Rect(field.Centre.X - size.X / 2, field.Centre.Y - size.Y / 2, size.X, size.Y), Color.White);
        }

        painter.Back();
        const float margin = 96; // on both sides of the greeting
        var large = Fitting(Greeting, TextStyles.Strong(124), Width - 2 * margin) with { Edge = Palette.DeepInk, EdgeWidth = 14 };
        painter.Text(Greeting, large, new Vector2(margin, field.Max.Y - 150), Color.White);

        const float room = Width - left - stamp - 2 * edge;
        painter.Text(Line, Fitting(Line, TextStyles.Bold(60), room), new Vector2(left, 184), Paper.Ink);
        for (int i = 0; i < Stars; i++)
            painter.Shape(Icons.Star, new Rect(left + i * 96 - 8, 42, 112, 112), Palette.Main);

        painter.Text(Sender, TextStyles.Value(56), new Vector2(left + (Stars > 0 ? Stars * 96 + 44 : 0), 78), Paper.SoftInk);
        PaintStamp(painter, new Rect(Width - edge - stamp, 36, stamp, stamp - 4));
    });

    /// <summary>As large as the style says, or smaller: one line has to do.</summary>
    private static TextStyle Fitting(string text, TextStyle style, float room) =>
        style with { Size = style.Fit(text, new Vector2(room, float.PositiveInfinity), smallest: 24) };

    private static void PaintStamp(Painter painter, Rect rect)
    {
        painter.Plate(rect, new PlateStyle(Color.Hex(0x2456B8)) { Radius = 8, Edge = Color.Hex(0x9DB7E6), EdgeWidth = 6 });
        for (int i = 0; i < 3; i++)
            Slant.Fill(painter, new Rect(rect.X + 52 + 40 * i, rect.Y + 96, 22, 88), Palette.Main);

        painter.Text("KERBLINE", TextStyles.Strong(48), new Vector2(rect.Centre.X, rect.Y + 34), Color.White, TextAlign.Centre);
    }
}
