using System.Globalization;
using TarvoStore.Config;
using Velmorin.Data;
using Velmorin.Store;

namespace TarvoStore;

/// <summary>
/// The configured currencies and items. Outside parameters may change single prices and amounts: see <see cref="CostOf"/>,
/// <see cref="ParametersOf"/> and <see cref="InitialAmountOf"/>. Of two entries with one id the first counts.
/// </summary>
internal sealed class StoreConfigData
{
    private const string itemKey = "STORE_ITEM_";

    private StoreConfig? configuration;

    /// <summary>True without a configuration.</summary>
    public bool SavesEachChange => configuration?.enableAggresiveSaving != false;

    public IReadOnlyList<Currency> Currencies => configuration?.currencies ?? [];

    public IReadOnlyList<StoreItem> Items => configuration?.storeItems ?? [];

    public StorePopupsConfig Popups => configuration?.popups ?? new StorePopupsConfig();

    /// <summary>One without an id when none is configured.</summary>
    public Currency DefaultCurrency => Currency(configuration?.defaultCurrency) ?? new Currency();

    /// <summary>A patch came while the game runs.</summary>
    public event Action? ConfigUpdated;

    public void Load(Container? section)
    {
        configuration = section?.Deserialize<StoreConfig>();
        if (configuration != null)
            configuration.UpdatedExternally += OnUpdated;
    }

    public void Unload()
    {
        if (configuration != null)
            configuration.UpdatedExternally -= OnUpdated;

        configuration = null;
    }

    public StoreItem? Item(string? id)
    {
        if (configuration == null)
            Log.ErrorFormat("Undefined item {0}", id);

        return configuration?.storeItems.Find(item => item.itemID == id);
    }

    public Currency? Currency(string? id) => configuration?.currencies.Find(currency => currency.currencyID == id);

    public bool IsConsumable(string itemId) => Item(itemId)?.isConsumable == true;

    public bool IsCurrencyConsumable(string currencyId) => Currency(currencyId)?.isConsumable == true;

    /// <summary>-1 when the item has no price in that currency.</summary>
    public long CostOf(string itemId, string currencyId)
    {
        if (Item(itemId)?.itemsCurrencyCosts.Find(cost => cost.currencyID == currencyId) is not { } configured)
            return -1;

        long cost = Changed($"{itemKey}COST_{itemId}_{currencyId}") ?? configured.cost;
        return Math.Max(cost, -1);
    }

    /// <summary>Null when it has none at all. Of two with one name the last counts.</summary>
    public Dictionary<string, string>? ParametersOf(string itemId)
    {
        if (Item(itemId)?.bindingParameters is not { Count: > 0 } parameters)
            return null;

        var values = new Dictionary<string, string>();
        foreach (var parameter in parameters)
            values[parameter.name] = OutsideParameter(itemId, parameter.name) ?? parameter.value;

        return values;
    }

    /// <summary>Also for one that is not configured. Null: there is none outside.</summary>
    public static string? OutsideParameter(string itemId, string name) => Outside($"{itemKey}PARAMETER_{itemId}_{name}");

    /// <summary>What a new player has.</summary>
    public long InitialAmountOf(Currency currency)
    {
        long amount = Changed($"CURRENCY_INITIAL_AMOUNT_{currency.currencyID}") ?? currency.initialAmount;
        return Math.Max(amount, 0);
    }

    private static long? Changed(string key) =>
        long.TryParse(Outside(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value) ? value : null;

    private static string? Outside(string key) =>
        Core.Plugins?.Config.GetParameter(key.ToUpperInvariant(), null) is { Length: > 0 } value ? value : null;

    private void OnUpdated() => ConfigUpdated?.Invoke();
}
