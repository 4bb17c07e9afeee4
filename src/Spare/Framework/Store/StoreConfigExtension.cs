using Velmorin.Data.Config;

namespace TarvoStore.Config;

/// <summary>More currencies and items from another place.</summary>
public class StoreConfigExtension : ConfigNodeExtension
{
    public List<Currency> currencies = [];
    public List<StoreItem> storeItems = [];

    public override Type ExtendedType => typeof(StoreConfig);

    public override void MergeTo(ConfigNode node)
    {
        if (node is not StoreConfig config)
            return;

        config.currencies.AddRange(currencies);
        config.storeItems.AddRange(storeItems);
    }
}
