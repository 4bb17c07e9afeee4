using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using VirovovIror.Controls;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The driving display. Each part keeps its corner in windows of any shape; the road between them stays free.</summary>
internal static class InstrumentsScreen
{
    /// <summary>Of what names a key for the driver; it grows to the left.</summary>
    public const float HintTop = 882, HintRight = 796;

    public static void Build(SceneObject root) => root.Window<InstrumentsWindow>("Instruments", WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true;
        var content = page.Add<ElementGroup>("Content").Covering().AreaOf();
        content.Object.Add<GoesWithInstruments>();
        window.Object.Add<RewindMenuController>();
        content.Add<MarkerGround>("Markers").Covering();
        BayMarker.Add(content);
        WayPanel.Add(content);
        ComfortPanel.Add(content);
        DriftPanel.Add(content);
        TopButtons.Add(content, window);
        RadioStrip.Add(content, CarSwitches.Add(content, window));
        SpeedCluster.Add(content);
        AddHint(content, StopAhead.Add(content.Held(1, 0)));
        DoorSign.Add(content);
        AddMessages(content);
        content.Add<ParkingIndicator>("Parking precision");
        content.Add<ReverseSensor>("Reverse sensor").Object.Add<SensorSound>();
        content.Add<FirstWords>("First words");
        content.Add<MissedGate>("Missed gate");
        content.Add<HelpForBeginners>("Help");
    });

    private static void AddHint(Area page, StopAhead sign)
    {
        var place = page.Held(0.5f, 0).Row(0, TextAlign.Right).At(HintRight - 600, HintTop, 600, 60); // beside the car, over the switches that it is about
        place.Object.Add<OffsetOnCameraType>(moved => moved.offset = new Vector3(-112, 0, 0)); // the instruments stay free, and the map of long vehicles
        place.GoesWhileRewinding();
        var plate = place.Add<PlateWidget>("Hint");
        (plate.Style, plate.TakesPointer) = (Palette.HudPlate(16) with { Edge = Palette.Main, EdgeWidth = 2 }, false);
        plate.Wish(height: 60);
        plate.Object.Add<StackLayout>(row =>
        {
            (row.IsRow, row.Gap, row.Padding) = (true, 20, new Margins(16, 0, 20, 0));
            (row.StretchesAcross, row.VerticalAlign) = (false, VerticalAlign.Middle);
        });
        var group = plate.Object.Add<ElementGroup>();
        KeyHint[] hints =
        [
            KeyHint.Make(plate.Area, "hudHintEngine", DriverActions.Engine),
            KeyHint.Make(plate.Area, "hudHintBelt", DriverActions.Belt),
            KeyHint.Make(plate.Area, "hudHintLights", DriverActions.Lights),
            KeyHint.Make(plate.Area, "hudHintWipers", DriverActions.Wipers),
            KeyHint.Make(plate.Area, "hudHintSignal", DriverActions.BlinkerLeft),
            KeyHint.Make(plate.Area, "hudHintSignal", DriverActions.BlinkerRight),
            KeyHint.Make(plate.Area, "hudHintAccelerate", DriverActions.Accelerate),
            KeyHint.Make(plate.Area, "hudHintBrake", DriverActions.Brake),
            KeyHint.Make(plate.Area, "hudHintSteer", DriverActions.SteerLeft, DriverActions.SteerRight),
            KeyHint.Make(plate.Area, "hudHintLook", DriverActions.LookLeft, DriverActions.LookRight),
            KeyHint.Make(plate.Area, "hudHintStopInReverse", DriverActions.Handbrake)
        ];
        var reverse = KeyHint.Tell(plate.Area, "hudHintReverse", DriverActions.Brake);
        var back = KeyHint.Tell(plate.Area, "hudHintBack", DriverActions.Brake);
        var gear = KeyHint.Tell(plate.Area, "hudHintGear", DriverActions.Gear);
        Label trailer = Told("hudHintTrailer"), onRed = Told("hudHintRed");
        place.Object.Add<DriverHint>(hint =>
        {
            (hint.panel, hint.hints, hint.reverse, hint.back, hint.gear, hint.trailer, hint.sign) = (group, hints, reverse, back, gear, trailer, sign);
            (hint.plate, hint.usual, hint.loud, hint.onRed) = (plate, plate.Style, plate.Style with { Fill = Palette.Stop }, onRed.Object);
        });
        plate.Object.Active = false;

        Label Told(string text)
        {
            var words = plate.Area.Text(text, TextStyles.Bold(24)).Wish(least: 0);
            words.Object.Active = false;
            return words;
        }
    }

    /// <summary>Large words over the road, clear of all panels.</summary>
    private static void AddMessages(Area page)
    {
        var manager = page.Held(0.5f, 0.5f).Add<MessageDisplayManager>("Messages");
        (manager.Area.Position, manager.Area.Size) = (new Vector2(0, 20), new Vector2(1200, 10));
        var message = manager.Area.Add<MessageLabel>("Message");
        message.Area.Size = new Vector2(1200, 80);
        message.Object.Add<StackLayout>(row => (row.IsRow, row.Align) = (true, TextAlign.Centre));
        var plate = message.plate = message.Area.Add<PlateWidget>("Plate");
        (plate.Style, plate.TakesPointer) = (Palette.HudPlate(20) with { EdgeWidth = 5 }, false);
        plate.Object.Add<StackLayout>(row => (row.IsRow, row.Gap, row.Padding, row.StretchesAcross, row.VerticalAlign) =
            (true, 20, new Margins(32, 0, 32, 0), false, VerticalAlign.Middle));
        var warning = plate.Area.Icon(Icons.Hazard, Palette.Main, 2.4f).Wish(48, 48);
        var star = plate.Area.Icon(Icons.Star, Palette.Main, lineWidth: 0).Wish(48, 48);
        message.icons = [warning.Object, star.Object];
        message.label = plate.Area.Text(Caption.Plain(""), TextStyles.Strong(54)).Wish(least: 0);
        message.Object.Add<ElementGroup>();
        message.effect = message.Played(0.25f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
        message.Object.Active = false;
        manager.label = message;
    }
}
