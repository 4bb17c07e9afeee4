using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>The way to the car park and the player's arrow, drawn over the small map in every frame.</summary>
public sealed class SampleWay : Widget
{
    private static readonly Vector2[] way =
    [
        new(149, 110), new(149, 188), new(152, 198), new(159, 204), new(167, 206),
        new(241, 206), new(249, 208), new(256, 214), new(259, 224), new(259, 310),
    ];

    private static readonly TextStyle letter = TextStyles.Strong(26);

    private Outline? arrow;

    public SampleWay() => Live = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Lines(way, Color.Hex(0x3F3524), 15);
        painter.Lines(way, Palette.Main, 11);
        painter.Circle(new Vector2(259, 271), 18.5f, Palette.Ink);
        painter.Circle(new Vector2(259, 271), 17, Palette.Main);
        painter.Text("P", letter, new Vector2(259, 262), Palette.Ink, TextAlign.Centre);

        arrow ??= Outline.Parse("M12 2L20 22L12 17.5L4 22Z");
        if (arrow == null)
            return;

        painter.Shape(arrow, new Rect(126, 82, 46, 46), Palette.Ink, 3.4f);
        painter.Shape(arrow, new Rect(126, 82, 46, 46), Color.White);
    }
}
