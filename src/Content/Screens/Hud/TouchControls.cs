using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Wheel, pedals and gear lever for fingers. They come with the first touch, and go when the player takes another device.</summary>
internal static class TouchControls
{
    public static void Add(Area page)
    {
        var holder = page.Add<ElementGroup>("Touch controls").Covering();
        var wheel = holder.AreaOf().Held(0, 0).Add<Area>(ControlNames.Steer).At(48, 380, 400, 400);
        wheel.Add<PlateWidget>("Ground").Covering().Style = Palette.HudPlate(200) with { Fill = Palette.DeepInk.WithAlpha(0.35f) };
        var face = wheel.Icon(Icons.Steering, Palette.Text, 1.4f).Covering(new Margins(10));
        face.Live = true; // it turns all the time
        wheel.Object.Add<SteeringWheelGUI>(steering => steering.model = face.Area);

        var right = holder.AreaOf().Held(1, 0);
        AddPedal(right, ControlNames.Throttle, Icons.Up, 1742, 400, 130, 300);
        AddPedal(right, ControlNames.Brakes, Icons.Down, 1596, 480, 130, 220);
        AddPedal(right, ControlNames.HandBrake, Icons.Handbrake, 1596, 400, 130, 68);
        var lever = AddLever(right);
        page.Object.Add<TouchOnly>(only => (only.controls, only.gearStick) = (holder.Object, lever.Object));
    }

    private static void AddPedal(Area page, string name, Outline icon, float left, float top, float width, float height)
    {
        var pedal = page.Add<PlateWidget>(name).At(left, top, width, height);
        pedal.Style = Palette.HudPlate(18);
        pedal.Area.Icon(icon, Palette.Text).At(width / 2 - 28, height / 2 - 28, 56, 56);
        pedal.Object.Add<Pedal>();
    }

    private static GearStick AddLever(Area page)
    {
        var lever = page.Add<PlateWidget>("Gear").At(1470, 400, 110, 300);
        lever.Style = Palette.HudPlate(18);
        var slot = lever.Area.Field("Slot", Style.Track).At(35, 50, 40, 200);
        var knob = lever.Area.Field("Knob", new PlateStyle(Palette.Main) { Radius = 16 }).At(23, 60, 64, 50);
        lever.Area.Text(Caption.Plain("D"), TextStyles.Strong(31), Palette.SoftText).Centred(55, 27, 60);
        lever.Area.Text(Caption.Plain("R"), TextStyles.Strong(31), Palette.SoftText).Centred(55, 274, 60);
        return lever.Object.Add<GearStick>(stick =>
        {
            (stick.stickModel, stick.backgroundModel, stick.axis) = (knob.Area, slot.Area, Axis.y);
            (stick.minState, stick.maxState, stick.defaultState) = (0, 1, 1);
        });
    }
}
