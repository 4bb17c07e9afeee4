using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A kerb in two colours: under the logo, and red and white over an alarm.</summary>
public sealed class KerbStripe : Sign
{
    public Color First { get; set => Change(ref field, value); } = Palette.Main;

    public Color Second { get; set => Change(ref field, value); } = Palette.Text;

    public float Block { get; set => Change(ref field, value); } = 36;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        painter.Clip(rect);
        painter.Fill(rect, First);
        Slant.FillRow(painter, rect, Block, Second, Block);
        painter.Back();
    }
}
