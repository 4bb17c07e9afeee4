using Velmorin.UI.DefinedWindows;

namespace TarvoStore.Config;

/// <summary>What is asked and said round a purchase for real money. Those without a kind are left out, as if the player had agreed.</summary>
public class StorePopupsConfig
{
    public StorePopupConfig purchaseQueryPopup = new();
    public StorePopupConfig purchaseSuccessPopup = new();
    public StorePopupConfig purchaseFailPopup = new();
    public StorePopupConfig restoreSuccessPopup = new();
    public StorePopupConfig restoreFailPopup = new();
    public StorePopupConfig storeNotReadyPopup = new();
}

public class StorePopupConfig
{
    public StorePopupType type = StorePopupType.None;

    /// <summary>Template of a store window.</summary>
    public string windowResourcesPrefabPath = "";

    /// <summary>For a dialog. With two buttons the second one agrees.</summary>
    public MessageDialogContent dialogContent = new();
}

public enum StorePopupType
{
    MessageDialog = 0,
    UIWindow = 1,
    None = 2,
}
