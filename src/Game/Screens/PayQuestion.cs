using Velmorin.UI.DefinedWindows;

namespace VirovovIror.UI;

/// <summary>Whatever costs coins asks once, with its name and its price.</summary>
public static class PayQuestion
{
    /// <param name="item">Of the store.</param>
    /// <param name="pay">Buys it. Called at once when the player has too few coins, or it is not sold for any: it tells him so.</param>
    public static void Ask(string item, Action pay)
    {
        long price = Core.Store.GetItemCurrencyCost(item), owned = Core.Store.GetCurrencyCount();
        if (price < 0 || owned < price || Core.Store.GetStoreItem(item) is not { } goods)
        {
            pay();
            return;
        }

        var question = new MessageDialogContent
        {
            title = goods.ItemNameLocaleKey,
            text = "payQuestion",
            textParams = [TextUtils.IntFormater(price), TextUtils.IntFormater(owned - price)],
            buttons = ["back", "payYes"]
        };
        question.OnValidate();
        Core.UI.DefinedWindows.MessageDialog.Show(question, answer =>
        {
            if (answer != 1)
                return;

            if (Core.Store.GetItemCurrencyCost(item) == price)
                pay();
            else
                Ask(item, pay); // a service has changed it while he read
        });
    }
}
