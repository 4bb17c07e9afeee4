namespace Kerbline.Content.Screens.Developer;

/// <summary>Loads another configuration, and begins anew.</summary>
public sealed class ConsoleWindow : ModalWindow
{
    public Label about = null!;
    public InputField appendix = null!;

    [Callable]
    public void LoadProduction() => Load(isTest: false);

    [Callable]
    public void LoadTest() => Load(isTest: true);

    [Callable]
    public void Clear() => PM.PMTesterGUI.AskToClear();

    [Callable]
    public void Reload() => Application.Restart();

    /// <summary>Every mission and every vehicle by one press. Made when it is first needed.</summary>
    [Callable]
    public void OpenPlainMenu()
    {
        Leave();
        foreach (string screen in (string[])[WindowKeys.PlayGarage, PlainMenuScreen.Key])
        {
            if (Core.UI.GetWindow(screen) == null)
                Core.UI.LoadAndRegisterWindow("Screens/" + screen);
        }

        Core.UI.ShowWindow(PlainMenuScreen.Key);
    }

    [Callable]
    public void Leave() => PM.PMHelper.Toggle();

    protected override void OnWillShow()
    {
        base.OnWillShow();
        PM.PMHelper.StartDebug(""); // pictures of screens show it without its key
        PM.Console.Open();
        appendix.Text = PM.PMHelper.Instance?.testConfigNameAppendix ?? "";
        about.SetTextDirectly($"version {PM.PMVersion.Version}     config {string.Join(" + ", PM.OutsideChoice.Current.Documents)}");
    }

    private void Load(bool isTest)
    {
        PM.PMHelper.Instance?.testConfigNameAppendix = appendix.Text;
        PM.PMHelper.Instance?.Load(isTest);
    }
}
