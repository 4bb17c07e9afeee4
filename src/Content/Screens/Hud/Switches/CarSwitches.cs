using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The switches of the car at the lower edge, each with its key.</summary>
internal static class CarSwitches
{
    private const float width = 64;
    private const float pitch = 72;

    /// <summary>Over the first switches the driver may be reminded of them; their points rise from above that.</summary>
    private const int underHint = 3;
    private const float hintHeight = 72;

    /// <returns>The switch of the radio.</returns>
    public static Area Add(Area page, InstrumentsWindow window)
    {
        var middle = page.Held(0.5f, 0);
        var bar = middle.Plate("Car switches", 18).At(628, 956, 664, 92).GoesWhileRewinding();
        middle.GivesWay(bar);
        bar.Object.Add<FollowsCarMap>(follower => follower.switches = middle);
        AddSwitch(bar, 0, Icons.Engine, DriverActions.Engine, Palette.Go, PropertyKeys.CanDrive.Key, DriverSwitches.Engine, window, window.engineSign);
        AddSwitch(bar, 1, Icons.Belt, DriverActions.Belt, Palette.Go, PropertyKeys.Seatbelts.Key, DriverSwitches.Belt, window, window.seatbeltSign);
        AddSwitch(bar, 2, Icons.Lights, DriverActions.Lights, Palette.Go, null, DriverSwitches.Lights, window, window.headLightsSign);
        var left = AddSwitch(
            bar, 3, Icons.BlinkerLeft, DriverActions.BlinkerLeft, Palette.Main, PropertyKeys.LeftBlinkers.Key, DriverSwitches.BlinkerLeft, window);
        var both = AddSwitch(bar, 4, Icons.Hazard, DriverActions.Hazard, Palette.Main, PropertyKeys.EmergencyLights.Key, DriverSwitches.Hazard, window);
        var right = AddSwitch(
            bar, 5, Icons.BlinkerRight, DriverActions.BlinkerRight, Palette.Main, PropertyKeys.RightBlinkers.Key, DriverSwitches.BlinkerRight, window);

        // A fault shakes both levers, but its points are told once, between them.
        AddSign(both, window.leftBlinkerSign, hintHeight, saysWhy: true); // hints stand there for a driver who looks at his own instruments
        (window.leftBlinkerSign.button, window.rightBlinkerSign.button) = (Shaken(left), Shaken(right));
        var wipers = AddSwitch(bar, 6, Icons.Wipers, DriverActions.Wipers, Palette.Go, PropertyKeys.Wipers.Key, DriverSwitches.Wipers, window);
        AddSign(wipers, window.wipersSign, hintHeight, saysWhy: true);
        AddSwitch(bar, 7, Icons.Horn, DriverActions.Horn, Palette.Main, "", HalveskCommands.PlayCarHorn, window);
        var radio = AddSwitch(bar, 8, Icons.Music, DriverActions.Radio, Palette.Go, "", DriverSwitches.Radio, window);

        // Beside the speed, which they change. Lessons take the whole place away, whatever the recorder does with the plate.
        var beside = page.Held(1, 0).Add<Area>("Speed switches").At(1396, 850, 160, 92);
        beside.Object.Add<OffsetOnCameraType>(placed => placed.offset = new Vector3(200, -106, 0)); // the driver's own map stays free
        var speed = beside.GivesWay().Plate("Plate", 18).Covering().GoesWhileRewinding();
        AddSwitch(speed, 0, Icons.Cruise, DriverActions.CruiseControl, Palette.Go, PropertyKeys.SpeedControl.Key, DriverSwitches.CruiseControl, window);
        AddSwitch(speed, 1, Icons.Sport, DriverActions.SportMode, Palette.Main, PropertyKeys.SportMode.Key, DriverSwitches.SportMode, window);
        return radio;
    }

    /// <param name="bar">Holds them all.</param>
    /// <param name="place">From the left.</param>
    /// <param name="icon">What it switches.</param>
    /// <param name="action">Whose key is shown.</param>
    /// <param name="color">While it is on.</param>
    /// <param name="value">Shared value that says so; null: the headlights, which have steps; empty: it has no lamp.</param>
    /// <param name="press">What a click does.</param>
    /// <param name="window">Holds them all.</param>
    /// <param name="sign">Tells points that were won or lost with it.</param>
    private static Area AddSwitch(
        Area bar, int place, Outline icon, string action, Color color, string? value, Action press, InstrumentsWindow window, PointsSign? sign = null)
    {
        var tile = bar.Add<Area>(action).At(12 + pitch * place, 8, width, 76);
        var rest = AddFace(tile, icon, null);
        if (value != "")
        {
            var lit = AddFace(tile, icon, color);
            if (value == null)
                tile.Object.Add<SwitchSpriteWithIntProperty>(face => (face.propertyName, face.sprites) = (PropertyKeys.HeadLights.Key, [rest, lit]));
            else
                tile.Object.Add<SwitchSpriteWithBoolProperty>(face => (face.propertyName, face.trueSprite, face.falseSprite) = (value, lit, rest));
        }

        var key = tile.Add<ActionKey>("Key").At(0, 48, width, 22);
        (key.action, key.Color) = (action, Palette.Text);
        HudButton.Over(tile, 10).Do(press);
        AddPointer(tile, action, window);
        if (sign != null)
            AddSign(tile, sign, place < underHint ? hintHeight : 0);

        return tile;
    }

    /// <summary>A frame that beats round the switch while a lesson asks for it.</summary>
    private static void AddPointer(Area tile, string action, InstrumentsWindow window)
    {
        var frame = tile.Add<PlateWidget>("Point " + action).Covering(new Margins(-6));
        (frame.Style, frame.TakesPointer) = (new PlateStyle(Color.Clear) { Radius = 14, Edge = Palette.Main, EdgeWidth = 5 }, false);
        frame.Object.Add<ElementGroup>();
        var beat = frame.Played(0.9f, new AlphaEffectorData { StartAlpha = 1, EndAlpha = 0 },
            new ScaleEffectorData { UseUnifiedScale = true, UseRelativeScale = true, UnifiedFrom = 1, UnifiedTo = 1.25f });
        beat.data.behaviour = [new BehaviourData { behaviour = BehaviourType.Loop }];
        frame.Object.Active = false;
        window.Object.GetOrAdd<ObejctsReferences>().objects.Add(frame.Object);
    }

    private static CarSwitchFace AddFace(Area tile, Outline icon, Color? lit)
    {
        var face = tile.Add<CarSwitchFace>(lit == null ? "Off" : "On").Covering();
        (face.Icon, face.Lit) = (icon, lit);
        return face;
    }

    /// <summary>Points rise from the switch and fade, while it shakes. They say why where no hint does.</summary>
    private static void AddSign(Area tile, PointsSign sign, float lift, bool saysWhy = false)
    {
        var rising = tile.Add<ElementGroup>("Points").At(-20, -66 - lift, width + 40, 44);
        sign.points = rising.AreaOf().Text(Caption.Plain(""), TextStyles.Strong(36) with { Edge = Palette.DeepInk, EdgeWidth = 5 }, Palette.Main)
            .Centred(width / 2 + 20, 22, width + 40);
        if (saysWhy)
        {
            sign.warning = rising.AreaOf()
                .Text(Caption.Plain(""), TextStyles.Bold(28) with { Edge = Palette.DeepInk, EdgeWidth = 5 }, Palette.Text)
                .Centred(width / 2 + 20, -14, 700);
        }

        rising.Opacity = 0;
        sign.effect = rising.Played(1.6f,
            new AlphaEffectorData { StartAlpha = 1, EndAlpha = 0, overrideAnimationCurve = true, animationCurve = Late },
            new SlideEffectorData { Offset = new Vector3(0, -30, 0), Direction = SlideDirection.Custom });
        sign.button = Shaken(tile);
    }

    private static Effect Shaken(Area tile) =>
        tile.Played(0.4f, new ShakeEffectorData { PositionAmplitude = new Vector3(5, 0, 0), OctaveCount = 6 });

    /// <summary>Stays for two thirds of the time, then moves.</summary>
    private static Kerbline.Engine.Animation.Curve Late => new(new(0, 0, 0, 0), new(0.65f, 0, 0, 0), new(1, 1, 0, 0));
}
