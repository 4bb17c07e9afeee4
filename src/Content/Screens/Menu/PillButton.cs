using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Lies over a pill, which becomes lighter under the pointer.</summary>
public sealed class PillButton : PlateButton
{
    private const float radius = 30;

    public static PillButton Over(Area pill, string name)
    {
        var plate = pill.Add<PlateWidget>(name).Covering();
        plate.Object.Add<LayoutSize>(size => size.Ignored = true);
        var button = plate.Object.Add<PillButton>(made => (made.look, made.plate) = (ButtonLook.Quiet, plate));
        button.Dress();
        return button;
    }

    protected override void Dress(ControlState state)
    {
        base.Dress(state);
        plate?.Style = plate.Style with { Radius = radius };
    }
}
