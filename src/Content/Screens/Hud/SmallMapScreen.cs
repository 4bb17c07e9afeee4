using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Traffic;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The streets round the player in the lower left corner. Ahead is up.</summary>
internal static class SmallMapScreen
{
    public const float Size = 300;

    private const float radius = 24;

    /// <summary>Signs of far places stay so far from the edge.</summary>
    private const float border = 26;

    /// <summary>More of what lies ahead than of what lies behind.</summary>
    private static readonly Vector2 player = new(0, -50);

    public static void Build(SceneObject root) => root.Window<SmallMapWindow>(WindowKeys.MinimapHud, WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true;
        window.Object.Add<GPSCameraPlayer>(view => view.playerPlace = player);
        window.content = page.Add<ElementGroup>("Minimap").At(0, 0, Size, Size);
        var map = window.content.AreaOf();
        map.LowerAnchor = map.UpperAnchor = map.Pivot = Vector2.Zero;
        (map.Position, map.Size, map.Clips, map.ClipRadius) = (new Vector2(48, 32), new Vector2(Size), true, radius);

        map.Add<SmallMapGround>("Ground").Covering();
        var way = map.Add<GPSPathMinimapDrawer>("Way").Covering();
        (way.Color, way.reach) = (Palette.Main, 400);
        map.Add<BayOnMap>("Bay").Covering();
        map.Add<GPSMiniMap>("Traffic").Covering().Color = Color.Hex(0xC6D2E6);
        var north = Mark(map, "North", 36, Palette.DeepInk.WithAlpha(0.9f));
        north.Area.Text(Caption.Plain("N"), TextStyles.Strong(25)).Centred(18, 18, 36).Live = true;
        north.targetPosition = new Vector3(0, 0, 1e6f);
        MapMarks.Add(map, name => Mark(map, name, 38, Palette.Main));
        var arrow = map.Add<PlayerSign>("Player").At(0, 0, 36, 42);
        arrow.Area.LowerAnchor = arrow.Area.UpperAnchor = new Vector2(0.5f);
        arrow.Area.Position = player;

        var frame = map.Add<PlateWidget>("Frame").Covering();
        (frame.Style, frame.TakesPointer, frame.Live) = (Palette.HudPlate(radius) with { Fill = Color.Clear }, false, true);
    });

    private static GPSMarker Mark(Area map, string name, float size, Color color)
    {
        var mark = map.Add<GPSMarker>(name);
        mark.Area.Size = new Vector2(size);
        (mark.maxDistance, mark.seenFrom) = (new Vector2(Size / 2 - border), player);
        var disc = mark.Area.Field("Disc", new PlateStyle(color) { Radius = size / 2, Edge = Palette.Ink.WithAlpha(0.7f), EdgeWidth = 2 }).Covering();
        disc.Live = true;
        return mark;
    }
}
