using Kerbline.Content.Look;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>Names of streets and places, over the player's way. They keep their size; those of streets wait until there is room.</summary>
public sealed class TownNames : Sign
{
    private static readonly TextStyle streetName = TextStyles.Text(22) with { Width = 80, Weight = 550, Edge = Palette.DeepInk, EdgeWidth = 3 };
    private static readonly TextStyle placeName = TextStyles.Bold(24) with { Width = 85, Edge = Palette.DeepInk, EdgeWidth = 4 };

    private const float halfSign = 20, row = 34; // units

    private ITownMap? view;

    /// <summary>Lie over them, as the player does: the name of a place stands below or above whatever would cover it.</summary>
    public GPSMiniMap signs = null!;

    public IReadOnlyList<MapName> Names { get; set => Change(ref field, value); } = [];

    protected override void Paint(Painter painter, Vector2 size)
    {
        view ??= Object.GetInParents<ITownMap>();
        if (view == null)
            return;

        foreach (var name in Names)
        {
            var place = view.Place(MapPlane.ToWorld(name.At));
            Write(painter, name, name.Room == 0 ? Whole(size / 2 + Free(place, name), name, size.X) : size / 2 + place, view.Scale);
        }
    }

    /// <summary>A place at the edge of the map has its name beside it, not half outside.</summary>
    private static Vector2 Whole(Vector2 place, MapName name, float width)
    {
        const float edge = 12;
        float half = placeName.Measure(Core.Locale.GetString(name.TextKey)).X / 2 + edge;
        return place.X < -half || place.X > width + half || width < 2 * half ? place : place with { X = Math.Clamp(place.X, half, width - half) };
    }

    private Vector2 Free(Vector2 place, MapName name)
    {
        var reach = new Vector2(placeName.Measure(Core.Locale.GetString(name.TextKey)).X / 2 + halfSign, row);
        foreach (int rows in (ReadOnlySpan<int>)[0, -1, 1, -2, 2])
        {
            var there = place with { Y = place.Y + rows * row };
            if (!signs.Covers(there, reach) && !PlayerCovers(there, reach))
                return there;
        }

        return place;
    }

    private bool PlayerCovers(Vector2 place, Vector2 reach) =>
        GameManager.Instance?.Vehicle.Alive() is { } player && Vector2.Abs(view!.Place(player.Transform.Position) - place) is var away
        && away.X < reach.X && away.Y < reach.Y;

    private static void Write(Painter painter, MapName name, Vector2 place, float scale)
    {
        const float middle = 0.356f; // of the size
        string text = Core.Locale.GetString(name.TextKey);
        bool isStreet = name.Room > 0;
        if (isStreet && streetName.Measure(text).X > name.Room * scale)
            return;

        var style = isStreet ? streetName : placeName;
        painter.Move(place, name.Turn);
        painter.Text(text, style, new Vector2(0, -middle * style.Size), isStreet ? Color.Hex(0xD5DEEC) : Palette.Text, TextAlign.Centre);
        painter.Back();
    }
}
