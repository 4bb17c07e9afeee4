using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Settings;

internal static class RoadSides
{
    /// <summary>A card for one side of the road.</summary>
    /// <param name="parent">Where it lies.</param>
    /// <param name="pair">Both sides.</param>
    /// <param name="name">Of the side.</param>
    /// <param name="where">Countries that a player may know.</param>
    /// <param name="isLeft">Which side it is.</param>
    public static RoadSideCard RoadSide(this Area parent, ToggleGroup pair, Caption name, Caption where, bool isLeft)
    {
        var plate = parent.Add<PlateWidget>(name.Text);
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
