using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Map, view and pause in the upper right corner.</summary>
internal static class TopButtons
{
    public static void Add(Area page)
    {
        var corner = page.Held(1, 1);
        AddButton(corner, 1632, Icons.Map, DriverActions.Map, DriverSwitches.Map);
        AddButton(corner, 1716, Icons.Camera, DriverActions.Camera, DriverSwitches.Camera);
        AddButton(corner, 1800, Icons.Pause, DriverActions.Pause, DriverSwitches.Pause);
    }

    /// <summary>A plate with sign and key.</summary>
    internal static Area AddButton(Area corner, float left, Outline icon, string action, Action press)
    {
        var plate = corner.Plate(action, 14).At(left, 32, 72, 92);
        plate.Icon(icon, Palette.Text).At(16, 14, 40, 40);
        var key = plate.Add<ActionKey>("Key").At(0, 58, 72, 22);
        (key.action, key.Color) = (action, Palette.SoftText);
        HudButton.Over(plate, 14).Do(press);
        return plate;
    }
}
