using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Where to drive, in the upper left corner: the next turns, or without a way over the streets the next gate or place.</summary>
internal static class WayPanel
{
    public const float Width = 400;

    /// <summary>With the first row alone, and what each further one adds.</summary>
    public const float Height = 112;
    public const float RowHeight = 44;

    private const int Turns = 3;

    public static void Add(Area page)
    {
        var panel = page.Held(0, 1).Plate("Way", 20).At(48, 32, Width, Height);
        var place = panel.Add<Area>("Place").At(0, 0, Width, Height);
        var sign = Sign(place);
        var gate = sign.Area.Icon(Icons.Finish, Palette.Ink, 2.3f).At(14, 14, 60, 60);
        var parking = sign.Area.Icon(Icons.Parking, Palette.Ink, 2.3f).At(10, 10, 68, 68);
        var street = sign.Area.Icon(Icons.FreeDrive, Palette.Ink, 2.3f).At(14, 14, 60, 60);
        var (distance, words) = Texts(place);

        var list = panel.Add<Area>("Turns").At(0, 0, Width, Height);
        var rows = new GPSDirectionEntry[Turns];
        rows[0] = NextTurn(list);
        var line = list.Add<PlateWidget>("Line").At(12, Height - 2, Width - 24, 2);
        (line.Style, line.TakesPointer) = (new PlateStyle(Palette.Edge), false);
        for (int i = 1; i < rows.Length; i++)
            rows[i] = LaterTurn(list, Height + (i - 1) * RowHeight);

        var turns = panel.Object.Add<GPSHUDDirection>(made => made.gpsDirectionEntries = rows);
        panel.Object.Add<NextPlace>(next =>
        {
            (next.turns, next.turnList, next.place) = (turns, list.Object, place.Object);
            (next.ground, next.line) = (panel.Object.Get<PlateWidget>()!, line);
            (next.sign, next.gate, next.parking, next.street) = (sign, gate, parking, street);
            (next.distance, next.words) = (distance, words);
        });
    }

    private static PlateWidget Sign(Area row) => row.Field("Sign", new PlateStyle(Palette.Main) { Radius = 14 }).At(12, 12, 88, 88);

    private static (Label Distance, Label Words) Texts(Area row) =>
        (row.Text(Caption.Plain(""), TextStyles.Strong(58)).FromLeft(118, 40, 270).Running(),
            row.Text("", TextStyles.Text(26)).FromLeft(118, 84, 270));

    private static GPSDirectionEntry NextTurn(Area list)
    {
        var row = list.Add<Area>("Next").At(0, 0, Width, Height);
        var sign = Sign(row);
        var (distance, words) = Texts(row);
        return Entry(row, icon => sign.Area.Icon(icon, Palette.Ink, 2.3f).At(12, 12, 64, 64), distance, words);
    }

    private static GPSDirectionEntry LaterTurn(Area list, float top)
    {
        var row = list.Add<Area>("Later").At(0, top, Width, RowHeight);
        var distance = row.Text(Caption.Plain(""), TextStyles.Strong(27)).FromLeft(118, 16, 90).Running();
        var words = row.Text("", TextStyles.Text(25), Palette.SoftText).FromLeft(206, 16, 180);
        var entry = Entry(row, icon => row.Icon(icon, Palette.SoftText).At(41, 0, 32, 32), distance, words);
        entry.isBrief = true;
        return entry;
    }

    private static GPSDirectionEntry Entry(Area row, Func<Outline, IconWidget> draw, Label distance, Label words) =>
        row.Object.Add<GPSDirectionEntry>(entry =>
        {
            entry.leftIcon = draw(Icons.TurnLeft).Object;
            entry.rightIcon = draw(Icons.TurnRight).Object;
            entry.straightIcon = draw(Icons.StraightOn).Object;
            entry.backIcon = draw(Icons.TurnBack).Object;
            entry.backIcon.Add<MirrorScaleOnEvent>(sign => (sign.scale, sign.useRotation) = (new Vector3(-1, 1, 1), false)); // over the other lane
            entry.targetIcon = draw(Icons.Destination).Object;
            (entry.distanceLabel, entry.directionLabel) = (distance, words);
        });
}
