using Velmorin.Hosting;
using Velmorin.Plugins.Sys;

namespace PM.CoreModule;

internal sealed class SystemNative : ISystem
{
    public event Action? EnableAllTouches;

    public event Action? DisableAllTouches;

    public event Action? BackFromBackground;

    public event Action<string>? StartWithShortcutItem;

    public void Initialize()
    {
        PluginManager.DisableAllTouchesEvent += OnDisableAllTouches;
        PluginManager.EnableAllTouchesEvent += OnEnableAllTouches;
        PluginManager.BackFromBackgroundEvent += OnBackFromBackground;
        PluginManager.StartWithShortcutItemEvent += OnStartWithShortcutItem;
    }

    public void Deinitialize()
    {
        PluginManager.DisableAllTouchesEvent -= OnDisableAllTouches;
        PluginManager.EnableAllTouchesEvent -= OnEnableAllTouches;
        PluginManager.BackFromBackgroundEvent -= OnBackFromBackground;
        PluginManager.StartWithShortcutItemEvent -= OnStartWithShortcutItem;
    }

    public void CopyToClipboard(string text) => PluginManager.CopyToClipboard(text);

    public string GetDeviceLocalization() => PluginManager.GetDeviceLocalization();

    public string GetDeviceLanguage() => PluginManager.GetDeviceLanguage();

    public string GetDeviceTypeString() => PluginManager.GetDeviceTypeString();

    private void OnDisableAllTouches() => EachHandler.Call(DisableAllTouches);

    private void OnEnableAllTouches() => EachHandler.Call(EnableAllTouches);

    private void OnBackFromBackground() => EachHandler.Call(BackFromBackground);

    private void OnStartWithShortcutItem(string shortcutItem) => EachHandler.Call(StartWithShortcutItem, shortcutItem);
}
