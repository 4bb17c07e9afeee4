namespace PM;

// Start, return and configuration.
public abstract partial class PluginManagerEvents
{
    public static event PMAction? PluginManagerIsReadyEvent { add => Add(value); remove => Remove(value); }

    public static void OnPluginManagerIsReady() => Tell<PMAction>(nameof(PluginManagerIsReadyEvent), handler => handler());

    public static event PMAction? BackFromBackgroundEvent { add => Add(value); remove => Remove(value); }

    public static void OnBackFromBackground() => Tell<PMAction>(nameof(BackFromBackgroundEvent), handler => handler());

    public static event AdAction? PluginManagerMakePauseEvent { add => Add(value); remove => Remove(value); }

    public static void OnPluginManagerMakePause() => Tell<AdAction>(nameof(PluginManagerMakePauseEvent), handler => handler());

    public static event PMActionString? StartWithShortcutItemEvent { add => Add(value); remove => Remove(value); }

    public static void OnStartWithShortcutItem(string shortcutItem) =>
        Tell<PMActionString>(nameof(StartWithShortcutItemEvent), handler => handler(shortcutItem));

    public static event PMActionStrings? CheckAppsInstalledEvent { add => Add(value); remove => Remove(value); }

    public static void OnCheckAppsInstalled(string[] appIds) =>
        Tell<PMActionStrings>(nameof(CheckAppsInstalledEvent), handler => handler(appIds));

    public static event PMAction? RefreshConfigSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnRefreshConfigSuccess() => Tell<PMAction>(nameof(RefreshConfigSuccessEvent), handler => handler());

    public static event PMAction? RefreshConfigFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnRefreshConfigFail() => Tell<PMAction>(nameof(RefreshConfigFailEvent), handler => handler());
}
