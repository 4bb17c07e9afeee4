using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Garage;

/// <summary>One colour to choose.</summary>
public sealed class GarageColor : PlateButton
{
    public const float Size = 50;

    public IconWidget mark = null!;

    public override float MarkGap => 8;

    public Color ColorValue
    {
        get;
        set
        {
            field = value;
            Dress();
        }
    }

    internal static GarageColor Make(Area column)
    {
        var plate = column.Add<PlateWidget>("Paint").Wish(Size, Size);
        var dot = plate.Object.Add<GarageColor>(made => (made.look, made.plate) = (ButtonLook.Icon, plate));
        dot.mark = dot.Area.Icon(Icons.Yes, Color.White, 2.8f).Covering(new Margins(12));
        dot.Dress();
        return dot;
    }

    protected override void Dress(ControlState state)
    {
        base.Dress(state);
        if (plate == null || mark == null)
            return;

        plate.Style = new PlateStyle(ColorValue)
        {
            Radius = Size / 2,
            Edge = IsChosen ? Palette.Main
                : Color.White.WithAlpha(state == ControlState.Hovered ? 0.8f : 0.35f),
            EdgeWidth = IsChosen ? 4 : 2
        };
        mark.Object.Active = IsChosen;
        mark.Color = 0.3f * ColorValue.R + 0.6f * ColorValue.G + 0.1f * ColorValue.B > 0.6f ? Palette.Ink : Color.White;
    }
}
