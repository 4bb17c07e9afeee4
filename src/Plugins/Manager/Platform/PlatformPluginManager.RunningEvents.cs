using Velmorin.Hosting;

namespace PM;

// Start, return and configuration.
public abstract partial class PlatformPluginManager
{
    public event AdAction? PluginManagerIsReadyEvent;

    public event AdAction? BackFromBackgroundEvent;

    public event AdAction? PluginManagerMakePauseEvent;

    public virtual void OnPluginManagerMakePause() => EachHandler.Call(PluginManagerMakePauseEvent, handler => handler());

    public event AdActionString? StartWithShortcutItemEvent;

    public virtual void onStartWithShortcutItem(string shortcutItem) =>
        EachHandler.Call(StartWithShortcutItemEvent, handler => handler(shortcutItem));

    public event AdActionStrings? CheckAppsInstalledEvent;

    public virtual void OnCheckAppsInstalled(string[] appIds) =>
        EachHandler.Call(CheckAppsInstalledEvent, handler => handler(appIds));

    public event AdAction? RefreshConfigSuccessEvent;

    public virtual void OnRefreshConfigSuccess() => EachHandler.Call(RefreshConfigSuccessEvent, handler => handler());

    public event AdAction? RefreshConfigFailEvent;

    public virtual void OnRefreshConfigFail() => EachHandler.Call(RefreshConfigFailEvent, handler => handler());
}
