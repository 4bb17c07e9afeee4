using System.Text.RegularExpressions;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using Velmorin.Hosting;
using Velmorin.UI;

namespace PM;

/// <summary>
/// The screen from which a developer reaches everything outside the game. Only the trial has it: by its key, or by drawing through the
/// corners of the picture in the order of <see cref="Sequence"/>.
/// </summary>
public sealed class PMTesterGUI : Behaviour
{
    private const string WindowTemplate = "Screens/TesterScreen", WindowKey = "TesterScreen", HelpKey = "PM_TESTER_HELP";
    private const float CornerSize = 0.2f; // share of the picture

    private readonly PMXmlDisplayGUI xmlDisplay = new();
    private readonly List<string> inputSequence = [];
    private PMConfigEditorGUI configEditor = null!;
    private string? lastCorner;

    public static readonly Version Version = new(2, 2, 0);

    public static PMTesterGUI? Instance => live.Value.Alive();

    /// <summary>Then the log tells all that the front door passes on to the game.</summary>
    public static bool IsShown => Instance != null && Core.UI?.GetWindow(WindowKey) is { IsVisible: true };

    /// <summary>Corners, each with ";" behind it. The older names of corners, such as "UL", are understood. Another one opens nothing.</summary>
    public string Sequence { get; set => field = ReadSequence(value); } = "TL;TR;BR;BL;";

    /// <summary>The configuration allows it.</summary>
    public bool EnableGUI { get; private set; }

    public IReadOnlyList<TesterPage> Pages { get; private set; } = [];

    /// <summary>The open one.</summary>
    public TesterPage Page { get; private set; } = null!;

    /// <summary>Made with the trial; there is no other way.</summary>
    public static void Open()
    {
        if (OutsideChoice.Current.IsTrial && Instance == null)
            live.Value = new SceneObject(nameof(PMTesterGUI), PluginManager.Instance?.Transform).Add<PMTesterGUI>();
    }

    /// <summary>Shows or hides it.</summary>
    public static void Toggle()
    {
        if (Instance is not { EnableGUI: true } tester || (Core.UI.GetWindow(WindowKey) ?? Core.UI.LoadAndRegisterWindow(WindowTemplate)) is not { } window)
            return;

        if (window.IsVisible)
        {
            Hide(window);
            return;
        }

        Console.Open();
        tester.configEditor.Show();
        tester.ShowScreen(tester.configEditor);
        window.Show();
    }

    public void ShowScreen(TesterPage next)
    {
        if (next == xmlDisplay)
            xmlDisplay.Show(PlatformPluginManager.GetLocalParameters(), "KEY", "VALUE");

        Page = next;
    }

    /// <summary>Upper row, then the lower one.</summary>
    public IReadOnlyList<TesterAction> Buttons =>
    [
        new("", "Open HELP", static () =>
        {
            string page = PluginManager.GetParameter(HelpKey);
            Log.Info($"Open HELP: {page}");
            PluginManager.OpenWebView(page);
        }),
        new("", "Clear all Prefs", AskToClear),
        new("", "Back From Background Event", PluginManager.TriggerBackFromBackground),
        new("", "Toggle FPS", static () =>
        {
            if (PMFPS.IsFpsShown)
                PMFPS.HideFPS();
            else
                PMFPS.ShowFPS();
        }),
        new("", $"HIDE Tester GUI {Version}", Toggle),
        new("", PMLogger.DEBUG ? "" : "FORCE DEBUG LOG", ForceDebugLog),
        new("", "Reset Inapps", static () =>
        {
            World.Find<AndroidStoreKitProvider>()?.ConsumeAllIAPs();
            Log.Info("Reset Inapps: the shop forgets all that was bought. What the player has stays his.");
        }),
        Page == configEditor ? new("", "Show Providers", () => ShowScreen(Pages[0])) : new("", "Show Config Editor", () => ShowScreen(configEditor)),
        Page == xmlDisplay ? new("", "Show Providers", () => ShowScreen(Pages[0])) : new("", "Show Plist", () => ShowScreen(xmlDisplay)),
        new("", "Quit game", Application.Quit),
        new("", $"Last Ad: {PMActivityTracker.LastAdDisplayed}", static () => Log.Info($"Last Ad was: {PMActivityTracker.LastAdDisplayed}")),
        new("", "Print GDPR consents to log", PrintConsents)
    ];

    protected override void Created()
    {
        Object.Add<PMActivityCounter>();
        configEditor = new PMConfigEditorGUI(Object);
        configEditor.CampaignDownloadedEvent += (name, url, table) =>
        {
            xmlDisplay.Show(table, name, url);
            Page = xmlDisplay;
        };
        Pages = [new ProvidersPage(), configEditor, xmlDisplay, new CallsPage(), new LogPage()];
        Page = Pages[0];
        PlatformPluginManager.ConfigurationWasChangedEvent += UpdateParameters;
        UpdateParameters();
    }

    protected override void Destroyed() => PlatformPluginManager.ConfigurationWasChangedEvent -= UpdateParameters;

    protected override void Frame()
    {
        if (!EnableGUI || !Mouse.IsDown(MouseButton.Left) || Mouse.WentDown(MouseButton.Left))
        {
            inputSequence.Clear();
            lastCorner = null;
            return;
        }

        TrackCorner(CornerAt(Mouse.Position));
    }

    /// <summary>Only the last corners of a stroke count.</summary>
    private void TrackCorner(string? corner)
    {
        if (corner == lastCorner)
            return;

        lastCorner = corner;
        if (corner == null)
            return;

        inputSequence.Add(corner);
        string[] wanted = Sequence.SplitWithoutEmpty(';');
        if (wanted.Length == 0 || !inputSequence.TakeLast(wanted.Length).SequenceEqual(wanted))
            return;

        inputSequence.Clear();
        Toggle();
    }

    private static string ReadSequence(string text)
    {
        string given = text.ToUpperInvariant().TrimEnd(';') + ";";
        string sequence = given.Replace("UL", "TL").Replace("DL", "BL").Replace("DR", "BR").Replace("UR", "TR");
        if (sequence != given)
            PMLogger.LogWarning($"Sequence converted to: {sequence} - please use new sequence form.");

        string corners = Regex.Match(sequence, "(TL;|TR;|BL;|BR;)+").Value;
        if (corners == sequence)
            return sequence;

        PMLogger.LogWarning(corners == ""
            ? "Sequence is empty! You must enter a sequence!"
            : "Sequence is invalid. Not possible to unlock screen with this sequence.\nIn Sequence use only tags: TL;TR;BL;BR; with semicolon after each one.");
        return "";
    }

    private static string? CornerAt(Vector2 place)
    {
        float x = place.X / Display.Width, y = place.Y / Display.Height;
        string upright = y >= 1 - CornerSize ? "T" : y <= CornerSize ? "B" : "", along = x <= CornerSize ? "L" : x >= 1 - CornerSize ? "R" : "";
        return upright != "" && along != "" ? upright + along : null;
    }

    private void UpdateParameters()
    {
        EnableGUI = PluginManager.GetRemoteParameter(PMRemoteParameters.PM_TESTER_GUI_ON).ToUpperInvariant() == "TRUE";
        if (!EnableGUI && Core.UI?.GetWindow(WindowKey) is { IsVisible: true } window)
            Hide(window);
    }

    private static void Hide(IWindow window)
    {
        window.Hide();
        PMFPS.ResetMinimumFPS(1.5f, 3);
    }

    private static void ForceDebugLog()
    {
        PMLogger.DEBUG = true;
        Log.Info("Force enabled DEBUG log");
    }

    /// <summary>All saves, so it asks first. Then the program ends, or it would write them anew.</summary>
    public static void AskToClear() => OutsideDevice.Ask(
        "Clear all Prefs",
        "Delete all progress and settings, and quit?",
        ["Cancel", "Delete"],
        static answer =>
        {
            if (answer == 1)
                Core.Data.ClearAllAndQuit();
        },
        isGrave: true);

    private static void PrintConsents()
    {
        var consents = ConsentManager.instance!;
        foreach (var (type, isGiven) in consents.GetConsents())
            Log.Info($"Consent: {type} - {isGiven}, required: {consents.IsConsentRequired(type)}");
    }

    private static readonly PerRun<PMTesterGUI?> live = new();
}
