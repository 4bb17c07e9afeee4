using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Ending;

/// <summary>The verdict, as if stamped on paper: as wide as its words, and a little askew.</summary>
internal sealed class Stamp : Sign
{
    private const float height = 112;
    private const float lean = 8; // degrees

    public Color Ground { get; set => Change(ref field, value); }

    /// <returns>The whole, for its movement.</returns>
    public static Area Make(Area parent, Caption words, Color color, Vector2 middle)
    {
        var whole = parent.Add<ElementGroup>("Stamp").At(middle.X, middle.Y, 0, 0).AreaOf();
        var plate = whole.Add<Stamp>("Plate");
        plate.Ground = color;
        plate.Area.LowerAnchor = plate.Area.UpperAnchor = plate.Area.Pivot = new Vector2(0.5f);
        (plate.Area.Position, plate.Area.Size) = (Vector2.Zero, new Vector2(0, height));
        plate.Transform.LocalAngles = new Vector3(0, 0, lean);
        plate.Object.Add<StackLayout>(stack => (stack.IsRow, stack.FitsWidth, stack.VerticalAlign, stack.Padding) =
            (true, true, VerticalAlign.Middle, new Margins(36, 0, 36, 0)));
        plate.Area.Text(words, TextStyles.Strong(76, 0.035f), Palette.Ink).Capitals();
        return whole;
    }

    protected override float Overhang => 40;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        painter.Plate(rect, new PlateStyle(Ground) { Radius = 12, Shadow = Color.Hex(0x03060C, 0.45f), ShadowDrop = 8, ShadowBlur = 22 });
        painter.Frame(rect.Inset(8), Palette.Ink.WithAlpha(0.8f), 4, 7);
    }
}
