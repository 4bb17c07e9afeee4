namespace PM;

// Start, configuration and parameters.
public sealed partial class PluginManager
{
    public static bool IsPluginManagerReady => Platform?.IsPluginManagerReady ?? false;

    public static bool IsFirstSession => Platform?.IsFirstSession ?? false;

    public static List<PMPush> PMPushes => Platform?.PMPushes ?? [];

    public static bool DisplayGameCenterIcon => Platform?.displayGameCenterIcon ?? true;

    public static void SetGameState(PMGameState state) => Platform?.SetGameState(state);

    public static PMGameState GetGameState() => Platform?.GetGameState() ?? PMGameState.main_menu;

    public static void SetInGameplay(bool inGameplay) => Platform?.SetInGameplay(inGameplay);

    public static void RefreshConfig() => Platform?.RefreshConfig();

    /// <summary>False: another configuration is on its way, try later.</summary>
    public static bool RefreshConfig(string configUrl) => Platform?.RefreshConfig(configUrl) == true;

    /// <summary>False: another configuration is on its way, try later.</summary>
    public static bool RefreshConfig(IReadOnlyDictionary<string, string> config) => Platform?.RefreshConfig(config) == true;

    public static bool IsInReview() => Platform?.IsInReview() ?? false;

    public static bool DoIHaveNewestVersion() => Platform?.DoIHaveNewestVersion() ?? true;

    public static bool IsFunctionalityEnable(PMFunctionality functionality) =>
        Platform?.IsFunctionalityEnable(functionality) ?? false;

    public static bool IsFunctionalityEnableInReview(PMFunctionality functionality) =>
        Platform?.IsFunctionalityEnableInReview(functionality) ?? false;

    public static string GetRemoteParameter(string key) => Platform?.GetRemoteParameter(key) ?? "";

    public static string GetLocalParameter(string key) => Platform?.GetLocalParameter(key) ?? "";

    public static string GetParameter(string key) => Platform?.GetParameter(key) ?? "";

    public static string GetLocalParameterKey(string value) => Platform?.GetLocalParameterKey(value) ?? "";

    public static void ChangeConsents() => Platform?.ChangeConsents();
}
