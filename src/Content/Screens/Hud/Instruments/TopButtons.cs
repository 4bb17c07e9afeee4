using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Rewind, map, view and pause in the upper right corner.</summary>
internal static class TopButtons
{
    public static void Add(Area page, InstrumentsWindow window)
    {
        var corner = page.Held(1, 1);
        AddRewind(corner, window);
        AddButton(corner, 1632, Icons.Map, DriverActions.Map, DriverSwitches.Map);
        AddButton(corner, 1716, Icons.Camera, DriverActions.Camera, DriverSwitches.Camera);
        AddButton(corner, 1800, Icons.Pause, DriverActions.Pause, DriverSwitches.Pause);
    }

    /// <summary>It shakes at a fault, and after the first bump of a new player words point to it.</summary>
    private static void AddRewind(Area corner, InstrumentsWindow window)
    {
        var button = AddButton(corner, 1548, Icons.Rewind, DriverActions.Rewind, DriverSwitches.Rewind);
        button.Object.Add<ShowElementWithGameRecorder>();
        var left = button.Text(Caption.Plain(""), TextStyles.Strong(22), Palette.Main).FromRight(66, 16, 30);
        button.Object.Add<RewindsLeft>(count => count.label = left);
        window.rewindButton = button.Played(0.4f, new ShakeEffectorData { PositionAmplitude = new Vector3(5, 0, 0), OctaveCount = 6 });

        window.rewindHint = AddHint(corner).Played(6, new AlphaEffectorData
        {
            StartAlpha = 0,
            EndAlpha = 1,
            overrideAnimationCurve = true,
            animationCurve = new Curve(new(0, 0, 0, 20), new(0.05f, 1, 0, 0), new(0.9f, 1, 0, 0), new(1, 0, -20, 0))
        });
        var offer = AddHint(corner).Played(0.3f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
        offer.Object.Add<RewindOnDemandAnimationController>(shown => shown.effect = offer);
    }

    /// <summary>Below the button; comes and goes by an effect.</summary>
    private static ElementGroup AddHint(Area corner)
    {
        var hint = corner.Add<ElementGroup>("Rewind hint").At(1220, 196, 400, 60);
        var plate = hint.AreaOf().Row(0, TextAlign.Right).Covering().Add<PlateWidget>("Plate");
        (plate.Style, plate.TakesPointer) = (Palette.HudPlate(16) with { Edge = Palette.Main, EdgeWidth = 2 }, false);
        plate.Wish(height: 60);
        plate.Object.Add<StackLayout>(row =>
            (row.IsRow, row.Padding, row.StretchesAcross, row.VerticalAlign) = (true, new Margins(16, 0, 20, 0), false, VerticalAlign.Middle));
        KeyHint.Make(plate.Area, "hudHintRewind", DriverActions.Rewind).Object.Active = true;
        hint.Opacity = 0;
        return hint;
    }

    /// <summary>A plate with sign and key.</summary>
    private static Area AddButton(Area corner, float left, Outline icon, string action, Action press)
    {
        var plate = corner.Plate(action, 14).At(left, 32, 72, 92);
        plate.Icon(icon, Palette.Text).At(16, 14, 40, 40);
        var key = plate.Add<ActionKey>("Key").At(0, 58, 72, 22);
        (key.action, key.Color) = (action, Palette.SoftText);
        HudButton.Over(plate, 14).Do(press);
        return plate;
    }
}
