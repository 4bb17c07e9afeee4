using Velmorin.UI.DefinedWindows.Config;
using Velmorin.Utility;

namespace Velmorin.UI.DefinedWindows;

/// <summary>
/// Finds the loading and the activity window when they are asked for first. Where the game has none, an unseen one answers, so
/// that nobody waits for ever.
/// </summary>
public sealed class DefinedWindows : IDefinedWindows
{
    private readonly QuietWindow noLoadingWindow = new("LoadingWindow");
    private readonly QuietWindow noActivityWindow = new("ActivityWindow");
    private DefinedWindowsConfig windowsConfig = new();
    private ILoadingWindow? loadingWindow;
    private IWindow? activityWindow;

    public ILoadingWindow LoadingWindow =>
        loadingWindow.Alive() ?? (loadingWindow = Find<ILoadingWindow>(windowsConfig.loadingWindow)) ?? noLoadingWindow;

    public IWindow ActivityWindow =>
        activityWindow.Alive() ?? (activityWindow = Find<IWindow>(windowsConfig.activityWindow)) ?? noActivityWindow;

    public IMessageDialog MessageDialog { get; set; } = new MessageDialog();

    public void Initialize(DefinedWindowsConfig config)
    {
        windowsConfig = config;
        MessageDialog.Initialize(config.messageDialogPrefabPath, (uint)Math.Max(0, config.messageDialogPoolSize));
    }

    /// <exception cref="InvalidCastException">The template is of another kind.</exception>
    private static T? Find<T>(DefinedWindowConfig config) where T : class, IWindow
    {
        var type = config.windowType == "" ? null : ReflectionUtility.GetType(config.windowType);
        if (type != null && Core.UI.GetWindow(type) is { } registered)
            return (T)registered;

        bool isThere = config.windowPrefabPath != "" && Assets.Load<SceneObject>(config.windowPrefabPath) != null;
        return isThere ? (T?)Core.UI.LoadAndRegisterWindow(config.windowPrefabPath) : null;
    }
}
