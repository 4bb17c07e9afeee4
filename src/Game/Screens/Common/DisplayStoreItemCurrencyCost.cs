using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>What an item costs in coins; in another colour while the player has too few.</summary>
public class DisplayStoreItemCurrencyCost : Behaviour
{
    private const string CURRENCY_NAME = TarvoStore.StoreKeys.Coins;

    private string itemID = "";

    /// <summary>Null: the one beside this component.</summary>
    public Label? label;

    /// <summary>A text with {0} for the price; empty: the bare number.</summary>
    [KeyOf(KeyKind.Text)]
    public string displayFormatLocaleKey = "";
    public bool changeColor = true;
    public Color affordable = Color.White;
    public Color tooDear = new(1, 0, 0);

    [Copied(false)]
    public string ItemID
    {
        get => itemID;
        set
        {
            itemID = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        if ((label ??= Object.Get<Label>()) is not { } shown || itemID == "")
            return;

        long cost = Core.Store.GetItemCurrencyCost(itemID);
        if (cost < 0)
            shown.SetText(""); // only a rank brings it
        else if (displayFormatLocaleKey == "")
            shown.SetTextDirectly(cost.ToString("n0"));
        else
            shown.SetText(displayFormatLocaleKey, cost.ToString("n0"));

        shown.Color = changeColor && Core.Store.GetCurrencyCount(CURRENCY_NAME) < cost ? tooDear : affordable;
    }

    protected override void Created()
    {
        Refresh();
        Core.Store.CurrencyCountChanged += HandleCurrency;
        ApplicationInitialization.Refresh += Refresh;
    }

    protected override void Destroyed()
    {
        Core.Store?.CurrencyCountChanged -= HandleCurrency;
        ApplicationInitialization.Refresh -= Refresh;
    }

    private void HandleCurrency(string currency, long count)
    {
        if (currency == CURRENCY_NAME)
            Refresh();
    }
}
