using System.Diagnostics.CodeAnalysis;
using Velmorin.Hosting;
using Velmorin.Plugins.Configuration;

namespace PM.CoreModule;

internal sealed class Config : IConfig
{
    public event Action? NewConfigDownloaded;

    public void Initialize() => PluginManager.RefreshConfigSuccessEvent += OnRefreshed;

    public void Deinitialize() => PluginManager.RefreshConfigSuccessEvent -= OnRefreshed;

    public bool IsInReview() => PluginManager.IsInReview();

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public string? GetParameter(string key, string? defaultValue)
    {
        if (PluginManager.GetRemoteParameter(key) is { Length: > 0 } remote)
            return remote;

        return PluginManager.GetLocalParameter(key) is { Length: > 0 } local ? local : defaultValue;
    }

    private void OnRefreshed() => EachHandler.Call(NewConfigDownloaded);
}
