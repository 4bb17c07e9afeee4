using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>
/// Too few coins for a vehicle: how many are missing, and the two shortest ways to them. In the trial the smallest pack that is
/// enough takes the place of the clip.
/// </summary>
internal static class OfferWithWaysScreen
{
    private const float width = 1240, height = 600, left = 580, side = 48, room = width - left - side;

    public static void Build(SceneObject root) => root.Window<ModalWindow>("OfferWithWays", WindowGroups.Common, (_, page) =>
    {
        var panel = page.Popup(width, height);
        panel.Vehicle("Pelka_Gelato", -14, 40, 620);
        panel.Text("vehicle18", Style.PopupTitle).Capitals().FromLeft(left, 96, room);
        panel.Text("vehicle18Info", Style.Soft, Palette.SoftText).FromLeft(left, 140, room);
        var way = panel.Row(14).At(left, 188, room, 44);
        way.CoinSum(Caption.Plain("1,240"), 40, Palette.Text);
        way.Text("coinGoalOf", Style.Body, Palette.SoftText);
        panel.Add<ProgressBar>("Way").At(left, 246, room, 20).Share = 1240f / 2800;
        panel.Paragraph("offerMissingShort", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(left, 290, room, 110);

        var buttons = panel.Row(Style.BottomGap, TextAlign.Right).At(side, height - 128, width - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
        buttons.Spring();
        var clip = buttons.SecondButton("clipShort", Icons.Clip).Wish(height: 80);
        clip.Area.CoinSum(Caption.Plain("+75"), 30);
        buttons.MainButton("coinWayMission", Icons.Play).Key(Shortcut.Confirm).Wish(450, 88);
    });
}
