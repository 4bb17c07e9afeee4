using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>The trial shop: packs of coins. The smallest that is enough for the player's goal is chosen at first.</summary>
internal static class CoinPacksScreen
{
    public const string Key = "CoinPacks";

    private const float left = Style.SideMargin + CoinGoal.Width + 24;
    private const float width = Style.Right - left;
    private const float gap = 20;
    private const float cardWidth = (width - 3 * gap) / 4;
    private const float cardHeight = 500;

    public static void Build(SceneObject root) => root.Window<CoinPacksWindow>(Key, WindowGroups.Common, (window, page) =>
    {
        page.Backdrop();
        page.Title("coinShopTitle");
        var part = page.Held(0.5f, 0.5f);
        window.goal = CoinGoal.Add(part);
        var bottom = page.BottomBar().At(Style.SideMargin, Style.BottomBar, 1340, Style.SecondHeight); // four buttons, and a short main one
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(Key);
        window.restore = bottom.SecondButton("shopRestore", Icons.Restart).Do(window.Restore).Object;
        AddClip(bottom);
        AddCalm(bottom);

        var goods = part.Add<Area>("Goods").Covering();
        window.goods = goods.Object;
        window.packs = [.. ShopGoods.Packs.Select((_, i) => AddPack(goods, i))];
        window.allPrice = AddAll(goods.Card("All").At(left, CoinGoal.Top + cardHeight + gap, width, CoinGoal.Height - cardHeight - gap));
        window.main = page.MainCorner().MainButton("shopBuy").Key(Shortcut.Confirm).Wish(Style.MainButton.X).Do(window.BuyChosen);

        root.Add<OpenCloudPopupAfterFirstPurchase>();
        window.waiting = AddState(part, "Waiting").Object;
        window.waiting.GetOrAdd<Area>().StateField(null, "shopWaiting", "shopWaitingText", Palette.Main).Add<Area>("None").Wish(1, 1);
        var silent = AddState(part, "Silent");
        window.silent = silent.Object;
        window.retry = silent.StateField(Icons.Shop, "shopNotReady", "shopNotReadyText", Palette.Stop)
            .SecondButton("togetherRetry", Icons.Restart).Wish(380).Do(window.AskAgain);
    });

    private static Area AddState(Area part, string name) => part.Panel(name).At(left, CoinGoal.Top, width, CoinGoal.Height);

    /// <summary>Pays more to whoever has better vehicles.</summary>
    private static void AddClip(Area bottom)
    {
        var clip = bottom.SecondButton("clipShort", Icons.Clip)
            .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.SignCoins);
        var sum = clip.Area.CoinSum(Caption.Plain(""), 30);
        clip.Do(sum.Object.Add<WatchVideoForCurrencyButton>(watch =>
            (watch.wideoKey, watch.itemValueCountLabel, watch.TakesFocus) = (AdvertPlaces.SignCoins, sum, false)).Press);
    }

    /// <summary>For whoever still sees adverts.</summary>
    private static void AddCalm(Area bottom) => bottom.SecondButton(StoreKeys.RemoveAds).With<PlateButton, ShowElementWithAds>()
        .Sells(StoreKeys.RemoveAds, static _ => { });

    /// <summary>What sells the item lies in its card, which takes the presses. Tools also show such cards where there is no shop.</summary>
    public static void Sells(this PlateButton card, string item, Action<BuyIAPButton> show)
    {
        if (!ShopGoods.AreSold)
            return;

        var place = card.Area.Add<Area>("Sale");
        place.Object.Add<LayoutSize>(size => size.Ignored = true);
        card.Do(place.Object.Add<BuyIAPButton>(sale =>
        {
            (sale.storeItemKey, sale.button, sale.TakesFocus) = (item, card, false);
            show(sale);
        }).Buy);
    }

    private static CoinPackCard AddPack(Area part, int number)
    {
        var button = part.Card($"Pack {number + 1}").At(left + number * (cardWidth + gap), CoinGoal.Top, cardWidth, cardHeight);
        var area = button.Area;
        return button.Object.Add<CoinPackCard>(card =>
        {
            card.chosen = area.Add<Area>("Chosen").Covering();
            card.chosen.Rim(Palette.Main, 4);
            card.chosen.Row(0, TextAlign.Centre).At(0, 28, cardWidth, 32).Badge("shopEnough", Palette.Main);
            area.Add<CoinPile>("Coins").At(cardWidth / 2 - 112, 96, 224, 190).Level = number + 2;
            var count = area.Text("", TextStyles.Strong(62)).Centred(cardWidth / 2, 340, cardWidth);
            button.Sells(ShopGoods.PackId(number), sale => sale.itemValueCountLabel = count);
            area.Text("coins", Style.Soft, Palette.SoftText).Centred(cardWidth / 2, 384, cardWidth);
            card.price = AddPrice(area, 24, cardHeight - 84);
        });
    }

    private static Label AddAll(PlateButton card)
    {
        float height = CoinGoal.Height - cardHeight - gap;
        var area = card.Area;
        string[] vehicles = ["Grent_L8", "Zerith", "Hollin_M8"];
        for (int i = 0; i < vehicles.Length; i++)
            area.Vehicle(vehicles[i], -30 + i * 150, -2 + i % 2 * 30, 340);

        var name = area.Text("", TextStyles.Strong(46)).Capitals().FromLeft(570, 96, 290);
        var info = area.Paragraph("", Style.Soft, Palette.SoftText).At(570, 128, 280, 70);
        card.Sells(StoreKeys.Deluxe, sale => (sale.itemNameLabel, sale.itemDescriptionLabel) = (name, info));
        return AddPrice(area, width - cardWidth + 24, height / 2 - 30);
    }

    private static Label AddPrice(Area card, float left, float top)
    {
        var field = card.Add<PlateWidget>("Price").At(left, top, cardWidth - 48, 60);
        (field.Style, field.TakesPointer) = (new PlateStyle(Palette.Ink.WithAlpha(0.55f)) { Radius = Style.ButtonRadius }, false);
        return field.Area.Text("", TextStyles.Value(34)).Centred(cardWidth / 2 - 24, 30, cardWidth);
    }
}
