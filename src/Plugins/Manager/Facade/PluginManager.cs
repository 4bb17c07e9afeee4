namespace PM;

/// <summary>
/// Front door to everything outside the game: adverts, shops, accounts, messages, parameters. The first call starts what lies behind it.
/// Results come as <see cref="PluginManagerEvents"/>, never inside the call; handlers may be added before the start. At the end of the program every call does
/// nothing and gives the answer of somebody who has nothing.
/// </summary>
public sealed partial class PluginManager : PluginManagerEvents
{
    private IPlatformPluginManager? platformPluginManager;

    /// <summary>Null when the program ends.</summary>
    public static PluginManager? Instance
    {
        get
        {
            if (instance.Value == null && !wasDestroyed.Value)
                StartPluginManager();

            return instance.Value.Alive();
        }
    }

    /// <summary>An advert may come when the player returns to the program.</summary>
    public static bool IsBackgroundAdActive
    {
        get => Prefs.GetInt("PM_BACKGROUND_AD_ACTIVE", 1) == 1;
        set => Prefs.Set("PM_BACKGROUND_AD_ACTIVE", value ? 1 : 0);
    }

    public static string GetGameCenterID() => Device.Id;

    /// <summary>Tells the game of a return that was none, after something has covered it.</summary>
    public static void TriggerBackFromBackground()
    {
        PMLogger.Log("Trigger BackFromBackgroundEvent");
        OnBackFromBackground();
    }

    public static void ShowPrompt(string title, string message, string placeHolder, bool autocomplete) =>
        Platform?.ShowPrompt(title, message, [placeHolder], autocomplete);

    public static void ShowPrompt(string title, string message, string placeHolder1, string placeHolder2, bool autocomplete) =>
        Platform?.ShowPrompt(title, message, [placeHolder1, placeHolder2], autocomplete);

    public static string GetInappPrice(string key) => GetInappPrice(key, out _);

    public static string GetInappPrice(string key, out string priceSymbol)
    {
        priceSymbol = "";
        return Platform?.GetInappPrice(key, false, out priceSymbol) ?? "";
    }

    public static string GetInappFormattedPrice(string key) => Platform?.GetInappPrice(key, true, out _) ?? "";

    protected override void Destroyed() => wasDestroyed.Value = true;

    private static IPlatformPluginManager? Platform => Instance?.platformPluginManager;

    private static void StartPluginManager()
    {
        var root = new SceneObject("PluginManagerStuff");
        World.KeepAcrossLoads(root);
        var front = new SceneObject("PluginManager", root.Transform).Add<PluginManager>();
        instance.Value = front;
        PlatformPluginManager platform = OutsideChoice.Current.IsBare
            ? new SceneObject(nameof(EditorPluginManager), root.Transform).Add<EditorPluginManager>()
            : new SceneObject(nameof(AndroidPluginManager), root.Transform).Add<AndroidPluginManager>();
        front.platformPluginManager = platform;
        platform.Initialize();
        platform.IsInitialized();
        platform.ReadFirstConfig();
    }

    private static readonly PerRun<PluginManager?> instance = new();
    private static readonly PerRun<bool> wasDestroyed = new();
}
