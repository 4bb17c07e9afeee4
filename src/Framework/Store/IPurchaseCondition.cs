using Velmorin.Store;

namespace TarvoStore.Bindings;

/// <summary>
/// For bindings of items that are not always of use: the player cannot spend coins on what would do nothing.
/// </summary>
public interface IPurchaseCondition
{
    bool CanBePurchased(IStoreItem storeItem, int amount);
}
