using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>News about points: a coloured field with the number, and why.</summary>
internal static class PointsScreens
{
    private const float height = 88;
    private const float top = 160;
    private const float pointsWidth = 122;

    public static void Build(SceneObject root) =>
        root.Window<PointsNews>("ComfortPoints", WindowGroups.Hud, (window, page) =>
        {
            window.column = page.Held(0.5f, 1);
            var plate = AddPlate(window, window.column);
            var words = AddWords(window, plate);
            window.info = words.Text("", TextStyles.Text(24), Palette.SoftText).Wish(least: 0);
            AddPlace(window, plate);
        });

    /// <summary>For driving without a task.</summary>
    public static void BuildFreeDrive(SceneObject root) => root.Window<FreeDriveNews>(
        "FreeRidePoints", WindowGroups.Hud, (window, page) => AddWords(window, AddPlate(window, page.Held(0.5f, 1))));

    public static void ShowSample(Window window) => ((ComfortPointMessage)window).ShowMessage("redLights", "redLightsWarnInfo", -60);

    private static Area AddWords(ComfortPointMessage window, Area plate)
    {
        var words = plate.Column(2).Wish(least: 0);
        var stack = words.Object.Get<StackLayout>()!;
        (stack.VerticalAlign, stack.Padding) = (VerticalAlign.Middle, new Margins(28, 0, 28, 0));
        window.header = words.Text("", TextStyles.Strong(34)).Capitals().Wish(least: 0);
        return words;
    }

    /// <summary>How far it is back to where it happened.</summary>
    private static void AddPlace(PointsNews window, Area plate)
    {
        var place = plate.Add<FaultPlace>("Place").Wish(170, height);
        place.arrow = place.Area.Add<DirectionArrow>("Arrow").At(8, 20, 48, 48);
        place.arrow.Ink = Palette.Stop;
        place.distance = place.Area.Text(Caption.Plain(""), TextStyles.Strong(38)).FromLeft(66, height / 2, 100).Running();
        (place.message, window.place, window.plate) = (window, place, plate);
    }

    private static Area AddPlate(ComfortPointMessage window, Area column)
    {
        var place = column.Row(0, TextAlign.Centre).At(460, top, 1000, height);
        var plate = place.Plate("News", 14).Wish(height: height);
        (plate.Clips, plate.ClipRadius) = (true, 14);
        plate.Object.Add<StackLayout>(row => (row.IsRow, row.StretchesAcross) = (true, true));
        window.goodImage = AddPraise(plate);
        var field = plate.Add<Area>("Points").Wish(pointsWidth, height);
        window.warnImage = field.Field("Lost", new PlateStyle(Palette.Stop)).Covering().Object;
        window.points = field.Text(Caption.Plain(""), TextStyles.Strong(50)).Centred(pointsWidth / 2, height / 2, 110);
        window.points.SmallestShare = 0.6f; // a long slide brings thousands
        window.penaltyColor = window.rewardColor = Palette.Ink;
        window.autoHide = true;
        window.ComesForAWhile(place, PointsNews.FaultTime, new Vector2(0, 40));
        (window.equalTransitionTime, window.hideTransitionTime) = (false, PointsNews.Rest);
        return plate;
    }

    /// <summary>The ground of the number, and a tick before it: the colour alone is not enough for everybody.</summary>
    private static SceneObject AddPraise(Area plate)
    {
        const float tickWidth = 42;
        var praise = plate.Add<Area>("Won").Wish(tickWidth, height);
        praise.Field("Ground", new PlateStyle(Palette.Go)).At(0, 0, tickWidth + pointsWidth, height);
        praise.Icon(Icons.Yes, Palette.Ink, 3.4f).At(14, 27, 34, 34);
        return praise.Object;
    }
}
