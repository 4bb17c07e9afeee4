using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Together;

/// <summary>A trophy on a map.</summary>
public sealed class GPSMarkerTrophy : GPSMarker
{
    public void SetTrophy(Transform trophy, bool isSuper)
    {
        Draw(Area, isSuper);
        SetTarget(trophy);
    }

    internal static void Draw(Area place, bool isSuper)
    {
        var field = place.Add<PlateWidget>("Field").Covering();
        (field.Style, field.TakesPointer, field.Live) = (new PlateStyle(isSuper ? Palette.Special : Palette.Main) { Radius = 11, Edge = Palette.Ink, EdgeWidth = 3 }, false, true);
        place.Icon(Icons.Trophy, Palette.Ink, 2.6f).Covering(new Margins(5)).Live = true;
    }
}
