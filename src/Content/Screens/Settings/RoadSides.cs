using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror;

namespace Kerbline.Content.Screens.Settings;

internal static class RoadSides
{
    /// <summary>A card for the right side of the road, and one for the left.</summary>
    public static ChoiceGroup BothSides(this Area page, float left, float top)
    {
        const float width = 460, height = 168, gap = 24;
        var pair = page.Add<ChoiceGroup>("Side").At(left, top, 2 * width + gap, height);
        pair.choices =
        [
            Make(pair, "sideRight", "sideRightWhere", isLeft: false).At(0, 0, width, height),
            Make(pair, "sideLeft", "sideLeftWhere", isLeft: true).At(width + gap, 0, width, height)
        ];
        return pair.Bind(PropertyKeys.InvertCamera.Key, PropertyKeys.InvertCamera.Default);
    }

    /// <param name="pair">Both sides.</param>
    /// <param name="name">Of the side.</param>
    /// <param name="where">Countries that a player may know.</param>
    /// <param name="isLeft">Which side it is.</param>
    private static RoadSideCard Make(ChoiceGroup pair, Caption name, Caption where, bool isLeft)
    {
        var plate = pair.Area.Add<PlateWidget>(name.Text);
        var card = plate.Object.Add<RoadSideCard>(made => made.plate = plate);
        card.picture = plate.Area.Add<RoadSidePicture>("Road").At(6, 15, 216, 148);
        card.picture.IsLeft = isLeft;
        card.caption = plate.Area.Text(name, Style.Heading with { Size = 38 }).Capitals().FromLeft(258, 62, 180);
        plate.Area.Text(where, Style.Soft, Palette.SoftText).FromLeft(258, 104, 180);
        card.group = pair;
        card.isOn = !isLeft;
        return card;
    }
}
