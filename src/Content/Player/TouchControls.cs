using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Player;

/// <summary>
/// Steering, pedals and gear lever for fingers, each for either hand. They appear with the first touch, also one in the menu, and go when the
/// player takes another device. While a window has the keys they are away: they would lie over its buttons.
/// </summary>
internal sealed class TouchControls : Behaviour
{
    private const int OverInstruments = 5;
    private const float WheelSize = 292;

    /// <summary>Units from the lower edge: over the small map at the left, over the speed at the right.</summary>
    private const float OverMap = 254, OverSpeed = 380;

    private readonly List<SceneObject> levers = [];
    private SceneObject layouts = null!; // from Created on

    public static void Add() => new SceneObject("Touch controls").Add<TouchControls>();

    protected override void Created()
    {
        Object.GetOrAdd<Sheet>().Order = OverInstruments;
        var ground = Object.GetOrAdd<Area>().Add<Area>("Layouts");
        ground.Fill();
        layouts = ground.Object;
        layouts.Active = false;
        SteeringType[] types =
        [
            Both(ground, AddSlidWheel), Both(ground, AddButtons), Both(ground, AddTilt), new(null, null), Both(ground, AddTurnedWheel)
        ];
        Object.Add<SteeringOptionsManager>(options =>
            (options.steeringSetups, options.gearSticks) = ([new SteeringSetup { steeringTypes = types }], [.. levers]));
        InputDevices.LastChanged += Follow;
        Follow(InputDevices.Last);
    }

    protected override void Destroyed() => InputDevices.LastChanged -= Follow;

    protected override void Frame() =>
        layouts.Active = InputDevices.Last == InputDevice.Touch && InputManager.ProfileState == ProfileState.Gameplay;

    private void Follow(InputDevice device)
    {
        if (device != InputDevice.Touch || Core.Data == null)
            return;

        Object.Get<SteeringOptionsManager>()!.TakeSaved();
        PropertyKeys.TouchWheelHelp.Value = true;
    }

    private SteeringType Both(Area ground, Action<Area, bool> addSteering) =>
        new(left: AddLayout(ground, addSteering, leftHanded: true), right: AddLayout(ground, addSteering, leftHanded: false));

    /// <param name="ground">All layouts lie on it.</param>
    /// <param name="addSteering">Places it at the side that is true for left.</param>
    /// <param name="leftHanded">The left hand has the pedals, else the steering.</param>
    private SceneObject AddLayout(Area ground, Action<Area, bool> addSteering, bool leftHanded)
    {
        var layout = ground.Add<Area>("Layout");
        layout.Fill();
        layout.Object.Active = false;
        addSteering(layout, !leftHanded);
        AddPedal(layout, ControlNames.Throttle, Icons.Up, leftHanded, aside: 48, above: 0, height: 300);
        AddPedal(layout, ControlNames.Brakes, Icons.Down, leftHanded, aside: 194, above: 0, height: 220);
        AddPedal(layout, ControlNames.HandBrake, Icons.Handbrake, leftHanded, aside: 194, above: 232, height: 68);
        levers.Add(AddLever(layout, leftHanded));
        return layout.Object;
    }

    /// <summary>Follows the finger from side to side.</summary>
    private static void AddSlidWheel(Area layout, bool left) => AddHelp(AddWheel<SteeringWheelGUI>(layout, left));

    /// <summary>Is taken at its rim.</summary>
    private static void AddTurnedWheel(Area layout, bool left) => AddWheel<SteeringWheelRotateGUI>(layout, left);

    private static PlateWidget AddWheel<T>(Area layout, bool left) where T : ScreenWheel, new()
    {
        var surface = layout.Add<PlateWidget>(ControlNames.Steer);
        surface.Style = Palette.HudPlate(WheelSize / 2) with { Fill = Palette.DeepInk.WithAlpha(0.35f) };
        Place(surface.Area, left, aside: 48, above: 4, WheelSize, WheelSize);
        var wheel = AddFace(surface.Area);
        surface.Object.Add<T>(steering => steering.model = wheel);
        return surface;
    }

    /// <summary>A sign that slides from side to side until the player turns the wheel for the first time.</summary>
    private static void AddHelp(PlateWidget wheel)
    {
        const float way = 90;
        var help = wheel.Area.Add<Area>("Help");
        help.Fill();
        var sign = help.Add<IconWidget>("Sign");
        (sign.Icon, sign.Color, sign.LineWidth, sign.TakesPointer) = (Icons.BlinkerRight, Palette.Main, 0, false);
        sign.Area.Size = new Vector2(76);
        help.Object.Add<SteeringWheelHelp>(hint =>
        {
            (hint.propertyName, hint.wheelObject, hint.slide) = (PropertyKeys.TouchWheelHelp.Key, wheel.Object, sign.Area.Transform);
            (hint.minAnimationPosition, hint.maxAnimationPosition) = (new Vector3(-way, 0, 0), new Vector3(way, 0, 0));
            (hint.curve, hint.speed) = (new Curve(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0)), 0.7f);
        });
    }

    private static void AddButtons(Area layout, bool left)
    {
        var home = layout.Add<Area>(ControlNames.Steer);
        Place(home, left, aside: 48, above: 0, 360, 200);
        var toLeft = AddButton(home, Icons.PageLeft, 0);
        var toRight = AddButton(home, Icons.PageRight, 190);
        home.Object.Add<ButtonSteer>(steering => (steering.leftButton, steering.rightButton) = (toLeft, toRight));
    }

    /// <summary>The wheel only shows how far the device is tilted.</summary>
    private static void AddTilt(Area layout, bool left)
    {
        var home = layout.Add<Area>(ControlNames.Steer);
        Place(home, left, aside: 48, above: 0, 160, 160);
        home.Object.Add<SteeringAccelerometer>();
        AddFace(home).Object.Add<SteeringIndicator>().maxRotation = 90;
    }

    private static Area AddFace(Area surface)
    {
        var wheel = surface.Add<IconWidget>("Wheel");
        (wheel.Icon, wheel.Color, wheel.LineWidth) = (Icons.Steering, Palette.Text.WithAlpha(0.85f), 1.3f);
        (wheel.TakesPointer, wheel.Live) = (false, true); // it turns all the time
        wheel.Area.Fill(new Margins(12));
        return wheel.Area;
    }

    private static SimpleButton AddButton(Area home, Outline sign, float from)
    {
        var plate = AddPlate(home, "Button", sign);
        plate.SetFromTop(from, 0, 170, 200);
        return plate.Object.Add<SimpleButton>();
    }

    /// <summary>Only its picture sinks, or a finger on its upper part would slip off and press it anew, again and again.</summary>
    private static void AddPedal(Area layout, string control, Outline sign, bool left, float aside, float above, float height)
    {
        var surface = layout.Add<PlateWidget>(control);
        surface.Style = new PlateStyle(Color.Clear);
        Place(surface.Area, left, aside, above, 130, height);
        var plate = AddPlate(surface.Area, "Plate", sign);
        plate.Fill();
        plate.Pivot = new Vector2(0.5f, 0);
        surface.Object.Add<Pedal>(pedal => pedal.objectToScale = plate.Transform);
    }

    /// <summary>For those who shift themselves.</summary>
    private static SceneObject AddLever(Area layout, bool left)
    {
        var lever = layout.Add<PlateWidget>("Gear");
        lever.Style = Palette.HudPlate(18);
        Place(lever.Area, left, aside: 340, above: 0, 110, 300);
        var slot = lever.Area.Field("Slot", Style.Track).At(35, 50, 40, 200);
        var knob = lever.Area.Field("Knob", new PlateStyle(Palette.Main) { Radius = 16 }).At(23, 60, 64, 50);
        lever.Area.Text(Caption.Plain("D"), TextStyles.Strong(31), Palette.SoftText).Centred(55, 27, 60);
        lever.Area.Text(Caption.Plain("R"), TextStyles.Strong(31), Palette.SoftText).Centred(55, 274, 60);
        lever.Object.Add<GearStick>(stick =>
        {
            (stick.stickModel, stick.backgroundModel, stick.axis) = (knob.Area, slot.Area, Axis.y);
            (stick.minState, stick.maxState, stick.defaultState) = (0, 1, 1);
        });
        return lever.Object;
    }

    private static Area AddPlate(Area parent, string name, Outline sign)
    {
        var plate = parent.Add<PlateWidget>(name);
        plate.Style = Palette.HudPlate(18) with { Fill = Palette.DeepInk.WithAlpha(0.5f) };
        var icon = plate.Area.Add<IconWidget>("Sign");
        (icon.Icon, icon.Color, icon.LineWidth, icon.TakesPointer) = (sign, Palette.Text, 2, false);
        icon.Area.Size = new Vector2(56);
        return plate.Area;
    }

    /// <summary>In a lower corner. The pivot is the lower edge, so that a pressed pedal sinks.</summary>
    private static void Place(Area part, bool left, float aside, float above, float width, float height)
    {
        part.LowerAnchor = part.UpperAnchor = new Vector2(left ? 0 : 1, 0);
        part.Pivot = new Vector2(left ? 0 : 1, 0);
        (part.Position, part.Size) =
            (new Vector2(left ? aside : -aside, above + (left ? OverMap : OverSpeed)), new Vector2(width, height));
    }
}
