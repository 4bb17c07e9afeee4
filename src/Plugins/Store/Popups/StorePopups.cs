using TarvoStore.Config;

namespace TarvoStore.UI;

internal sealed class StorePopups
{
    public StorePopup PurchaseQueryPopup { get; } = new();

    public StorePopup PurchaseSuccessPopup { get; } = new();

    public StorePopup PurchaseFailPopup { get; } = new();

    public StorePopup RestoreSuccessPopup { get; } = new();

    public StorePopup RestoreFailPopup { get; } = new();

    public StorePopup StoreNotReadyPopup { get; } = new();

    public void Initialize(StorePopupsConfig config)
    {
        PurchaseQueryPopup.Initialize(config.purchaseQueryPopup);
        PurchaseSuccessPopup.Initialize(config.purchaseSuccessPopup);
        PurchaseFailPopup.Initialize(config.purchaseFailPopup);
        RestoreSuccessPopup.Initialize(config.restoreSuccessPopup);
        RestoreFailPopup.Initialize(config.restoreFailPopup);
        StoreNotReadyPopup.Initialize(config.storeNotReadyPopup);
    }
}
