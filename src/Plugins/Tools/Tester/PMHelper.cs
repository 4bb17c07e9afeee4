using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace PM;

/// <summary>
/// A small console for the configuration. Only the trial has it: by its key, or by quick taps into the corners of the picture, beside all buttons,
/// where "ENABLE_TEST_GESTURE" allows it.
/// </summary>
public sealed class PMHelper : Behaviour
{
    private const string WindowTemplate = "Screens/DeveloperConsole", WindowKey = "DeveloperConsole", GestureKey = "ENABLE_TEST_GESTURE";

    /// <summary>Corners of the gesture, as shares of the picture from the lower left.</summary>
    private static readonly IReadOnlyList<Vector2> corners = Array.AsReadOnly([Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX, Vector2.Zero]);

    /// <summary>Seconds between two taps of the gesture; whoever takes longer does something else.</summary>
    private const float longestPause = 1.5f;

    private readonly List<SceneObject> touched = [];
    private int lastTouchID;
    private double lastTap;

    public static PMHelper? Instance => live.Value.Alive();

    /// <summary>Behind the address of the test configuration.</summary>
    public string testConfigNameAppendix { get; set; } = "_Test";

    /// <summary>The usual configuration, whatever a tester has saved for this launch.</summary>
    private static string Address => PluginManager.GetLocalParameter("xmlUrl") is { Length: > 0 } own ? own : PlatformPluginManager.ServiceFolder;

    /// <summary>Made with the trial; there is no other way.</summary>
    /// <param name="suffix">Empty: the usual one.</param>
    public static void StartDebug(string suffix)
    {
        if (!OutsideChoice.Current.IsTrial || Instance != null)
            return;

        var helper = new SceneObject(nameof(PMHelper), PluginManager.Instance?.Transform).Add<PMHelper>();
        live.Value = helper;
        if (suffix != "")
            helper.testConfigNameAppendix = suffix;
    }

    public static void StopDebug()
    {
        if (Instance is { } helper)
            World.Destroy(helper.Object);
    }

    public static void Toggle()
    {
        if (Instance == null || (Core.UI.GetWindow(WindowKey) ?? Core.UI.LoadAndRegisterWindow(WindowTemplate)) is not { } window)
            return;

        if (window.IsVisible)
        {
            Log.Info("CLOSE PM CONSOLE");
            window.Hide();
            return;
        }

        Console.Open();
        Log.Info("OPEN PM CONSOLE");
        window.Show();
    }

    public void Load(bool isTest)
    {
        string address = isTest ? Address + testConfigNameAppendix : Address;
        Log.Info($"DEV CMD REFRESHING {(isTest ? "TEST " : "")}CONFIG: {address}");
        var before = PlatformPluginManager.GetRemoteParameters()!.ToDictionary();
        PluginManager.RefreshConfigSuccessEvent += Succeed;
        PluginManager.RefreshConfigFailEvent += Fail;
        if (!PluginManager.RefreshConfig(address))
            Fail();

        void Succeed()
        {
            Stop();
            TellChanges(before);
        }

        void Fail()
        {
            Stop();
            Log.Warning("REFRESH FAIL");
        }

        void Stop()
        {
            PluginManager.RefreshConfigSuccessEvent -= Succeed;
            PluginManager.RefreshConfigFailEvent -= Fail;
        }
    }

    protected override void Frame()
    {
        if (TouchScreen.Touches is not [{ Phase: TouchPhase.Ended } touch, ..] || PluginManager.GetRemoteParameter(GestureKey).ToUpperInvariant() != "TRUE")
            return;

        // Each corner is half the picture wide: whoever uses the menus taps into all of them.
        if (Clock.RealNow - lastTap > longestPause)
            lastTouchID = 0;

        lastTap = Clock.RealNow;
        if (IsOnControl(touch.Position))
        {
            lastTouchID = 0;
            return;
        }

        float side = Display.Width / 2f;
        var corner = corners[lastTouchID] * new Vector2(Display.Width - side, Display.Height - side);
        lastTouchID = new Rect(corner.X, corner.Y, side, side).Contains(touch.Position) ? lastTouchID + 1 : 0;
        if (lastTouchID < corners.Count)
            return;

        lastTouchID = 0;
        Toggle();
    }

    private bool IsOnControl(Vector2 place)
    {
        touched.Clear();
        InterfaceInput.Current?.GetElementsAt(place, touched);
        return touched.Exists(element => element.GetInParents<Control>() != null);
    }

    private static void TellChanges(Dictionary<string, string> before)
    {
        var now = PlatformPluginManager.GetRemoteParameters()!;
        string[] changed = [.. now.Keys.Union(before.Keys).Where(key => now.GetValueOrDefault(key) != before.GetValueOrDefault(key)).Order(StringComparer.Ordinal)];
        Log.Info($"REFRESH SUCCESS  {now.Count} parameters, {changed.Length} changed");
        foreach (string key in changed)
            Log.Info($"{key}  {now.GetValueOrDefault(key, "empty")}  was  {before.GetValueOrDefault(key, "empty")}");
    }

    private static readonly PerRun<PMHelper?> live = new();
}
