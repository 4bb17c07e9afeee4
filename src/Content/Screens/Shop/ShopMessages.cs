using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>What is asked and said round a purchase for money. Each names what happened to the coins.</summary>
internal static class ShopMessages
{
    public static void BuildQuery(SceneObject root) => root.Window<ItemPurchaseWindow>("PurchaseQuery", WindowGroups.System, (window, page) =>
    {
        const float width = 880, side = 48;
        window.news = ShopNews.Question;
        var panel = page.Popup(width, 460);
        panel.Add<CoinPile>("Coins").At(side, 62, 230, 190).Level = 3;
        window.title = panel.Text("", Style.PopupTitle).Capitals().FromLeft(320, 108, width - 320 - side);
        window.text = panel.Paragraph("", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(320, 152, width - 320 - side, 110);
        var buttons = panel.Row(Style.BottomGap, TextAlign.Right).At(side, 332, width - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Do(window.CallBack, false);
        buttons.Spring();
        window.buy = buttons.MainButton("shopQueryBuy").Key(Shortcut.Confirm).Wish(height: 88, least: 400).Do(window.CallBack, true);
    });

    public static void BuildSuccess(SceneObject root) => Build(root, "PurchaseSuccess", ShopNews.Bought, Icons.Yes, Palette.Go, "resultThanks");

    public static void BuildFail(SceneObject root) => Build(root, "PurchaseFail", ShopNews.NotBought, Icons.Shop, Palette.Stop, "ok");

    public static void BuildRestored(SceneObject root) => Build(root, "RestoreSuccess", ShopNews.Restored, Icons.Restart, Palette.Go, "ok");

    public static void BuildNotReady(SceneObject root) => Build(root, "ShopNotReady", ShopNews.NoShop, Icons.Shop, Palette.Stop, "ok");

    /// <summary>After the first thing that was paid with bought coins.</summary>
    public static void BuildKept(SceneObject root) =>
        root.Window<ModalWindow>(OpenCloudPopupAfterFirstPurchase.WindowKey, WindowGroups.Common, (_, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Folder, Palette.Go);
            frame.Title.SetText("shopKept");
            frame.Text.SetText("shopKeptText");
            frame.Buttons.MainButton("ok").Key(Shortcut.Confirm).Wish(height: 88, least: 300).Closes(OpenCloudPopupAfterFirstPurchase.WindowKey);
        });

    private static void Build(SceneObject root, string key, ShopNews news, Outline icon, Color color, Caption main) =>
        root.Window<ItemPurchaseWindow>(key, WindowGroups.System, (window, page) =>
        {
            var frame = MessageFrame.Make(page, icon, color);
            (window.news, window.title, window.text) = (news, frame.Title, frame.Text);
            frame.Buttons.MainButton(main).Key(Shortcut.Confirm).Wish(height: 88, least: 360).Do(window.CallBack, true);
        });
}
