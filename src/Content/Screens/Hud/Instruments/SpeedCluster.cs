using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Speed, limit, gear and blinkers in the lower right corner.</summary>
internal static class SpeedCluster
{
    /// <summary>In the cabin, where the dial is gone, its neighbours move into the corner.</summary>
    public static readonly Vector3 WithoutDial = new(262, -212, 0);

    private const float radius = 156;
    private static readonly Vector2 place = new(1716, 892);

    public static void Add(Area page)
    {
        var corner = page.Held(1, 0);
        var dial = corner.Add<SpeedDial>("Dial").At(place.X - radius, place.Y - radius, 2 * radius, 2 * radius);
        dial.Object.Add<ShowElementWithCameraType>(shown => shown.cameraType = CameraType.Outside); // the car has its own, see CarReadings
        AddArrow(dial.Area, Icons.BlinkerLeft, new Vector2(52, 143), PropertyKeys.LeftBlinkersVisuals.Key);
        AddArrow(dial.Area, Icons.BlinkerRight, new Vector2(260, 143), PropertyKeys.RightBlinkersVisuals.Key);
        var gear = dial.Area.Add<GearLetters>("Gear").At(60, 2 * radius - 70, 192, 44);
        gear.Object.Add<DisplayGear>(display => display.label = gear);

        var engine = dial.Area.Add<SpeedArc>("Engine").Covering();
        (engine.radius, engine.width, engine.color) = (SpeedDial.EngineRadius, SpeedDial.EngineWidth, Palette.Info);
        engine.needle = dial.Area.Add<Area>("Engine needle").Transform;
        var arc = dial.Area.Add<SpeedArc>("Way").Covering();
        (arc.radius, arc.width, arc.color, arc.hand) = (SpeedDial.RingRadius, SpeedDial.RingWidth, Palette.Text, Palette.Main);
        arc.needle = dial.Area.Add<Area>("Needle").Transform;
        var number = dial.Area.Text(Caption.Plain("0"), TextStyles.Strong(124)).Centred(radius, 143, 180).Running();
        number.SmallestShare = 0.75f; // for three digits
        dial.meter = dial.Object.Add<SpeedMeter>(meter =>
        {
            (meter.diskArrow, meter.tachometerArrow, meter.speedValue) = (arc.needle, engine.needle, number);
            (meter.defaultColor, meter.red) = (Palette.Text, Palette.Stop);
            meter.minSpeedArrowRotation = meter.minEngineArrowRotation = -SpeedDial.From;
            meter.maxSpeedArrowRotation = meter.maxEngineArrowRotation = -SpeedDial.From - SpeedDial.Sweep;
        });
        AddSteering(corner);
        var sign = corner.Add<LimitSign>("Limit").At(1552 - 42, 790 - 42, 84, 84);
        sign.Object.Add<OffsetOnCameraType>(placed => placed.offset = WithoutDial);
        corner.Object.Add<LimitHere>(limit => limit.sign = sign);
        corner.GivesWay(dial.Area);
    }

    /// <summary>Which way the wheels are turned: from outside one hardly sees it, and whoever parks wants to know.</summary>
    private static void AddSteering(Area corner)
    {
        var ground = corner.Plate("Steering", 36).At(1430, 766, 72, 72);
        var wheel = ground.Icon(Icons.Steering, Palette.Text, 1.6f).Covering(new Margins(12));
        wheel.Live = true; // it turns all the time
        wheel.Object.Add<SteeringIndicator>().maxRotation = 120;
        ground.Object.Add<ShowElementWithCameraType>(shown => shown.cameraType = CameraType.Outside);
    }

    /// <param name="middle">From the upper left corner of what holds it.</param>
    public static void AddArrow(Area dial, Outline icon, Vector2 middle, string lamp)
    {
        var arrow = dial.Add<Area>("Blinker").At(middle.X - 22, middle.Y - 22, 44, 44);
        var rest = arrow.Icon(icon, Color.Hex(0x50658F), lineWidth: 0).Covering();
        var glow = new PlateStyle(Color.Clear) { Shadow = Palette.Go.WithAlpha(0.35f), ShadowBlur = 18, Radius = 16 };
        var lit = arrow.Field("Lit", glow).At(6, 6, 32, 32);
        lit.Area.Icon(icon, Palette.Go, lineWidth: 0).Covering(new Margins(-6));
        arrow.Object.Add<BlinkersSpriteAnimation>(blinker => (blinker.sprites, blinker.visualPropertyName) = ([rest, lit], lamp));
    }
}
