using Garage;
using Kerbline.Engine.Interface;
using NewGarage;
using Velmorin;
using Velmorin.Events;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Lies over the 3D garage: one panel for each garage, of which one is seen.</summary>
public class NewGarageWindow : StandardWindow
{
    private const float dragWay = 50; // units; a press that slips a little still chooses a vehicle
    private const int turnsPerAdvert = 5;

    private NewGaragePanel? currentGarage;
    private IWindow? _bg;
    private int num;

    public List<NewGaragePanel> GaragePanels = [];

    /// <summary>All that leads to other garages.</summary>
    public SceneObject switchGarageButton = null!;

    /// <summary>They take the colour of the garage.</summary>
    public List<Widget> spritesToColor = [];
    public ChangeGarageButton nextGarageButton = null!;
    public ChangeGarageButton prevGarageButton = null!;

    /// <summary>The plain ground comes back when this window goes.</summary>
    [Copied(false)]
    public bool _showBackground { get; set; }

    /// <summary>At first the one with the vehicle that the garage shows.</summary>
    public NewGaragePanel? CurrentGarage => currentGarage ??= GaragePanels.Find(panel =>
        panel.Holds(GarageManager.Instance?.CurrentCarID));

    public NewGaragePanel? GetGaragePanel(string? name) => GaragePanels.Find(panel => panel.PanelName == name);

    /// <param name="garageName">Panel to begin with.</param>
    /// <param name="hideSwitchGarage">The player stays in this garage.</param>
    public void Show(string garageName, bool hideSwitchGarage)
    {
        TryInitialize();
        currentGarage = GetGaragePanel(garageName);
        SwitchGarage();
        CurrentGarage?.Show();
        Show(hideSwitchGarage);
    }

    public void Show(bool hideSwitchGarage)
    {
        switchGarageButton.Active = !hideSwitchGarage;
        Show();
    }

    /// <summary>Shows the panel of the present garage, and where its neighbours are.</summary>
    public void SwitchGarage()
    {
        if (CurrentGarage is not { } shown)
            return;

        foreach (var panel in GaragePanels)
            panel.Object.Active = panel.PanelName == shown.PanelName;

        var garage = shown.Configuration;
        foreach (var frame in spritesToColor)
            frame.Color = garage?.garageColor ?? Color.White;

        if (GetGaragePanel(garage?.nextGarage)?.Configuration is { } next)
            nextGarageButton.ChangeColors(next);
        else
            Log.ErrorFormat(this, "nextGarageIsNull");

        if (GetGaragePanel(garage?.previousGarage)?.Configuration is { } previous)
            prevGarageButton.ChangeColors(previous);
        else
            Log.ErrorFormat(this, "previousgarageisnull)");

        GarageSwitched();
    }

    [Callable]
    public void MoveToGarage(string garageName)
    {
        if (GarageManager.Instance is not { } garage || GetGaragePanel(garageName) is not { } panel)
            return;

        currentGarage = panel;
        garage.MoveToGarage(garageName);
        SwitchGarage();
        panel.Show();
    }

    [Callable]
    public void MoveToNextGarage()
    {
        MoveToGarage(CurrentGarage?.Configuration?.nextGarage ?? "");
        Count();
    }

    [Callable]
    public void MoveToPreviousGarage()
    {
        MoveToGarage(CurrentGarage?.Configuration?.previousGarage ?? "");
        Count();
    }

    [Callable]
    public void NextPage()
    {
        CurrentGarage?.list.NextPage();
        Count();
    }

    [Callable]
    public void PrevPage()
    {
        CurrentGarage?.list.PrevPage();
        Count();
    }

    [Callable]
    public void BackToMainMenu()
    {
        Core.RequestBack();
        AdShow.AdHome();
    }

    /// <summary>Another panel is shown.</summary>
    protected virtual void GarageSwitched() { }

    protected override void Initialize() => GarageManager.Instance?.GarageWindow = this;

    protected override void OnWillShow()
    {
        _bg ??= Core.UI.GetWindow(WindowKeys.Background);
        if (_bg is { IsHidden: false })
        {
            _showBackground = true;
            _bg.Hide();
        }

        if (GarageManager.Instance is not { } garage)
            return;

        if (!garage.garageCamera.Active)
            garage.MoveCamera();

        garage.SwitchGarageCameras(false, true);
    }

    protected override void OnShown()
    {
        InterfaceInput.Current?.DragWay = dragWay;
        Core.UI.DefinedWindows.LoadingWindow.Hide();
    }

    protected override void OnWillHide()
    {
        InterfaceInput.Current?.DragWay = InterfaceInput.UsualDragWay;
        if (_showBackground)
            _bg?.Show();

        _showBackground = false;
    }

    protected override void OnHidden() => Core.UI.HideWindow(WindowKeys.GarageFade);

    private void Count()
    {
        if (++num % turnsPerAdvert == 0)
            AdShow.AdCom();
    }
}
