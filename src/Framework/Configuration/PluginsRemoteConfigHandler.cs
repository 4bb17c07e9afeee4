using Velmorin.Data;

namespace Velmorin.Initialization;

/// <summary>
/// Takes configuration patches from the outside parameters, after the start and whenever new ones come. It never delays the
/// start.
/// </summary>
public sealed class PluginsRemoteConfigHandler : IRemoteConfigHandler
{
    private const string CoreDiffKey = "CORE_CONFIG_DIFF";

    public void Initialize(Action? configDownloadedCallback)
    {
        Core.InitializationSucceeded += CoreOnInitializationSucceeded;
        configDownloadedCallback?.Invoke();
    }

    public void Deinitialize(Action? callback)
    {
        Core.InitializationSucceeded -= CoreOnInitializationSucceeded;
        if (Core.Plugins is { } plugins)
        {
            plugins.Initialized -= OnPluginsInitialized;
            plugins.Config.NewConfigDownloaded -= TryApplyPatchFromRemoteConfig;
        }

        callback?.Invoke();
    }

    private void CoreOnInitializationSucceeded()
    {
        if (Core.Plugins is not { } plugins)
            return;

        if (plugins.IsInitialized)
            OnPluginsInitialized();
        else
            plugins.Initialized += OnPluginsInitialized;
    }

    private void OnPluginsInitialized()
    {
        Core.Plugins.Initialized -= OnPluginsInitialized;
        TryApplyPatchFromRemoteConfig();
        Core.Plugins.Config.NewConfigDownloaded += TryApplyPatchFromRemoteConfig;
    }

    private static void TryApplyPatchFromRemoteConfig()
    {
        string patch = Core.Plugins.Config.GetParameter(CoreDiffKey, "");
        if (patch != "")
            ConfigTools.ApplyPatch(patch, permanent: true);
    }
}
