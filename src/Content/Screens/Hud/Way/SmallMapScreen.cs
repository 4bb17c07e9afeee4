using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Together;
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
        window.Object.Add<GameplayPausingMenu>(pause => pause.menuName = WindowKeys.Map); // the large map sleeps until it is shown
        var corner = page.Held(0, 0);
        window.content = corner.Add<ElementGroup>("Minimap").At(0, 0, Size, Size);
        window.content.Object.Add<GoesWithInstruments>();
        var map = window.content.AreaOf();
        map.LowerAnchor = map.UpperAnchor = map.Pivot = Vector2.Zero;
        (map.Position, map.Size, map.Clips, map.ClipRadius) = (new Vector2(48, 32), new Vector2(Size), true, radius);

        var shown = map.Add<Area>("Shown").Covering();
        AddMap(shown, player, border);
        var frame = shown.Add<PlateWidget>("Frame").Covering();
        (frame.Style, frame.TakesPointer) = (Palette.HudPlate(radius) with { Fill = Color.Clear }, false);
        window.Object.Add<FollowsCarMap>(follower => (follower.map, follower.neighbour) = (shown.Object, corner));
    });

    /// <summary>Streets, way and signs. Something above them has to be their <see cref="GPSCameraPlayer"/>.</summary>
    /// <param name="map">Covered by them.</param>
    /// <param name="player">Units from its middle.</param>
    /// <param name="border">Signs of far places stay so far from the edge.</param>
    public static void AddMap(Area map, Vector2 player, float border)
    {
        map.Add<SmallMapGround>("Ground").Covering();
        map.Add<GPSPathMinimapDrawer>("Way").Covering().Color = Palette.Main;
        var signs = map.Add<GPSMiniMap>("Signs").Covering();
        var rim = map.Add<RadarRim>("Radar").Covering();
        (signs.border, rim.border, rim.signs) = (border, border, signs);
        var arrow = map.Add<PlayerSign>("Player").At(0, 0, 36, 42);
        arrow.Object.Add<MultiplayerMapPlayerVisual>();
        arrow.Area.LowerAnchor = arrow.Area.UpperAnchor = new Vector2(0.5f);
        arrow.Area.Position = player;
    }
}
