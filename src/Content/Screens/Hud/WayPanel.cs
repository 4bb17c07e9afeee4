using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Where to drive, in the upper left corner.</summary>
internal static class WayPanel
{
    public static void Add(Area page)
    {
        var panel = page.Held(0, 1).Plate("Way", 20).At(48, 32, 400, 112);
        var sign = panel.Field("Sign", new PlateStyle(Palette.Main) { Radius = 14 }).At(12, 12, 88, 88);
        var arrow = sign.Area.Add<DirectionArrow>("Arrow").At(12, 12, 64, 64);
        var parking = sign.Area.Icon(Icons.Parking, Palette.Ink, 2.3f).At(10, 10, 68, 68);
        parking.Object.Active = false;
        var distance = panel.Text(Caption.Plain(""), TextStyles.Strong(58)).FromLeft(118, 40, 270);
        var words = panel.Text("", TextStyles.Text(25), Palette.SoftText).FromLeft(118, 84, 270);
        panel.Object.Add<NextPlace>(next =>
            (next.sign, next.arrow, next.parking, next.distance, next.words) = (sign, arrow, parking, distance, words));
    }
}
