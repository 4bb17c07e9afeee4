using Velmorin.Plugins.Sys;

namespace PM.CoreModule;

/// <summary>On a desktop nothing takes the player's input away, and the game is not started from a shortcut of its own.</summary>
internal sealed class SystemNative : ISystem
{
    public event Action? EnableAllTouches;

    public event Action? DisableAllTouches;

    public event Action? BackFromBackground;

    public event Action<string>? StartWithShortcutItem;

    public void Initialize() { }

    public void Deinitialize() { }

    public void CopyToClipboard(string text) => PluginManager.CopyToClipboard(text);

    public string GetDeviceLocalization() => PluginManager.GetDeviceLocalization();

    public string GetDeviceLanguage() => PluginManager.GetDeviceLanguage();

    public string GetDeviceTypeString() => PluginManager.GetDeviceTypeString();
}
