using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Five stars, and a word for each. Three or fewer lead to a question what should be better.</summary>
internal static class RateScreen
{
    private const float width = 1040;
    private const float height = 600;
    private const float side = 48;
    private const float star = 132;

    private static readonly string[] words = ["rate1", "rate2", "rate3", "rate4", "rate5"];

    public static void Build(SceneObject root) => root.Window<ModalWindow>("RateStars", WindowGroups.Common, (window, page) =>
    {
        const int lit = 4;
        var panel = page.Popup(width, height);
        panel.Text("rateTitle", Style.PopupTitle).Capitals().Centred(width / 2, 92, width - 2 * side);
        var row = panel.Add<Area>("Stars").At((width - 5 * (star + 16)) / 2, 156, 5 * (star + 16), star);
        for (int i = 0; i < words.Length; i++)
        {
            var button = row.QuietButton("").At(i * (star + 16) + 8, 0, star, star);
            button.caption!.Object.Active = false;
            button.isMainAction = true;
            var sign = button.Area.Add<Stars>("Star");
            sign.Covering(new Margins(10));
            (sign.Of, sign.Won) = (1, i < lit ? 1 : 0);
            sign.Object.Add<LayoutSize>(size => size.Ignored = true);
            if (i == lit - 1)
                window.firstControl = button;
        }

        panel.Text(words[lit - 1], Style.Heading, Palette.Main).Centred(width / 2, 344, width - 2 * side);
        panel.Text("rateHint", Style.Body, Palette.SoftText).Centred(width / 2, 398, width - 2 * side);
        var buttons = panel.Row(Style.BottomGap).At(side, height - 128, width - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
        buttons.Spring();
        buttons.MainButton("rateGive").Key(Shortcut.Confirm).Wish(400, 88);
    });

    public static void BuildWords(SceneObject root) => root.Window<ModalWindow>("RateWords", WindowGroups.Common, (_, page) =>
    {
        var panel = page.Popup(width, height);
        panel.Text("rateWhy", Style.PopupTitle).Capitals().FromLeft(side, 92, 640);
        var given = panel.Add<Stars>("Given").At(width - side - 230, 68, 230, 46);
        (given.Of, given.Won) = (5, 2);
        var field = panel.Field("Why").At(side, 150, width - 2 * side, 220);
        field.Text = "The sensor beeps so late that I have touched the wall already.";
        panel.Text("rateWhere", Style.Soft, Palette.SoftText).FromLeft(side, 404, width - 2 * side);
        var buttons = panel.Row(Style.BottomGap).At(side, height - 128, width - 2 * side, 88);
        buttons.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
        buttons.Spring();
        buttons.MainButton("rateSend", Icons.Mail).Wish(400, 88);
    });
}
