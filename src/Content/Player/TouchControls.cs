using Kerbline.Content.Look;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Player;

/// <summary>Steering and pedals for fingers. They appear with the first touch and go when the player takes another device.</summary>
internal sealed class TouchControls : Behaviour
{
    private const int OverInstruments = 5;

    private SceneObject layouts = null!; // from Created on

    public static void Add() => new SceneObject("Touch controls").Add<TouchControls>();

    protected override void Created()
    {
        Object.GetOrAdd<Sheet>().Order = OverInstruments;
        var ground = Object.GetOrAdd<Area>().Add<Area>("Layouts");
        ground.Fill();
        layouts = ground.Object;
        layouts.Active = false;
        Object.Add<SteeringOptionsManager>(options => options.steeringSetups = [new SteeringSetup { steeringTypes =
        [
            new(left: AddLayout(ground, AddWheel, leftHanded: true), right: AddLayout(ground, AddWheel, leftHanded: false)),
            new(left: AddLayout(ground, AddButtons, leftHanded: true), right: AddLayout(ground, AddButtons, leftHanded: false)),
            new(left: AddLayout(ground, AddTilt, leftHanded: true), right: AddLayout(ground, AddTilt, leftHanded: false)),
            new(null, null)
        ] }]);
        InputDevices.LastChanged += Follow;
    }

    protected override void Destroyed() => InputDevices.LastChanged -= Follow;

    private void Follow(InputDevice device)
    {
        layouts.Active = device == InputDevice.Touch;
        if (Core.Data != null)
            Object.Get<SteeringOptionsManager>()!.SetSteeringHand(PropertyKeys.CarSteeringHand.Value ? SteeringHand.Left : SteeringHand.Right);
    }

    /// <param name="ground">All layouts lie on it.</param>
    /// <param name="addSteering">Places it at the side that is true for left.</param>
    /// <param name="leftHanded">The right hand has the pedals, else the steering.</param>
    private static SceneObject AddLayout(Area ground, Action<Area, bool> addSteering, bool leftHanded)
    {
        var layout = ground.Add<Area>("Layout");
        layout.Fill();
        layout.Object.Active = false;
        addSteering(layout, !leftHanded);
        AddPedal(layout, ControlNames.Throttle, Icons.Up, leftHanded, aside: 48, height: 300);
        AddPedal(layout, ControlNames.Brakes, Icons.Down, leftHanded, aside: 228, height: 220);
        return layout.Object;
    }

    private static void AddWheel(Area layout, bool left)
    {
        var surface = layout.Add<PlateWidget>(ControlNames.Steer);
        surface.Style = Palette.HudPlate(170) with { Fill = Palette.DeepInk.WithAlpha(0.35f) };
        Place(surface.Area, left, aside: 48, above: 364, 340, 340);
        var wheel = surface.Area.Add<IconWidget>("Wheel");
        (wheel.Icon, wheel.Color, wheel.LineWidth, wheel.TakesPointer) = (Icons.Steering, Palette.Text.WithAlpha(0.85f), 1.3f, false);
        wheel.Area.Fill(new Margins(16));
        surface.Object.Add<SteeringWheelGUI>(steering => steering.model = wheel.Area);
    }

    private static void AddButtons(Area layout, bool left)
    {
        var home = layout.Add<Area>(ControlNames.Steer);
        Place(home, left, aside: 48, above: 364, 360, 200);
        var toLeft = AddButton(home, Icons.PageLeft, 0);
        var toRight = AddButton(home, Icons.PageRight, 190);
        home.Object.Add<ButtonSteer>(steering => (steering.leftButton, steering.rightButton) = (toLeft, toRight));
    }

    private static void AddTilt(Area layout, bool left) => layout.Add<Area>(ControlNames.Steer).Object.Add<SteeringAccelerometer>();

    private static SimpleButton AddButton(Area home, Outline sign, float from)
    {
        var plate = AddPlate(home, "Button", sign);
        plate.SetFromTop(from, 0, 170, 200);
        return plate.Object.Add<SimpleButton>();
    }

    private static void AddPedal(Area layout, string control, Outline sign, bool left, float aside, float height)
    {
        var pedal = AddPlate(layout, control, sign);
        Place(pedal, left, aside, above: 364, 168, height);
        pedal.Object.Add<Pedal>();
    }

    private static Area AddPlate(Area parent, string name, Outline sign)
    {
        var plate = parent.Add<PlateWidget>(name);
        plate.Style = Palette.HudPlate(24) with { Fill = Palette.DeepInk.WithAlpha(0.5f) };
        var icon = plate.Area.Add<IconWidget>("Sign");
        (icon.Icon, icon.Color, icon.LineWidth, icon.TakesPointer) = (sign, Palette.Text, 2, false);
        icon.Area.Size = new Vector2(72);
        return plate.Area;
    }

    /// <summary>From a lower corner, over the small map or the speed. The pivot is the lower edge, so that a pressed pedal sinks.</summary>
    private static void Place(Area part, bool left, float aside, float above, float width, float height)
    {
        part.LowerAnchor = part.UpperAnchor = new Vector2(left ? 0 : 1, 0);
        part.Pivot = new Vector2(left ? 0 : 1, 0);
        (part.Position, part.Size) = (new Vector2(left ? aside : -aside, above), new Vector2(width, height));
    }
}
