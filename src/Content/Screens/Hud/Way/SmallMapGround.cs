using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// The streets under the small map: a picture of the surroundings that is turned and moved. A new one is taken beside the game when the
/// player comes near its edge, and for another scale.
/// </summary>
public sealed class SmallMapGround : Sign
{
    /// <summary>Units from the player to the farthest corner of the map.</summary>
    private const float sight = 260;

    /// <summary>Units from the player to the edges of a new picture.</summary>
    private const float reach = 480;

    private GPSCameraPlayer? view;
    private MapPicture? map;
    private (string? Scenery, bool Mirrored) known;
    private Operation<Picture>? coming;
    private (Rect Place, float Pixels) asked;
    private Picture? picture;
    private (Rect Place, float Pixels) shown;

    public SmallMapGround() => Live = true;

    protected override void Frame()
    {
        view ??= Object.GetInParents<GPSCameraPlayer>();
        var wanted = (GameManager.Instance?.lastLoadedScenery, PlayerInput.Instance.ReverseSteering.Value);
        if (wanted != known)
        {
            known = wanted;
            map = SceneryCatalogue.Map(known.Scenery, known.Mirrored);
            (asked, coming) = (default, null);
        }

        if (coming is { IsDone: true })
        {
            World.Destroy(picture);
            (picture, shown, coming) = (coming.Result, asked, null);
        }

        if (map == null || view == null || coming != null || Area.Sheet is not { } sheet)
            return;

        float pixels = view.WantedScale * sheet.Scale;
        if (asked.Pixels == pixels && Holds(asked.Place, Around(view, sight, map.Town)))
            return;

        asked = (Around(view, reach, map.Town), pixels);
        coming = Take(map, asked.Place, pixels);
    }

    protected override void Destroyed() => World.Destroy(picture);

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), MapPicture.Land);
        if (view == null || picture.Alive() is not { } streets)
            return;

        var place = shown.Place;
        painter.Move(size / 2 + view.playerPlace, -view.Heading, view.Scale);
        painter.Picture(streets, place with { X = place.X - view.Middle.X, Y = place.Y - view.Middle.Y }, Color.White);
        painter.Back();
    }

    /// <summary>A method of its own, so that frames without a new picture make no garbage.</summary>
    private static Operation<Picture> Take(MapPicture town, Rect place, float pixels) => Background.Run(_ => town.Take(place, pixels));

    /// <summary>The part of the town within so many units of the player, in metres.</summary>
    private static Rect Around(GPSCameraPlayer view, float units, Rect town)
    {
        float metres = units / view.WantedScale;
        var least = Vector2.Clamp(view.Middle - new Vector2(metres), town.Min, town.Max);
        var most = Vector2.Clamp(view.Middle + new Vector2(metres), town.Min, town.Max);
        return new Rect(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    private static bool Holds(Rect outer, Rect inner)
    {
        const float tolerance = 0.01f;
        outer = outer.Inset(-tolerance);
        return outer.Contains(inner.Min) && outer.Contains(inner.Max);
    }
}
