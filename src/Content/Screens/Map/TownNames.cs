using Kerbline.Content.Look;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>Names of streets and places, over the player's way. They keep their size; those of streets wait until there is room.</summary>
public sealed class TownNames : Sign
{
    private static readonly TextStyle streetName = TextStyles.Text(22) with { Width = 80, Weight = 550, Edge = Palette.DeepInk, EdgeWidth = 3 };
    private static readonly TextStyle placeName = TextStyles.Bold(24) with { Width = 85, Edge = Palette.DeepInk, EdgeWidth = 4 };

    private static readonly Vector2 reach = new(60, 34); // units: half a name and half a sign

    private ITownMap? view;

    /// <summary>Lie over them: the name of a place stands below its sign.</summary>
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
            if (name.Room == 0 && signs.Covers(place, reach))
                place.Y -= reach.Y;

            Write(painter, name, size / 2 + place, view.Scale);
        }
    }

    private static void Write(Painter painter, MapName name, Vector2 place, float scale)
    {
        const float letter = 0.48f, middle = 0.356f; // of the size
        string text = Core.Locale.GetString(name.TextKey);
        bool isStreet = name.Room > 0;
        if (isStreet && text.Length * letter * streetName.Size > name.Room * scale)
            return;

        var style = isStreet ? streetName : placeName;
        painter.Move(place, name.Turn);
        painter.Text(text, style, new Vector2(0, -middle * style.Size), isStreet ? Color.Hex(0xD5DEEC) : Palette.Text, TextAlign.Centre);
        painter.Back();
    }
}
