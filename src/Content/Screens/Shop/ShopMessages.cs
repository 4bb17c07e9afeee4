using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>What is asked and said round a purchase or a clip. Each names what happened to the coins.</summary>
internal static class ShopMessages
{
    public static void BuildQuery(SceneObject root) => root.Window<ModalWindow>("PurchaseQuery", WindowGroups.Common, (_, page) =>
    {
        const float width = 880, side = 48;
        var panel = page.Popup(width, 460);
        panel.Add<CoinPile>("Coins").At(side, 62, 230, 190).Level = 3;
        panel.Text("shopQuery", Style.PopupTitle).Capitals().FromLeft(320, 108, width - 320 - side);
        panel.Paragraph("shopQueryText", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(320, 152, width - 320 - side, 110);
        var buttons = panel.Row(Style.BottomGap, TextAlign.Right).At(side, 332, width - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
        buttons.Spring();
        buttons.MainButton("shopQueryBuy").Key(Shortcut.Confirm).Wish(400, 88);
    });

    public static void BuildSuccess(SceneObject root) =>
        Build(root, "PurchaseSuccess", Icons.Yes, Palette.Go, "shopSuccess", "shopSuccessText", "resultThanks");

    public static void BuildFail(SceneObject root) =>
        Build(root, "PurchaseFail", Icons.Shop, Palette.Stop, "shopFail", "shopFailText", "ok");

    public static void BuildRestored(SceneObject root) =>
        Build(root, "RestoreSuccess", Icons.Restart, Palette.Go, "shopRestored", "shopRestoredText", "ok");

    private static void Build(
        SceneObject root, string key, Outline icon, Color color, Caption title, Caption text, Caption main, Caption? second = null) =>
        root.Window<ModalWindow>(key, WindowGroups.Common, (_, page) =>
        {
            var frame = MessageFrame.Make(page, icon, color);
            title.ShowOn(frame.Title);
            text.ShowOn(frame.Text);
            if (second != null)
            {
                frame.Buttons.SecondButton(second.Value).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
                frame.Buttons.Spring();
            }

            frame.Buttons.MainButton(main).Key(Shortcut.Confirm).Wish(360, 88);
        });
}
