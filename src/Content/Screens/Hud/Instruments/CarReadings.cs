using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Speed, gear and blinkers between the dials of the car. Made when the driver first sits there.</summary>
public sealed class CarReadings : Behaviour
{
    /// <summary>Units from side to side.</summary>
    private const float width = 264;

    /// <summary>Metres.</summary>
    public Vector2 size;

    protected override void Started()
    {
        var page = CarSheet.Add(Transform, size, width);
        page.Plate("Ground", 8).Covering(); // on the bright screen itself a red number can't be read
        SpeedCluster.AddArrow(page, Icons.BlinkerLeft, new Vector2(34, 42), PropertyKeys.LeftBlinkersVisuals.Key);
        SpeedCluster.AddArrow(page, Icons.BlinkerRight, new Vector2(width - 34, 42), PropertyKeys.RightBlinkersVisuals.Key);
        var number = page.Text(Caption.Plain("0"), TextStyles.Strong(92)).Centred(width / 2, 43, 150).Running();
        number.SmallestShare = 0.75f; // for three digits
        page.Object.Add<SpeedMeter>(meter => (meter.speedValue, meter.defaultColor, meter.red) = (number, Palette.Text, Palette.Stop));
        var gear = page.Add<GearLetters>("Gear").At((width - 192) / 2, 82, 192, 44);
        gear.Object.Add<DisplayGear>(display => display.label = gear);
    }
}
