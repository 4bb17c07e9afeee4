using TarvoStore;
using TarvoStore.Bindings;
using Velmorin.Plugins;
using Velmorin.Store;

namespace Kerbline.Plugins.Tests.Store;

/// <summary>A run with a small catalogue and the real store. Everything that the store tells is written down.</summary>
internal sealed class Shop : IDisposable
{
    public const string Catalogue =
        """
        'defaultCurrency': 'Coins',
        'currencies': [
          { 'currencyID': 'Coins', 'isConsumable': true, 'initialAmount': 50, 'currencyPriceFormatLocaleKey': '{0} coins' },
          { 'currencyID': 'Rank' }
        ],
        'storeItems': [
          { 'itemID': 'car', 'itemsCurrencyCosts': [{ 'cost': 400, 'currencyID': 'Coins' }, { 'cost': 5, 'currencyID': 'Rank' }] },
          { 'itemID': 'town', 'itemsCurrencyCosts': [{ 'cost': 100, 'currencyID': 'Coins' }],
            'dependentItems': [{ 'itemID': 'bus' }, { 'itemID': 'token', 'itemCount': 3 }, { 'itemID': 'nowhere' }, { 'itemID': 'town' }] },
          { 'itemID': 'bus' },
          { 'itemID': 'token', 'isConsumable': true, 'itemsCurrencyCosts': [{ 'cost': 10, 'currencyID': 'Coins' }] },
          { 'itemID': 'gift', 'itemsCurrencyCosts': [{ 'cost': 3, 'currencyID': 'Rank' }],
            'bindingClassName': 'TarvoStore.Bindings.CurrencyPackItemBinding',
            'bindingParameters': [{ 'name': 'currency', 'value': 'Coins' }, { 'name': 'count', 'value': '100' }] },
          { 'itemID': 'purse', 'isConsumable': true, 'autoconsumeOnPurchase': true, 'isInapp': true,
            'bindingClassName': 'TarvoStore.Bindings.CurrencyPackItemBinding',
            'bindingParameters': [{ 'name': 'currency', 'value': 'Coins' }, { 'name': 'count', 'value': '60' }] },
          { 'itemID': 'bag', 'isConsumable': true, 'autoconsumeOnPurchase': true,
            'bindingClassName': 'TarvoStore.Bindings.CurrencyPackItemBinding', 'bindingParameters': [{ 'name': 'currency', 'value': 'Coins' }] },
          { 'itemID': 'broken', 'bindingClassName': 'TarvoStore.Bindings.CurrencyPackItemBinding' },
          { 'itemID': 'sack', 'isConsumable': true, 'autoconsumeOnPurchase': true, 'isInapp': true,
            'bindingClassName': 'TarvoStore.Bindings.CurrencyPackItemBinding',
            'bindingParameters': [{ 'name': 'currency', 'value': 'Coins' }, { 'name': 'count', 'value': '500' }] },
          { 'itemID': 'useless', 'isConsumable': true, 'itemsCurrencyCosts': [{ 'cost': 1, 'currencyID': 'Coins' }],
            'bindingClassName': 'Kerbline.Plugins.Tests.Store.Shop+NeverOfUse' }
        ]
        """;

    private readonly FrameworkRun run;

    /// <param name="userFolder">Null: a new player.</param>
    /// <param name="catalogue">The inside of the section.</param>
    public Shop(string? userFolder = null, string catalogue = Catalogue)
    {
        string config =
            "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'Kerbline.Plugins.Tests.Store.TestPlugins' } }, "
            + "'saveConfig': { 'cloudProvider': 'PluginAgents.PluginManageriCloudProvider' }, 'storeConfig': {" + catalogue + "} }";
        Type[] classes = [.. typeof(TarvoStore.Store).Assembly.GetTypes(), typeof(TestPlugins), typeof(NeverOfUse)];
        run = new FrameworkRun(config, userFolder, classes);
        Assert.IsType<TarvoStore.Store>(Store);
        Store.ItemPurchaseSuccess += item => News.Add($"got {item}");
        Store.ItemPurchaseFail += item => News.Add($"refused {item}");
        Store.ItemConsumed += item => News.Add($"used {item}");
        Store.ItemCountChanged += item => News.Add($"{Store.GetItemCount(item)} {item}");
        Store.CurrencyCountChanged += (currency, count) => News.Add($"{count} {currency}");
    }

    public IStoreModule Store => Core.Store;

    public TestPlugins Plugins => (TestPlugins)Core.Plugins;

    public List<string> News { get; } = [];

    public IReadOnlyList<JournalLine> Errors => run.Errors;

    public void Dispose() => run.Dispose();

    public sealed class NeverOfUse : IStoreItemBinding, IPurchaseCondition
    {
        public bool CanBePurchased(IStoreItem storeItem, int amount) => false;

        public void ItemPurchased(IStoreItem storeItem, bool isRestored) { }

        public void Bind(IStoreItem storeItem) { }

        public void Unbind(IStoreItem storeItem) { }
    }
}
