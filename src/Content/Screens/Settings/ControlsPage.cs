using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Which key does what. A press on a line changes it.</summary>
internal static class ControlsPage
{
    private const float inside = 36;
    private const float columnWidth = 664;
    private const float rowPitch = 36;
    private const int rowsInColumn = 13;

    /// <summary>In the order of showing. What steers a pad is no button, and has no line there.</summary>
    private static readonly IReadOnlyList<(string Action, Func<Outline> Icon, bool IsOnPad)> actions =
    [
        (DriverActions.Accelerate, () => Icons.Up, false),
        (DriverActions.Brake, () => Icons.Down, false),
        (DriverActions.SteerLeft, () => Icons.TurnLeft, false),
        (DriverActions.SteerRight, () => Icons.TurnRight, false),
        (DriverActions.Handbrake, () => Icons.Handbrake, true),
        (DriverActions.Gear, () => Icons.Gear, true),
        (DriverActions.Camera, () => Icons.Camera, true),
        (DriverActions.Map, () => Icons.Map, true),
        (DriverActions.Rewind, () => Icons.Rewind, true),
        (DriverActions.LookLeft, () => Icons.Back, false),
        (DriverActions.LookRight, () => Icons.Next, false),
        (DriverActions.LookBack, () => Icons.EaseOfUse, true),
        (DriverActions.Engine, () => Icons.Engine, true),
        (DriverActions.Belt, () => Icons.Belt, true),
        (DriverActions.Lights, () => Icons.Lights, true),
        (DriverActions.BlinkerLeft, () => Icons.BlinkerLeft, true),
        (DriverActions.BlinkerRight, () => Icons.BlinkerRight, true),
        (DriverActions.Hazard, () => Icons.Hazard, true),
        (DriverActions.Wipers, () => Icons.Wipers, true),
        (DriverActions.Horn, () => Icons.Horn, true),
        (DriverActions.CruiseControl, () => Icons.Cruise, true),
        (DriverActions.SportMode, () => Icons.Sport, true),
        (DriverActions.Pause, () => Icons.Pause, true),
        (DriverActions.Radio, () => Icons.Music, true),
        (DriverActions.Doors, () => Icons.Bus, false)
    ];

    public static void Build(SettingsWindow window, Area page)
    {
        var keys = page.Add<Area>("Keys").Covering();
        var pad = page.Add<Area>("Pad").Covering();
        var touch = page.Add<Area>("Touch").Covering();
        var devices = page.Segments(("sampleKeyboard", Icons.Keyboard), ("sampleGamepad", Icons.Gamepad), ("controlsTouch", Icons.Clip))
            .At(inside, 32, 640, 62);
        devices.choices[0].Object.Add<ShownWhileOn>(shown => shown.target = keys.Object);
        devices.choices[1].Object.Add<ShownWhileOn>(shown => shown.target = pad.Object);
        devices.choices[2].Object.Add<ShownWhileOn>(shown => shown.target = touch.Object);
        var words = page.Text("controlsChange", Style.Soft, Palette.SoftText).FromRight(1404 - 300, 63, 420);
        words.Object.Add<SwappedKey>(news => news.words = words);
        page.SecondButton("controlsStandard", Icons.Restart).At(1404 - 280, 32, 280, 62).Do(KeyList.AskReset);

        AddRows(keys, InputDevice.Keyboard);
        AddRows(pad, InputDevice.Pad);
        keys.Dashes(inside, 596, 1368);
        pad.Dashes(inside, 596, 1368);
        keys.StepLine("settingSteeringSpeed", PropertyKeys.KeySteeringSpeed, 0);
        keys.StepLine("settingStraighten", PropertyKeys.KeyStraightening, 1);
        keys.CalmLine("settingCalmMouse", 900, 645, 180);
        pad.Paragraph("controlsPadInfo", Style.Body, Palette.SoftText).At(inside, 616, 1000, 60);
        pad.CalmLine("settingCalm", inside, 710, 420);
        pad.Text("controlsNoPad", Style.Body, Palette.Main).FromRight(1404, 634, 360)
            .With<Label, ShowElementWithPadConnected>(shown => shown.activeStateWithCondition = false);
        BuildTouch(window, touch);
    }

    private static void BuildTouch(SettingsWindow window, Area page)
    {
        var steering = page.Line("touchWay", Icons.Steering, -2);
        var ways = MotionSensor.Exists
            ? steering.Segments(("touchWheel", null), ("touchRim", null), ("touchButtons", null), ("touchTilt", null)).Covering()
            : steering.Segments(("touchWheel", null), ("touchRim", null), ("touchButtons", null)).Covering();
        ways.Object.Add<TouchWay>(way => (way.choices, way.ways) = (ways.choices, [0, SteeringOptionsManager.RimType, 1, 2]));
        var hands = page.Line("touchHand", Icons.Wheel, -1).Segments(("touchLeftSide", null), ("touchRightSide", null)).Covering();
        hands.Bind(PropertyKeys.CarSteeringHand.Key, PropertyKeys.CarSteeringHand.Default);
        (window.controls.rightHand, window.controls.leftHand) = (hands.choices[0], hands.choices[1]);
        page.CalmLine("settingCalm", inside, 340, 640);
    }

    /// <summary>How long the wheels take to where the player steers them, for all that is no key.</summary>
    private static void CalmLine(this Area page, Caption name, float left, float middle, float width)
    {
        page.Text(name, Style.Body).FromLeft(left, middle, 300);
        var bar = page.ValueBar().At(1404 - 80 - width, middle - 17, width, 34);
        bar.number = page.Text(Caption.Plain(""), Style.Value).FromRight(1404, middle, 60);
        bar.Object.Add<CalmBinding>();
    }

    private static void AddRows(Area page, InputDevice device)
    {
        int place = 0;
        foreach (var (action, icon, isOnPad) in actions)
        {
            if (device == InputDevice.Pad && !isOnPad)
                continue;

            var row = page.ListRow("control" + action, icon())
                .At(inside + place / rowsInColumn * (columnWidth + 40), 114 + place % rowsInColumn * rowPitch, columnWidth, rowPitch - 3);
            row.caption!.Style = Style.Body with { Size = 24 };
            row.Area.Spring();
            var signs = row.Area.Row(8);
            var prompt = row.Area.Badge("controlsPress", Palette.Main);
            row.Object.Add<KeyRow>(made => (made.action, made.device, made.signs, made.prompt) = (action, device, signs, prompt.Area.Object.Transform.Parent!.Object));
            place++;
        }
    }

    /// <summary>A value from 1 to 10.</summary>
    private static void StepLine(this Area page, Caption name, Velmorin.Data.PropertyKey<int> value, int line)
    {
        float top = 622 + 64 * line;
        page.Text(name, Style.Body).FromLeft(inside, top + 24, 300);
        var bar = page.ValueBar(hasSteps: true).At(inside + 330, top + 7, 420, 34);
        var number = page.Text(Caption.Plain(""), Style.Value).FromRight(inside + 830, top + 24, 60);
        bar.Object.Add<StepBinding>(binding => (binding.key, binding.standard, binding.number) = (value.Key, value.Default, number));
    }
}
