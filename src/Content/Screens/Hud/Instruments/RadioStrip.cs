using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using VirovovIror.Radio;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Names the song while the radio plays, below map, view and pause and left of the traffic light.</summary>
internal static class RadioStrip
{
    private const float width = 412, height = 46, left = 50, right = 14;

    /// <summary>Between the end of a name and where it begins anew.</summary>
    private const float gap = 40;

    /// <param name="page">The driving display.</param>
    /// <param name="button">Opens the radio.</param>
    public static void Add(Area page, Area button)
    {
        var place = page.Held(1, 1).Add<Area>("Song").At(1376, 136, width, height).GivesWay();
        var line = place.Add<ElementGroup>("Line").Covering();
        line.Opacity = 0;
        var plate = line.AreaOf().Plate("Plate", 14).Covering();
        plate.Icon(Icons.Music, Palette.SoftText).At(14, 10, 26, 26);
        var names = AddNames(plate, out var labels);
        var picture = button.Icon(Icons.Picture, Palette.Main, 2.4f).At(42, 2, 20, 20);
        picture.Object.Active = false;
        line.Object.Add<RadioButtonContainer>(radio =>
        {
            radio.BackgroundPanel = line.Played(0.3f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
            (radio.ScrollRect, radio.SongNameLabel) = (names, labels);
            (radio.DisplayWindowButton, radio.NotificationIcon) = (button.Object.Add<ElementGroup>(), picture.Object);
        });
        plate.Object.Add<ShowElementWithVPlayerInitialized>();
        line.Object.Add<GameplayPausingMenu>(pause => pause.menuName = "RadioWindow"); // the radio's own window sleeps until it is shown
    }

    /// <summary>Three go round: one is seen, and one waits at each side.</summary>
    private static ScrollRectSnap AddNames(Area plate, out Label[] labels)
    {
        var row = SnappingRow.Make(plate, gap);
        var view = row.Scroller.At(left, 0, width - left - right, height).Area;
        (view.Clips, view.Object.Get<SnappingRow.TouchGround>()!.TakesPointer) = (true, false);
        labels = [.. Enumerable.Range(0, 3).Select(_ => row.Content.Text(Caption.Plain(""), TextStyles.Bold(24)).Running().Wish(least: width - left - right))];
        (row.Snap.carousel, row.Snap.snapToElement) = (true, false);
        (row.Snap.customInteria, row.Snap.customInteriaDecelerationRate) = (true, 1); // it never slows down
        return row.Snap;
    }
}
