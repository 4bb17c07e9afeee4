using Velmorin.UI.DefinedWindows;

namespace VirovovIror.UI;

/// <summary>Whatever costs coins asks once, with its name and its price.</summary>
public static class PayQuestion
{
    /// <param name="item">Of the store.</param>
    /// <param name="pay">Buys it. Called at once when the player has too few coins, or it is not sold for any: it tells him so.</param>
    /// <param name="name">Text key of what it is where the player buys it; null: as in the store.</param>
    public static void Ask(string item, Action pay, string? name = null)
    {
        if (Core.Store.GetStoreItem(item) is { } goods)
            Ask(name ?? goods.ItemNameLocaleKey, "payYes", () => Core.Store.GetItemCurrencyCost(item), pay);
        else
            pay();
    }

    /// <param name="name">Text key of what it is.</param>
    /// <param name="yes">Text key of the button that pays.</param>
    /// <param name="cost">Now, in coins; a service may change it while the player reads.</param>
    /// <param name="pay">As above.</param>
    public static void Ask(string name, string yes, Func<long> cost, Action pay)
    {
        long price = cost(), owned = Core.Store.GetCurrencyCount();
        if (price < 0 || owned < price)
        {
            pay();
            return;
        }

        var question = new MessageDialogContent
        {
            title = name,
            text = "payQuestion",
            textParams = [TextUtils.IntFormater(price), TextUtils.IntFormater(owned - price)],
            buttons = ["back", yes]
        };
        question.OnValidate();
        Core.UI.DefinedWindows.MessageDialog.Show(question, answer =>
        {
            if (answer != 1)
                return;

            if (cost() == price)
                pay();
            else
                Ask(name, yes, cost, pay);
        });
    }
}
