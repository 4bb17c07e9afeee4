using Velmorin.States;
using Velmorin.UI;
using Velmorin.Utility;

namespace OBRIN;

/// <summary>
/// Brings the windows of this mode and takes them away, and enters the sub-state "betting" while one of them has the focus. A
/// window with the key K is a class KControl, a class KControlExtension and a template at <see cref="Path"/> + K.
/// </summary>
public static class ScreenControl
{
    public const string Path = "OBRINResources/Windows/";

    private const string activityWindow = "ActivityWindow";

    /// <summary>Once, when the client is made.</summary>
    public static void Init()
    {
        if (Core.Config.ContainsContainerKey(OBRINWindowConfig.ConfigKey))
            config.Value = Core.Config.GetDeserializedContainer<OBRINWindowConfig>(OBRINWindowConfig.ConfigKey);

        foreach (string key in config.Value?.InterstateWindowGroup ?? [])
            AddWindow(key);

        keys.Value = [.. config.Value?.InterstateWindowGroup ?? [], .. Groups.SelectMany(group => group.windowKeys)];
        Core.States.ActiveStateWillChange += UnloadWindowsOnStateChanged;
        Core.States.ActiveStateChanged += LoadWindowsOnStateChanged;
        Core.UI.WindowFocused += OnWindowFocused;
        Core.UI.WindowUnfocused += OnWindowUnfocused;
        if (Core.States.CurrentState is { } state and not CoreInitState)
            LoadWindowsForState(state);
    }

    /// <summary>Null when no such window is there now.</summary>
    public static T? GetWindow<T>() where T : class => Core.UI.GetWindow<T>();

    /// <summary>True when it was added now.</summary>
    public static bool AddWindow(string key)
    {
        if (Core.UI.GetWindow(key) != null)
        {
            Log.Info($"SCREEN: Window {key} already exists");
            return false;
        }

        var control = ReflectionUtility.GetType($"OBRIN.{key}Control");
        var extension = ReflectionUtility.GetType($"OBRIN.{key}ControlExtension");
        if (control != null && extension != null)
        {
            Core.UI.LoadAndRegisterWindow(Path + key, "");
            Log.Info("SCREEN: Successfully registered: " + key);
            return true;
        }

        if (control != null)
            Log.Warning($"NOTICE: No extension class for {key} - window will not be registered.");
        else if (extension != null)
        {
            Log.Warning($"NOTICE: {key}Control not found, but Extension class exists. That means your Extension class does not inherit "
                + "after proper WindowControl class from OBRINEngine, which should not happen. Window will not be registered.");
        }
        else
            Log.Warning($"Could not register {key} - no Window Control nor Extension found! Make sure you don't need it");

        return false;
    }

    /// <summary>True when it was there.</summary>
    public static bool RemoveWindow(string key)
    {
        if (Core.UI.GetWindow(key) == null)
        {
            Log.Warning($"NOTICE: Window {key} desn't exist, so it couldn't be unregistered");
            return false;
        }

        Core.UI.UnloadRegisteredWindow(key);
        Log.Info("SCREEN: Successfully unregistered: " + key);
        return true;
    }

    public static void LoadWindowsForState(IState state)
    {
        foreach (string key in KeysFor(state))
            AddWindow(key);
    }

    private static void LoadWindowsOnStateChanged(IState? previous, IState? current)
    {
        if (current != null)
            LoadWindowsForState(current);
    }

    /// <summary>Sub-states lie over a state, which keeps its windows.</summary>
    private static void UnloadWindowsOnStateChanged(IState? left, IState? entered)
    {
        if (left == null || entered is { Key: StateManager.BettingKey } or ActivitySubstate)
            return;

        foreach (string key in KeysFor(left))
            RemoveWindow(key);
    }

    private static void OnWindowFocused(IFocusable window)
    {
        if (IsOurs(window) && Core.States.Active is not ({ Key: StateManager.BettingKey } or ActivitySubstate or CoreTransitionState))
            StateManager.EnterSubstate(StateType.Betting);
    }

    private static void OnWindowUnfocused(IFocusable window)
    {
        var focused = Core.UI.GetCurrentFocusedWindow();
        if (IsOurs(window) && !IsOurs(focused) && focused?.Key != activityWindow)
            StateManager.LeaveSubstate(StateType.Betting);
    }

    private static bool IsOurs(object? window) => window is IWindow { Key: var key } && keys.Value.Contains(key);

    private static string[] KeysFor(IState state) =>
        [.. Groups.Where(group => group.onState == state.Key).SelectMany(group => group.windowKeys)];

    private static IReadOnlyList<WindowGroupOfState> Groups => config.Value?.StateWindowGroups ?? [];

    private static readonly PerRun<OBRINWindowConfig?> config = new();
    private static readonly PerRun<List<string>> keys = new(() => []);
}
