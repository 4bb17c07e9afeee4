using ExponeaImplementation;
using Garage;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using NewGarage;
using PluginAgents;
using TarvoStore;
using Velmorin;
using Velmorin.Advertisements;
using Velmorin.Events;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.VehicleInfo;

namespace VirovovIror.UI;

/// <summary>All mission packs side by side, by kind of vehicle. The player picks a mission and drives it, or buys what is locked.</summary>
public class MissionPackSelectWindow : StandardWindow
{
    private const float dragWay = 50; // units; a press that slips a little still chooses a mission

    private readonly Dictionary<VehicleType, List<MissionPackPanel>> missionPackDictionary = [];
    private List<VehicleTypeButton> filterButtons = [];
    private TrackLastUnlockedCarAndScenery _unlockedModule = null!;
    private VehicleType lastTypeSelected;
    private MissionPackPanel? currentPanel;

    /// <summary>Templates of the panels, asleep. Without the second one there is no free drive.</summary>
    public SceneObject MissionPackPanelTemplate = null!;
    public SceneObject? FreeRoamPackPanelTemplate;
    public ScrollRectSnap list = null!;
    public Scroller scroll = null!;
    public MissionPackSelectDriveButton driveButton = null!;

    /// <summary>Leads to the garage of the shown kind, while there is one.</summary>
    public OpenGarageButton? garageButton;

    public List<MissionPackLabelPurchaseNotification> MissionPackLabelPurchaseNotifications = [];

    [KeyOf(KeyKind.Sound)]
    public string unlockSound = "mapUnlocked";

    /// <summary>Sceneries without a task. Set before the window shows.</summary>
    [Copied(false)]
    public bool FreeRoamMode { get; set; }

    /// <summary>Stands in the middle when the window opens next. It must not be one for free drive.</summary>
    [Copied(false)]
    public MissionPack? Wanted { get; set; }

    /// <summary>Without such a pack, those for this kind of vehicle are shown next; null: those for the one that the player has taken.</summary>
    [Copied(false)]
    public VehicleType? WantedType { get; set; }

    /// <summary>Whether the player can afford a pack for such vehicles.</summary>
    public event Action<VehicleType, bool>? MissionPackAvailableForPurchase;

    [Callable]
    public void ShowOnlyCarMissions() => FilterMissionTypes(VehicleType.Car);

    [Callable]
    public void ShowOnlyTrailerMissions() => FilterMissionTypes(VehicleType.CarAndTriler);

    [Callable]
    public void ShowOnlyBusMissions()
    {
        AdShow.AdLevelChoose();
        FilterMissionTypes(VehicleType.Bus);
    }

    [Callable]
    public void ShowOnlySpecialMissions() => FilterMissionTypes(VehicleType.Special);

    [Callable]
    public void ClearFilter() => OnFilterMissionsByCarType(VehicleType.None);

    /// <summary>The tab beside the present one, round and round.</summary>
    [Callable]
    public void TurnTabs(int steps)
    {
        int place = filterButtons.FindIndex(button => button.Type == lastTypeSelected);
        if (filterButtons.Count > 0)
            FilterMissionTypes(filterButtons[(place + steps + filterButtons.Count) % filterButtons.Count].Type);
    }

    /// <summary>Shows exactly the packs of this kind.</summary>
    public void OnFilterMissionsByCarType(VehicleType type)
    {
        foreach (var (kind, panels) in missionPackDictionary)
        {
            foreach (var panel in panels)
                panel.Object.Active = kind == type;
        }

        list.RefreshList();
    }

    public void FilterMissionTypes(VehicleType type)
    {
        foreach (var button in filterButtons)
            button.SetTypeFilter(type);

        OnFilterMissionsByCarType(type);
        lastTypeSelected = type;
        garageButton?.SetVehicleType(type);
        SetLastChosenElement();
    }

    /// <summary>The way back leads to the same pack.</summary>
    [Callable]
    public void OpenGarage()
    {
        Wanted = FreeRoamMode ? null : currentPanel?.MissionPack;
        garageButton?.OpenGarage();
    }

    /// <summary>Drives the chosen mission, or offers to open it.</summary>
    [Callable]
    public void StartMission()
    {
        if (currentPanel is not { MissionPack: { IsComingSoon: false } pack, selectedMissionButton: { Mission: { } mission } button })
            return;

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = mission;
        if (button.State == LevelState.Locked)
        {
            UnlockLevel.Instance?.OpenMenu(button.LevelID, false);
            return;
        }

        GameplaySettings.VehicleId.Value = GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);
        _unlockedModule.SetLastScenery(pack.PackNameKey, pack.GetMissionIndex(mission));
        button.LoadLevel();
    }

    /// <param name="forceStart">Also when the scenery is not bought.</param>
    [Callable]
    public void StartFreeRoam(bool forceStart)
    {
        if (currentPanel is not { MissionPack: { Missions: [var first, ..] } pack } panel)
            return;

        if (!panel.isUnlocked && !forceStart)
        {
            TryLevelForFree();
            return;
        }

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = first;
        panel.selectedMissionButton?.LoadLevel();
    }

    [Callable]
    public void UnlockPack()
    {
        if (currentPanel?.MissionPack is not { } pack)
            return;

        Wanted = FreeRoamMode ? null : pack; // the way to more coins leads back to it
        PackChoice.Buy(pack, unlockSound);
    }

    public void RefreshAllPanels()
    {
        foreach (var panel in missionPackDictionary.Values.SelectMany(panels => panels))
            panel.Refresh();

        currentPanel?.ShowSelection(true);
        SetupPanelButtons();
    }

    public void CheckPurchasableElements()
    {
        foreach (var (type, panels) in missionPackDictionary)
        {
            bool isAffordable = panels.Exists(panel =>
                panel.MissionPack is { IsLocked: true, IsComingSoon: false } pack && Core.Store.IsItemAffordable(pack.PackNameKey));
            MissionPackAvailableForPurchase?.Invoke(type, isAffordable);
        }
    }

    protected override void Initialize()
    {
        list.OnCurrentElementChanged += CurrentListElementChanged;
        list.snappedElement += ListSnapped;
        list.draggedElement += OnStartDrag;
        foreach (var pack in MissionPacksConfigNode.Current.MissionPacks)
            CreatePanel(pack);

        list.RebuildSnap();
        _unlockedModule = Core.GetModule<TrackLastUnlockedCarAndScenery>()!;
        filterButtons = [.. Object.GetAllInChildren<VehicleTypeButton>(inactiveToo: true)];
        Core.Store.CurrencyCountChanged += HandleCurrency;
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        CloudSave.LoadCompleteHandler += RefreshAllPanels;
        InterfaceInput.Current?.FocusChanged += FollowFocus;
        MissionPackLabelPurchaseNotifications.ForEach(notification => notification.Initialize());
    }

    protected override void Destroyed()
    {
        Core.Store?.CurrencyCountChanged -= HandleCurrency;
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        CloudSave.LoadCompleteHandler -= RefreshAllPanels;
        InterfaceInput.Current?.FocusChanged -= FollowFocus;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        Core.UI.GetWindow(WindowKeys.Background)?.ShowWithoutTransition();
        garageButton?.Object.Active = GarageManager.Instance != null;
        garageButton?.disableSwitchingGarages = !FreeRoamMode;
        foreach (var button in filterButtons)
            button.Object.Active = !FreeRoamMode;

        RefreshAllPanels(); // the one that is chosen now knows where keys begin
        if (FreeRoamMode)
        {
            OnFilterMissionsByCarType(VehicleType.None);
            garageButton?.SetVehicleType(VehicleType.None);
            SetLastChosenElement();
        }
        else
            FilterMissionTypes(Wanted?.VehicleTypeAllowed ?? WantedType ?? TypeOfVehicle());

        WantedType = null;
        CheckPurchasableElements();
    }

    protected override void OnShown()
    {
        InterfaceInput.Current?.DragWay = dragWay;
        SetupPanelButtons();
        Core.UI.DefinedWindows.LoadingWindow.Hide();
    }

    /// <summary>Back from another page, what had them may stand beside the middle now.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (currentPanel is { } panel)
            LeadKeysTo(panel);
    }

    protected override void OnWillHide()
    {
        InterfaceInput.Current?.DragWay = InterfaceInput.UsualDragWay;
        if (currentPanel?.MissionPack is { IsFreeRoam: true, IsLocked: false } place)
            _unlockedModule.lastFreePlace.Value = place.PackNameKey;
    }

    /// <summary>Of the vehicle that the player has taken.</summary>
    private static VehicleType TypeOfVehicle() =>
        ItemsGroup<VehicleInfo>.GetItem(GameplaySettings.VehicleId.Value) is { vehicleType: not VehicleType.None and var type }
            ? type
            : VehicleType.Car;

    /// <summary>There is nothing to choose: the player drives what he is lent.</summary>
    private static bool IsLent(MissionPack pack) => pack.Missions?.All(mission => mission.ForceVehicleId) == true;

    /// <summary>The player has a vehicle for it, is lent one, or gets one with the pack.</summary>
    private static bool IsPlayable(MissionPack pack) => IsLent(pack)
        || ItemsGroup<VehicleInfo>.GetAllItems().Exists(vehicle => vehicle.vehicleType == pack.VehicleTypeAllowed
            && (Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey)
                || Core.Store.IsItemUnlockDependent(pack.PackNameKey, vehicle.vehicleStoreItemKey)));

    private void CreatePanel(MissionPack pack)
    {
        if ((pack.IsFreeRoam ? FreeRoamPackPanelTemplate : MissionPackPanelTemplate) is not { } template)
            return;

        var panel = World.Copy(template, scroll.Content!.Transform).Get<MissionPackPanel>()!;
        panel.Object.Active = true;
        var color = MissionPacksConfigNode.Current.GetColorForVehicleType(pack.VehicleTypeAllowed);
        panel.Initialize(pack, color, pack.PackImagePath == null ? null : Assets.Load<Picture>(pack.PackImagePath));
        panel.OnMissionButtonSelected += HandleMissionSelected;
        if (pack.IsFreeRoam)
        {
            panel.driveButton?.Click += _ => WhenCurrent(panel, () => StartFreeRoam(false));
            panel.unlockPackButton?.Click += _ => WhenCurrent(panel, UnlockPack);
        }

        if (!missionPackDictionary.TryGetValue(pack.VehicleTypeAllowed, out var panels))
            missionPackDictionary[pack.VehicleTypeAllowed] = panels = [];

        panels.Add(panel);
    }

    /// <summary>
    /// The scenery that the player got or played last, else the first one that can be played. Free drives begin with the place from which he
    /// has left them.
    /// </summary>
    private void SetLastChosenElement()
    {
        var shown = list.Elements.Where(element => element.Object.Active).ToList();
        var ready = shown.FindAll(element => element.Object.Get<MissionPackPanel>()?.MissionPack is { IsComingSoon: false });
        string? scenery = Wanted?.PackNameKey ?? (FreeRoamMode ? _unlockedModule.lastFreePlace.Value : null)
            ?? _unlockedModule.lastUnlockedScenery.Value;
        string? name = Wanted?.PackName ?? _unlockedModule.lastPlayedPack.Value;
        Wanted = null;
        var last = ready.FindAll(element => element.Object.Get<MissionPackPanel>()!.MissionPack!.PackNameKey == scenery)
            .MaxBy(element => element.Object.Name == name);
        if ((last ?? ready.FirstOrDefault() ?? shown.FirstOrDefault()) is { } chosen)
            list.SetCurrentElement(chosen);
    }

    private void SetupPanelButtons()
    {
        if (currentPanel is not { MissionPack: { } pack } panel)
            return;

        panel.ShowSelection(true);
        driveButton.Object.Active = !FreeRoamMode && !pack.IsComingSoon;
        garageButton?.Object.Active = GarageManager.Instance != null && (FreeRoamMode || !IsLent(pack));
        garageButton?.ShowEnabled(FreeRoamMode || IsPlayable(pack));
        if (!IsPlayable(pack))
            driveButton.EnableWarningFrame();
        else if (!panel.isUnlocked)
            driveButton.EnableUnlockPackButton();
        else if (panel.selectedMissionButton is not { State: LevelState.Locked })
            driveButton.EnableDriveButton();
        else
            driveButton.EnableUnlockMissionButton();
    }

    /// <summary>Buttons of the panels beside the middle do nothing.</summary>
    private void WhenCurrent(MissionPackPanel panel, Action press)
    {
        if (panel == currentPanel)
            press();
    }

    private void CurrentListElementChanged(Area element)
    {
        currentPanel.Alive()?.ShowSelection(false);
        currentPanel = element.Object.Get<MissionPackPanel>();
        SetupPanelButtons();
    }

    private void OnStartDrag(Area element) => driveButton.Object.Active = false;

    private void ListSnapped(Area element)
    {
        if (element.Object.Get<MissionPackPanel>() is not { } panel)
            return;

        LeadKeysTo(panel);
        if (IsVisible && panel == currentPanel)
            SetupPanelButtons();
    }

    /// <summary>Keys go on in the pack that comes to the middle, and in the one that was bought there: its price has had them.</summary>
    private void LeadKeysTo(MissionPackPanel panel)
    {
        firstControl = panel.FirstControl?.Get<Control>();
        if (!IsVisible || InterfaceInput.Current is not { } input)
            return;

        bool isInOtherPack = input.Focused?.Transform is { } focused && focused.IsBelow(list.Transform) && !focused.IsBelow(panel.Transform);
        if (isInOtherPack || input.Focused is not { ActiveInScene: true })
            input.Focused = panel.FirstControl;
    }

    /// <summary>With keys and pads the focus chooses; the mouse only passes over the missions.</summary>
    private void FollowFocus(SceneObject? focused)
    {
        bool isByKeys = InputDevices.Last is InputDevice.Keyboard or InputDevice.Pad || InterfaceInput.Current is { HasMovedFocus: true };
        if (IsVisible && isByKeys && focused?.Get<LevelButton>() is { } button)
            button.Object.GetInParents<MissionPackPanel>()?.SelectMissionButton(button);
    }

    private void HandleMissionSelected(MissionPackPanel panel)
    {
        if (panel == currentPanel)
        {
            LeadKeysTo(panel);
            SetupPanelButtons();
        }
        else
        {
            panel.ShowSelection(false);
        }
    }

    private void HandleCurrency(string currency, long count)
    {
        if (IsVisible && currency == Core.Store.DefaultCurrency.CurrencyID)
            CheckPurchasableElements();
    }

    private void HandlePurchase(string item)
    {
        garageButton?.SwitchButtons(); // the first vehicle of its kind may have come with the pack
        SetupPanelButtons();
    }

    private void TryLevelForFree() => Core.Adverts.Videos.Show(MissionPackPanel.TrialClip, (_, result) =>
    {
        Log.InfoFormat("Try for free video '{0}'", result);
        if (result == VideoPlaybackResult.Finished)
            StartFreeRoam(true);

        UnpaidClip.Tell(result);
        ExponeaWrapper.ReportAd(result.ToString().ToLowerInvariant(), PropertyKeys.WhereIsButton.Value, "level", 1, "video");
    });
}
