using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using TarvoStore.UI;
using Velmorin.Store;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Asks before a purchase for real money, or tells how it ended: always about this very thing.</summary>
public sealed class ItemPurchaseWindow : StoreWindow
{
    public ShopNews news;
    public Label title = null!;
    public Label text = null!;

    /// <summary>Only on the question.</summary>
    public PlateButton? buy;

    public override void Show(string? purchasedItem, Action<bool>? callback)
    {
        Fill(purchasedItem ?? "");
        base.Show(purchasedItem, callback);
    }

    private void Fill(string item)
    {
        int coins = ShopWords.CoinsIn(item);
        var goal = coins > 0 ? SavingGoal.Current : null;
        switch (news)
        {
            case ShopNews.Question:
                string price = ShopWords.PriceOf(item);
                title.SetTextDirectly(ShopWords.NameOf(item));
                buy!.caption!.SetText("shopQueryBuy", price);
                if (goal is { Missing: > 0 } && goal.Missing <= coins)
                    text.SetText("shopQueryGoal", price, goal.Name);
                else
                    text.SetText("shopQueryText", price);
                break;
            case ShopNews.Bought:
                title.SetText(coins > 0 ? "shopSuccess" : "shopSuccessAll", ShopWords.Number(coins));
                if (goal == null)
                    text.SetText("shopSuccessText", ShopWords.OwnCoins);
                else
                    text.SetText("shopSuccessGoal", ShopWords.OwnCoins, goal.Name, ShopWords.Number(goal.Price));
                break;
            case ShopNews.NotBought:
                title.SetText("shopFail");
                text.SetText("shopFailText");
                break;
            case ShopNews.Restored:
                ShowRestored();
                break;
            default:
                title.SetText("shopNotReady");
                text.SetText("shopNotReadyText");
                break;
        }
    }

    private void ShowRestored()
    {
        string[] found =
        [
            .. Core.Store.GetAllItems().Where(item => item.IsInapp && Core.Store.IsItemPurchasedForRealMoney(item.ItemID))
                .Select(item => ShopWords.NameOf(item.ItemID))
        ];
        title.SetText("shopRestored");
        if (found.Length > 0)
            text.SetText("shopRestoredText", TextUtils.List(found));
        else
            text.SetText("shopRestoredNone");
    }
}

public enum ShopNews
{
    Question,
    Bought,
    NotBought,
    Restored,
    NoShop,
}
