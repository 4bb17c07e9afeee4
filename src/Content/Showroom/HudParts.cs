using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>Single pieces of the sample display, placed from the upper left of their parent.</summary>
internal static class HudParts
{
    public static Area Plate(this Area parent, string name, PlateStyle style, float left, float top, float width, float height)
    {
        var plate = parent.Add<PlateWidget>(name);
        plate.Style = style;
        plate.Area.SetFromTop(left, top, width, height);
        return plate.Area;
    }

    public static Area Plate(this Area parent, string name, float radius, float left, float top, float width, float height) =>
        parent.Plate(name, Palette.HudPlate(radius), left, top, width, height);

    /// <param name="middle">Distance of the text's middle from the parent's top.</param>
    public static TextWidget Text(
        this Area parent, string text, TextStyle style, Color color, float left, float middle, float width = 0,
        TextAlign align = TextAlign.Left)
    {
        var label = parent.Add<TextWidget>(text);
        (label.Text, label.Style, label.Color, label.Align) = (text, style, color, align);
        label.Area.SetFromTop(left, middle - style.Size / 2, width, style.Size);
        return label;
    }

    public static IconWidget Icon(this Area parent, Outline icon, Color color, float x, float y, float size, float lineWidth = 2)
    {
        var sign = parent.Add<IconWidget>("Icon");
        (sign.Icon, sign.Color, sign.LineWidth) = (icon, color, lineWidth);
        sign.Area.SetFromTop(x - size / 2, y - size / 2, size, size);
        return sign;
    }

    /// <summary>The whole area moves with one corner or side of the window; its parts keep their measured places.</summary>
    public static Area Corner(this Area screen, string name, float x, float y)
    {
        var part = screen.Add<ElementGroup>(name).Object.GetOrAdd<Area>();
        part.LowerAnchor = part.UpperAnchor = part.Pivot = new Vector2(x, y);
        (part.Position, part.Size) = (Vector2.Zero, new Vector2(1920, 1080));
        return part;
    }
}
