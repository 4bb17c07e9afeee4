using Velmorin.Store;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>What an item costs in real money; nothing where it is not sold.</summary>
public class DisplayItemPrice : Behaviour
{
    private const string free = "0";

    /// <summary>Null: the one beside this component.</summary>
    public Label? label;

    /// <summary>The text of the label has a place for it; else it is the whole text.</summary>
    public bool asParameter;
    public string itemID = "";

    protected override void Created()
    {
        label ??= Object.Get<Label>();
        if (Core.Store.State is not (StoreState.NotInitialized or StoreState.Initializing))
        {
            Show();
            return;
        }

        Core.Store.StoreInitializationSuccess += ShowOnce;
        label?.SetParameter(0, "");
    }

    protected override void Destroyed() => Core.Store?.StoreInitializationSuccess -= ShowOnce;

    private void ShowOnce()
    {
        Core.Store.StoreInitializationSuccess -= ShowOnce;
        Show();
    }

    private void Show()
    {
        string price = Core.Store.GetItemFormattedPrice(itemID, null, PriceFormat.Name);
        price = price == free ? "" : price;
        if (asParameter)
            label?.SetParameter(0, price);
        else
            label?.SetTextDirectly(price);
    }
}
