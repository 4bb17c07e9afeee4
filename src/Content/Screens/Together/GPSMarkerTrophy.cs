using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Together;

/// <summary>A trophy on a map. On the small one it is smaller the farther off it lies.</summary>
public sealed class GPSMarkerTrophy : GPSMarker
{
    /// <summary>Metres to the player's vehicle, between which it shrinks, and what is left of it.</summary>
    private const float near = 200, far = 1000, least = 0.34f;

    public void SetTrophy(Transform trophy, bool isSuper)
    {
        Draw(Area, isSuper);
        SetTarget(trophy);
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        if (maxDistance != Vector2.Zero && GameManager.Instance?.Vehicle.Alive() is { } own)
            Transform.LocalScale = new Vector3(ScaleAt(Vector3.Distance(own.Transform.Position, targetPosition)));
    }

    private static float ScaleAt(float distance) => 1 - (1 - least) * Math.Clamp((distance - near) / (far - near), 0, 1);

    internal static void Draw(Area place, bool isSuper)
    {
        var field = place.Add<PlateWidget>("Field").Covering();
        (field.Style, field.TakesPointer, field.Live) =
            (new PlateStyle(isSuper ? Palette.Special : Palette.Main) { Radius = 11, Edge = Palette.Ink, EdgeWidth = 3 }, false, true);
        place.Icon(Icons.Trophy, Palette.Ink, 2.6f).Covering(new Margins(5)).Live = true;
    }
}
