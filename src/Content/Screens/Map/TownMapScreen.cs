using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Traffic;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Map;

/// <summary>The whole town, with the player, his way and where it ends. The level rests meanwhile.</summary>
internal static class TownMapScreen
{
    private const float column = 360;
    private const float gap = 40;
    private const float lineHeight = 46;
    private const float placeHeight = 50;
    private const int mostPlaces = 8;

    private static readonly (MapSignKind Kind, string Text)[] legend =
    [
        (MapSignKind.Gate, "mapGate"), (MapSignKind.Halt, "mapHalt"), (MapSignKind.Parking, "mapParking"), (MapSignKind.Chosen, "mapChosen")
    ];

    private static readonly Margins frame = new(Style.SideMargin + column + gap, 164, Style.SideMargin, 148);

    public static void Build(SceneObject root) => root.Window<TownMapWindow>(WindowKeys.Map, WindowGroups.Common, (window, page) =>
    {
        page.Backdrop();
        page.Title("mapTitle");
        var whole = page.Add<Area>("Image");
        (whole.LowerAnchor, whole.UpperAnchor) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
        (whole.LowerOffset, whole.UpperOffset) = (new Vector2(-960, 0), new Vector2(960, 0));
        var map = whole.Add<Area>("Markers").Covering(frame);
        (map.Clips, map.ClipRadius) = (true, Style.PanelRadius);
        window.mapImage = map;
        window.guide = map.Object.Add<GPSMapGetTarget>();
        window.ground = map.Add<TownGround>("Ground").Covering();
        map.Add<GPSPathMinimapDrawer>("Way").Covering().Color = Palette.Main;
        window.names = map.Add<TownNames>("Names").Covering();
        window.signs = map.Add<GPSMiniMap>("Signs").Covering();
        window.signs.goalsOnly = true;
        window.names.signs = window.signs;
        var player = map.Add<GPSMarkerPlayer>("Player");
        player.Area.Size = new Vector2(36, 42);
        player.Area.Add<PlayerSign>("Arrow").Covering().Object.Add<MultiplayerMapPlayerVisual>();

        var edge = whole.Add<PlateWidget>("Edge").Covering(frame);
        (edge.Style, edge.TakesPointer) = (new PlateStyle(Color.Clear) { Radius = Style.PanelRadius, Edge = Palette.Edge, EdgeWidth = 2 }, false);
        AddZoom(window, whole);
        AddLegend(window, page);
        window.leave = page.MainCorner().MainButton("mapDriveOn", Icons.Steering).Key(Shortcut.Back).Wish(Style.MainButton.X).Closes(WindowKeys.Map);
    });

    public static void ShowSample(Window window) => ((TownMapWindow)window).Show("Halvesk");

    /// <summary>On the map, at its right edge.</summary>
    private static void AddZoom(TownMapWindow window, Area whole)
    {
        const float size = Style.IconButtonSize, step = 1.6f;
        var corner = whole.Held(1, 0);
        float left = Style.Right - 24 - size, top = 1080 - frame.Bottom - 24 - size;
        corner.IconButton(Icons.Car).At(left, top - 2 * (size + 12), size, size).Do(window.ShowPlayer);
        corner.IconButton(Icons.Nearer).At(left, top - size - 12, size, size).Do(window.Zoom, step);
        corner.IconButton(Icons.Farther).At(left, top, size, size).Do(window.Zoom, 1 / step);
    }

    /// <summary>What the signs mean that are on the map now, where one can be led by a press, and how to move the map.</summary>
    private static void AddLegend(TownMapWindow window, Area page)
    {
        var signs = page.Edge(0, 1).Column(18).At(Style.SideMargin, frame.Top + 8, column, 580);
        Line(signs, "mapYou").Add<PlayerSign>("Sign").At(5, 2, 36, 42).Object.Add<MultiplayerMapPlayerVisual>();
        window.legend = [.. legend.Select(entry =>
        {
            var sign = Line(signs, entry.Text).Add<MapSign>("Sign").At(4, 0, MapSign.Size, lineHeight);
            sign.Kind = entry.Kind;
            return sign;
        })];
        var (others, trophies) = (Line(signs, "mapOthers"), Line(signs, "mapTrophies"));
        MapSigns.Explain(others, trophies);
        foreach (var line in (Area[])[others, trophies])
            line.Object.Add<ShowElementWithGameplayType>(shown => shown.gameplayType = GameplayType.AsyncMultiplayer);

        var places = signs.Column(0).Wish(column);
        for (int i = 0; i < mostPlaces; i++)
            window.places.Add(places.ListRow("", Icons.Destination).Wish(column, placeHeight).Do(window.LeadTo, i));

        // Chosen is explained below the places: it comes with a press on one, and would push another one under the mouse.
        window.legend[^1].Transform.Parent!.ChildIndex = signs.Transform.ChildCount - 1;

        var help = page.Edge(0, 0).Column(14).At(Style.SideMargin, 1080 - frame.Bottom - 170, column, 170);
        help.Object.Get<StackLayout>()!.VerticalAlign = VerticalAlign.Bottom;
        help.Paragraph("mapHelp", Style.Soft, Palette.SoftText).Wish(column);
        help.Paragraph("mapHelpTap", Style.Soft, Palette.Text).Wish(column);
    }

    private static Area Line(Area signs, Caption text)
    {
        var line = signs.Add<Area>("Line").Wish(column, lineHeight);
        line.Text(text, Style.Body).FromLeft(66, lineHeight / 2, column - 66);
        return line;
    }
}
