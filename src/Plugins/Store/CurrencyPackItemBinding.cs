using System.Globalization;
using Velmorin.Store;

namespace TarvoStore.Bindings;

/// <summary>The item gives an amount of a currency. Its parameters: "currency" and "count".</summary>
public class CurrencyPackItemBinding : IStoreItemBinding
{
    private const string currencyParameter = "currency";
    private const string countParameter = "count";

    private string currendyId = "";
    private int currencyCount;
    private StoreItem? item;

    /// <exception cref="ArgumentException">A parameter is missing or no number.</exception>
    public void Bind(IStoreItem storeItem)
    {
        item = (StoreItem)storeItem;
        currendyId = ValueOf(currencyParameter) is { Length: > 0 } currency ? currency : throw Misformed(currencyParameter);
        if (ValueOf(countParameter) is { } count && !TryParse(count, out currencyCount))
            throw Misformed(countParameter);
    }

    public void Unbind(IStoreItem storeItem) { }

    public void ItemPurchased(IStoreItem storeItem, bool isRestored) => Core.Store.AddCurrency(currendyId, GetCurrencyCount());

    public string GetCurrencyId() => currendyId;

    /// <summary>An outside parameter may change it, or bring it. Nobody pays to lose coins.</summary>
    public int GetCurrencyCount() =>
        TryParse(StoreConfigData.OutsideParameter(item!.itemID, countParameter), out int count) && count > 0 ? count : currencyCount;

    private string? ValueOf(string name) => item!.bindingParameters.Find(parameter => parameter.name == name)?.value;

    private ArgumentException Misformed(string name) =>
        new($"Missing or misformated binding parameter '{name}' for item '{item!.itemID}'");

    private static bool TryParse(string? text, out int value) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);
}
