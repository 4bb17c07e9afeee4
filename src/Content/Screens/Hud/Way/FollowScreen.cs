using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How far it is to somebody who must be followed: the own car runs behind his on a short piece of road.</summary>
internal static class FollowScreen
{
    /// <summary>With the time that is left.</summary>
    public const float Height = 128;

    private const float width = 560;

    // Shares of the road from the farthest to the nearest allowed distance at which it gets tight.
    private const float far = 0.2f;
    private const float near = 0.9f;

    public static void Build(SceneObject root) => root.Window<HudWindow>("Follow", WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true;
        var group = page.Held(0.5f, 1).Add<ElementGroup>("Distance").At(960 - width / 2 - 30, 156, width + 60, Height);
        group.Opacity = 0;
        var plate = group.AreaOf().Plate("Plate", 20).At(0, 0, width + 60, 76);
        var road = AddRoad(plate);
        var pin = AddPin(page);
        var timer = AddTimer(group.AreaOf());
        var coming = group.Played(0.3f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
        root.Add<FollowIndicator>(follow =>
        {
            (follow.barProgress, follow.roundProgressDistance) = (road, timer);
            (follow.carIndicator, follow.objectAnimation) = (pin, coming);
        });
    });

    public static void ShowSample(Window window)
    {
        var follow = window.Object.Get<FollowIndicator>()!;
        follow.ShowIndicator();
        follow.ShowDistanceTimer(0);
        follow.Progress = 0.35f;
    }

    private static Slider AddRoad(Area plate)
    {
        var road = plate.Field("Road", new PlateStyle(Palette.Main) { Radius = 7 }).At(30, 31, width - 56, 14);
        Part(road.Area, far, near, Palette.Go);
        plate.Icon(Icons.Car, Palette.Special, 2.4f).At(width - 22, 14, 48, 48);
        var own = road.Area.Add<Area>("Own car");
        (own.Position, own.Size, own.Pivot) = (Vector2.Zero, new Vector2(48, 34), new Vector2(0.5f, 0.5f));
        var ground = own.Field("Ground", new PlateStyle(Palette.Text) { Radius = 17, Edge = Palette.DeepInk, EdgeWidth = 3 });
        ground.Area.SetFromTop(0, -17, 48, 48);
        ground.Area.Icon(Icons.Car, Palette.Ink, 2.4f).At(8, 8, 32, 32);
        return road.Object.Add<Slider>(slider => (slider.Interactive, slider.TakesFocus, slider.handleRect) = (false, false, own));
    }

    /// <summary>Thicker than the road, for whoever sees no difference of colour.</summary>
    private static void Part(Area road, float from, float to, Color color)
    {
        var part = road.Field("Right distance", new PlateStyle(color) { Radius = 4 });
        part.Area.Fill(new Margins(0, -6, 0, -6));
        (part.Area.LowerAnchor, part.Area.UpperAnchor) = (new Vector2(from, 0), new Vector2(to, 1));
    }

    /// <summary>Hangs over his car.</summary>
    private static TranslatePosition AddPin(Area page)
    {
        var pin = page.Add<TranslatePosition>("Sign over the car");
        (pin.Area.Size, pin.Area.Pivot, pin.clampToScreen) = (new Vector2(52, 52), new Vector2(0.5f, 0), false);
        var plate = pin.Area.Field("Plate", new PlateStyle(Palette.Special) { Radius = 12, Edge = Palette.Ink.WithAlpha(0.5f), EdgeWidth = 2 }).Covering();
        plate.Live = true; // it moves all the time
        var icon = plate.Area.Icon(Icons.Car, Palette.Ink, 2.3f).Covering(new Margins(8));
        icon.Live = true;
        pin.Object.Active = false;
        return pin;
    }

    /// <summary>Runs while the distance is wrong.</summary>
    private static Slider AddTimer(Area group)
    {
        var track = group.Field("Time left", Style.Track with { Radius = 7 }).At(30, 92, width, 14);
        var fill = track.Area.Field("Left", new PlateStyle(Palette.Stop) { Radius = 7 }).Covering();
        var slider = track.Object.Add<Slider>(slider => (slider.Interactive, slider.TakesFocus, slider.fillRect) = (false, false, fill.Area));
        track.Object.Add<DistanceTimer>().bar = slider;
        track.Object.Active = false;
        return slider;
    }
}
