using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using VirovovIror.Radio;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Each new song tells its name for a while, below map, view and pause and left of the traffic light.</summary>
internal static class RadioStrip
{
    /// <summary>Seconds for which a name is shown.</summary>
    private const float Shown = 6;

    /// <param name="page">The driving display.</param>
    /// <param name="button">Opens the radio.</param>
    public static void Add(Area page, Area button)
    {
        var corner = page.Held(1, 1);
        var line = corner.Add<ElementGroup>("Song").At(1376, 136, 412, 46);
        var plate = line.AreaOf().Plate("Plate", 14).Covering();
        plate.Icon(Icons.Music, Palette.SoftText).At(14, 10, 26, 26);
        var name = plate.Text(Caption.Plain(""), TextStyles.Bold(24)).FromLeft(50, 23, 348);
        line.Opacity = 0;
        var song = line.Played(Shown, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1, overrideAnimationCurve = true, animationCurve = ThereAndGone });
        var picture = button.Icon(Icons.Picture, Palette.Main, 2.4f).At(42, 2, 20, 20);
        picture.Object.Active = false;
        line.Object.Add<RadioButtonContainer>(radio =>
        {
            (radio.SongNameLabel, radio.BackgroundPanel) = (name, song);
            (radio.DisplayWindowButton, radio.NotificationIcon) = (button.Object.Add<ElementGroup>(), picture.Object);
        });
        plate.Object.Add<ShowElementWithVPlayerInitialized>();
        line.Object.Add<GameplayPausingMenu>(pause => pause.menuName = "RadioWindow"); // the radio's own window sleeps until it is shown
    }

    private static Kerbline.Engine.Animation.Curve ThereAndGone =>
        new(new(0, 0, 0, 0), new(0.05f, 1, 0, 0), new(0.9f, 1, 0, 0), new(1, 0, 0, 0));
}
