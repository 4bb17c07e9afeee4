using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Velmorin.Hosting;
using Velmorin.Input;
using Velmorin.States;
using Velmorin.UI.Config;
using Velmorin.UI.DefinedWindows;
using Velmorin.UI.Internal;
using KnownWindows = Velmorin.UI.DefinedWindows.DefinedWindows;

namespace Velmorin.UI;

/// <summary>
/// The window system as a module of the framework: finds the windows of new scenes, loads others from templates.
/// </summary>
[RequiredModules(typeof(IBehaviourHostModule))]
[InitializeAfterModules(
    typeof(ILoggerConfiguratorModule), typeof(IStateModule), typeof(IInputModule), typeof(Localization.ILocaleModule))]
public sealed class UIModule : AsyncCoreModule, IUIModule
{
    private const string rootName = "Core UI"; // other code finds it by this name

    private UIConfig config = new();
    private SceneObject root = null!;
    private KnownWindows definedWindows = null!;
    private bool readsBackKey;

    /// <summary>Sheets come after all cameras by themselves.</summary>
    public Camera? Camera => null;

    public int Layer { get; private set; }

    public bool IsShrankToSafeArea => Hierarchy.IsShrankToSafeArea;

    public IDefinedWindows DefinedWindows => definedWindows;

    public Hierarchy Hierarchy { get; private set; } = null!;

    public event Action<IWindow>? WindowHidden
    {
        add => Hierarchy.WindowHidden += value;
        remove => Hierarchy.WindowHidden -= value;
    }

    public event Action<IWindow>? WindowShown { add => Hierarchy.WindowShown += value; remove => Hierarchy.WindowShown -= value; }

    public event Action<IWindow>? WindowDisabled
    {
        add => Hierarchy.WindowDisabled += value;
        remove => Hierarchy.WindowDisabled -= value;
    }

    public event Action<IWindow>? WindowEnabled
    {
        add => Hierarchy.WindowEnabled += value;
        remove => Hierarchy.WindowEnabled -= value;
    }

    public event Action<IWindow>? WindowWillShow
    {
        add => Hierarchy.WindowWillShow += value;
        remove => Hierarchy.WindowWillShow -= value;
    }

    public event Action<IWindow>? WindowWillHide
    {
        add => Hierarchy.WindowWillHide += value;
        remove => Hierarchy.WindowWillHide -= value;
    }

    public event Action<IFocusable>? WindowFocused
    {
        add => Hierarchy.WindowFocused += value;
        remove => Hierarchy.WindowFocused -= value;
    }

    public event Action<IFocusable>? WindowUnfocused
    {
        add => Hierarchy.WindowUnfocused += value;
        remove => Hierarchy.WindowUnfocused -= value;
    }

    public event Action<IHistoryTrigger?, IHistoryTrigger?>? TransitionWillStart
    {
        add => Hierarchy.TransitionWillStart += value;
        remove => Hierarchy.TransitionWillStart -= value;
    }

    public event Action<IHistoryTrigger?, IHistoryTrigger?>? TransitionEnded
    {
        add => Hierarchy.TransitionEnded += value;
        remove => Hierarchy.TransitionEnded -= value;
    }

    public event Action<string>? ButtonClicked;

    /// <summary>Buttons with a tracking id report here.</summary>
    public void ButtonWasClicked(string trackingId) => EachHandler.Call(ButtonClicked, trackingId);

    public void RegisterWindow(IWindow window)
    {
        if (!Hierarchy.IsValidWindowKey(window.Key))
            return;

        Hierarchy.AddWindow(window);
        if (window is not Window component)
            return;

        component.BindToHierarchy(Hierarchy, Layer, config.resetWindowPoistionAtInit);
        Log.InfoFormat("[ui] Registered a window with key \"{0}\"", window.Key);
    }

    public IWindow? LoadAndRegisterWindow(string resourcesPath, string? overrideKey = null)
    {
        if (string.IsNullOrEmpty(resourcesPath))
        {
            Log.Error("[ui] A window resource path is null or empty");
            return null;
        }

        if (Assets.Load<SceneObject>(resourcesPath) is not { } template)
        {
            Log.Error("[ui] Loaded prefeb is null");
            return null;
        }

        if (template.Get<Window>() is not { } original)
        {
            Exceptions.Throw(new ArgumentException($"Prefab in the path \"{resourcesPath}\" does not have Window component"));
            return null;
        }

        string key = string.IsNullOrEmpty(overrideKey) ? original.Key : overrideKey;
        if (!Hierarchy.IsValidWindowKey(key))
        {
            Exceptions.Throw(new ArgumentException($"Window with key {key} is already registered in hierarchy"));
            return null;
        }

        var window = World.Copy(original, root.Transform);
        if (key != window.Key)
            window.SetKey(key);

        RegisterWindow(window);
        window.SourceScene = "";
        window.TryInitialize();
        return window;
    }

    public void UnloadRegisteredWindow(IWindow window)
    {
        if (window == null)
            Log.Error("Window to unregister is null");
        else if (window.SourceScene != "")
            Log.ErrorFormat("Can't unload window {0} because it's bound to scene", window.Key);
        else
            Hierarchy.RemoveWindow(window.Key);
    }

    public void UnloadRegisteredWindow(string windowKey) => UnloadRegisteredWindow(GetWindow(windowKey)!);

    public IWindow? GetCurrentFocusedWindow() => Hierarchy.CurrentFocusedWindow as IWindow;

    public IWindow? GetTopHistoryWindow() => Hierarchy.TopHistoryWindow as IWindow;

    public List<IWindow> GetWindowsHistory() => [.. Hierarchy.WindowsHistory.OfType<IWindow>()];

    public IWindow? HideCurrentFocusedWindow() => Hierarchy.HideCurrentFocusedWindow();

    public void DropWindowsFromGroup(string groupKey) => Hierarchy.DropWindowsFromGroup(groupKey);

    public void PushWindowToHistory(string windowKey)
    {
        switch (GetWindow(windowKey))
        {
            case null:
                Log.ErrorFormat("Can't push window {0} to history, because it can't be found in Core!", windowKey);
                break;
            case IHistoryTrigger window:
                Hierarchy.AddWindowToHistory(window);
                break;
            default:
                Log.ErrorFormat("Can't push window {0} to history, because it's not valid history trigger", windowKey);
                break;
        }
    }

    public void RemoveWindowFromHistory(IHistoryTrigger window) => Hierarchy.RemoveWindowFromHistory(window);

    public IWindow? GetWindow(string key) => Hierarchy.GetWindow(key);

    public IWindow? GetWindow(Type windowType) => Hierarchy.GetWindows(windowType).FirstOrDefault();

    public T? GetWindow<T>() where T : class => Hierarchy.GetWindow<T>();

    public T? GetWindow<T>(string key) where T : class => Hierarchy.GetWindow<T>(key);

    public List<IWindow> GetWindows() => Hierarchy.GetWindows();

    public List<IWindow> GetWindows(Type type) => Hierarchy.GetWindows(type);

    public List<T> GetWindows<T>() where T : class => Hierarchy.GetWindows<T>();

    public IWindow? ShowWindow(string key)
    {
        var window = GetWindow(key);
        window?.Show();
        return window;
    }

    public IWindow? HideWindow(string key)
    {
        var window = GetWindow(key);
        window?.Hide();
        return window;
    }

    /// <summary>Nothing to do: what lies under the pointers is found anew in every frame.</summary>
    public void CleanUpCanvases() { }

    protected override void Initialize(Action<bool> callback)
    {
        Log.Info("[ui] Starting Initialization of UI module...");
        config = Core.Config.GetDeserializedContainer<UIConfig>(UIConfig.ConfigKey);
        BuildUI();
        definedWindows = new KnownWindows();
        definedWindows.Initialize(config.definedWindowsConfig);
        ListenForNewWindows();
        readsBackKey = HasSystemButton ? config.enableBackWithSystemButton : config.enableBack;
        if (readsBackKey)
            Core.BehaviourHost.FrameUpdate += CheckBackKey;

        callback(true);
    }

    protected override void Deinitialize(Action callback)
    {
        if (Core.States is { } states)
        {
            states.StateWasLoaded -= LookForNewWindows;
            states.ScenesWereUpdated -= LookForNewWindows;
            states.StartFailed -= LookForNewWindows;
            states.ActiveStateChanged -= OnStateChanged;
        }

        Scenes.SceneLoaded -= OnSceneLoaded;
        if (readsBackKey)
            Core.BehaviourHost.FrameUpdate -= CheckBackKey;

        Hierarchy.Close();
        World.Destroy(root);
        callback();
    }

    /// <summary>Platforms whose back key belongs to the system.</summary>
    private static bool HasSystemButton => Platform.Current is 3 or 4;

    private void BuildUI()
    {
        Layer = config.uiLayer;
        root = new SceneObject(rootName) { Layer = Layer };
        root.Transform.Position = config.instantiateAtPosition;
        World.KeepAcrossLoads(root);
        Hierarchy = config.useCanvasHierarchy ? new CanvasHierarchy(root, config) : new TransformHierarchy(root, config);
    }

    private void ListenForNewWindows()
    {
        if (Core.States is not { } states)
        {
            Scenes.SceneLoaded += OnSceneLoaded;
            return;
        }

        states.StartFailed += LookForNewWindows;
        switch (config.lookForNewWindowsEvent)
        {
            case StateEvent.StateChange:
                states.ActiveStateChanged += OnStateChanged;
                break;
            case StateEvent.SceneLoad:
                states.ScenesWereUpdated += LookForNewWindows;
                break;
            case StateEvent.StateLoad:
                states.StateWasLoaded += LookForNewWindows;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(config.lookForNewWindowsEvent));
        }
    }

    private void OnSceneLoaded(Scene scene) => LookForNewWindows();

    private void OnStateChanged(IState? previous, IState? active) => LookForNewWindows();

    private void LookForNewWindows()
    {
        var windows = new List<Window>();
        foreach (var group in World.FindAll<WindowGroup>())
        {
            windows.AddRange(group.GetFirstComponents<Window>());
            World.DestroyNow(group);
        }

        foreach (var window in windows)
            RegisterWindow(window);

        foreach (var window in windows)
            window.TryInitialize();

        foreach (var rest in World.FindAll<PurgeableUIHierarchy>())
            rest.Purge();
    }

    private void CheckBackKey()
    {
        var key = HasSystemButton ? Keys.Escape : (Keys)config.standaloneBackKeyCode;
        // While the player drives, no window has the focus, and the pad's button means something else.
        bool isPadBack = Hierarchy.CurrentFocusedWindow != null && Pads.Current?.WentDown(PadButton.East) == true;
        if (isPadBack || !Keyboard.Typing && Keyboard.WentDown(key))
            Core.RequestBack();
    }
}
