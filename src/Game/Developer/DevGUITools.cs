using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using PluginAgents;
using Velmorin.States;
using VirovovIror.States;

namespace VirovovIror;

/// <summary>
/// The way to the developer panels in every build: in the shop of the menu, one tap after the other into five corners of the picture.
/// </summary>
public class DevGUITools : Behaviour
{
    /// <summary>Side of a corner, as a share of the picture's width.</summary>
    private const float side = 0.25f;

    private static readonly PerRun<DevGUITools> instance = new(() =>
    {
        var root = new SceneObject(nameof(DevGUITools));
        Scenes.Move(root, Core.Scene);
        return root.Add<DevGUITools>();
    });

    private readonly DevConsole console;
    private bool isCorrectScene;

    public DevGUITools() => console = new DevConsole(this);

    /// <summary>Made on first use; lives for the whole run.</summary>
    public static DevGUITools Instance => instance.Value;

    public string testConfigNameAppendix = "_Test";

    /// <summary>Local parameter with the address of the configuration.</summary>
    public string localParameterUrlKey = "xmlUrl";
    public List<string> promptButtonsPM = ["PM 1", "PM 2"];
    public List<string> promptButtons = ["Clear"];

    /// <summary>Key of the window that must be on top.</summary>
    public string allowedMenuName = UI.WindowKeys.Shop;
    public string menuStateName = StateKeys.Menu;

    /// <summary>Switched off from outside.</summary>
    public bool disableDevConfig { get; private set; }

    public bool isConsoleOpen { get => console.IsOpen; private set => console.IsOpen = value; }

    /// <summary>How many corners were met so far.</summary>
    public int lastTouchID { get; private set; }

    /// <summary>In their order; pixels from the lower left.</summary>
    public IReadOnlyList<Rect> screenRects { get; private set; } = [];

    /// <summary>At the start, and when outside parameters have changed.</summary>
    public void Init()
    {
        disableDevConfig = PluginManagerUtil.GetRemoteParamBool(RemoteParamName.DISABLE_CONFIG_GESTURE);
        Enabled = !disableDevConfig;
        if (!DeveloperPanels.All.Contains(console))
            DeveloperPanels.Add(console);

        MeasureCorners();
    }

    public void OpenDevPrompt()
    {
        Log.Info("OPEN CONSOLE");
        isConsoleOpen = DeveloperPanels.Visible = true;
    }

    /// <param name="touchPosition">Pixels from the lower left.</param>
    public void ProcessTouch(Vector2 touchPosition)
    {
        if (lastTouchID >= screenRects.Count || !screenRects[lastTouchID].Contains(touchPosition))
        {
            lastTouchID = 0;
            return;
        }

        lastTouchID++;
        if (lastTouchID < screenRects.Count)
            return;

        lastTouchID = 0;
        OpenDevPrompt();
    }

    /// <summary>
    /// 0: deletes all that the player has, and quits. The console has asked before. Nothing outside of the game's own folder is touched.
    /// </summary>
    public void ButtonAction(int value)
    {
        if (value != 0)
            return;

        Log.Info("DEV CMD CLEARING");
        RemotePrefsAgent.DeleteAll();
        Application.Quitting += OwnFolders.Delete; // not before: the game's own service still holds its data there
        Core.Data.ClearAllAndQuit();
    }

    /// <param name="value">0: the usual configuration, 1: the one for tests.</param>
    public void PMButtonAction(int value)
    {
        if (value == 0)
        {
            Log.Info("DEV CMD REFRESHING CONFIG");
            PM.PluginManager.RefreshConfig();
        }
        else if (value == 1)
        {
            Log.Info("DEV CMD REFRESHING TEST CONFIG: " + testConfigNameAppendix);
            PM.PluginManager.RefreshConfig(PM.PluginManager.GetLocalParameter(localParameterUrlKey) + testConfigNameAppendix);
        }
    }

    protected override void Created()
    {
        Core.States.ActiveStateChanged += FollowState;
        FollowState(null, Core.States.Active);
    }

    protected override void Destroyed() => Core.States?.ActiveStateChanged -= FollowState;

    protected override void Frame()
    {
        if (disableDevConfig || !isCorrectScene || TouchScreen.Touches is not [{ Phase: TouchPhase.Ended } touch, ..]
            || Core.UI.GetTopHistoryWindow()?.Key != allowedMenuName)
            return;

        MeasureCorners(); // the window may have changed
        ProcessTouch(touch.Position);
    }

    private void FollowState(IState? from, IState? to) => isCorrectScene = to?.Key == menuStateName;

    /// <summary>Lower left, upper left, upper right, lower right, and the first once more.</summary>
    private void MeasureCorners()
    {
        float width = Display.Width, height = Display.Height, size = width * side;
        screenRects = [At(0, 0), At(0, height - size), At(width - size, height - size), At(width - size, 0), At(0, 0)];

        Rect At(float x, float y) => new(x, y, size, size);
    }
}
