using TarvoStore.Config;

namespace TarvoStore.UI;

/// <summary>One question or message of the store, in the kind that the configuration wants.</summary>
internal sealed class StorePopup
{
    private StorePopupConfig config = new();
    private StoreWindow? popupWindow;

    public bool IsEnabled => config.type != StorePopupType.None;

    public void Initialize(StorePopupConfig wanted)
    {
        config = wanted;
        config.dialogContent.OnValidate();
    }

    /// <param name="itemId">What it is about.</param>
    /// <param name="callback">Once: true when the player agrees, or when there is nothing to ask.</param>
    public void ShowPopup(string? itemId, Action<bool> callback)
    {
        if (!IsEnabled)
        {
            callback(true);
        }
        else if (config.type == StorePopupType.UIWindow && FindWindow() is { } window)
        {
            window.Show(itemId, callback);
        }
        else
        {
            var buttons = config.dialogContent.buttonsContent;
            Core.UI.DefinedWindows.MessageDialog.Show(config.dialogContent, index => callback(buttons is { Length: < 2 } || index == 1));
        }
    }

    /// <summary>Made when it is first needed, and again when it was dropped with a scene.</summary>
    private StoreWindow? FindWindow()
    {
        if (popupWindow.Alive() is { } known)
            return known;

        popupWindow = Core.UI.LoadAndRegisterWindow(config.windowResourcesPrefabPath) as StoreWindow;
        if (popupWindow == null)
            Log.Error("All windows used in store have to inherit from StoreWindow");

        return popupWindow;
    }
}
