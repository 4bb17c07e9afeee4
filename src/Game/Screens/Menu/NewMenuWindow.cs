using Garage;
using NewGarage;
using OBRIN;
using TarvoStore;
using Velmorin.Events;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;
using VirovovIror.States;

namespace VirovovIror.UI;

/// <summary>The main menu; the signs in the 3D garage call the same operations.</summary>
public class NewMenuWindow : MenuWindow
{
    private TrackLastUnlockedCarAndScenery _unlockedModule = null!;

    /// <summary>What the continue button starts; null: nothing is left to play.</summary>
    public MissionPack? missionPackToContinue { get; private set; }

    public Mission? missionToContinue { get; private set; }

    [Callable]
    public virtual void ContinueGame()
    {
        CheckContinueGame();
        if (!PropertyKeys.HasLevelToContinue.Value)
            return;

        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        PickLastMission();
    }

    [Callable]
    public override void OpenNormalMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        PrepareSelection(freeRoam: false);
        if (!OpenFirstPlay())
            OpenSelectionOrLicence();
    }

    /// <summary>Without the easy mode it is offered first.</summary>
    [Callable]
    public override void OpenEasyMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        PrepareSelection(freeRoam: false);
        if (OpenFirstPlay())
            return;

        if (!Core.Store.IsItemPurchased(StoreKeys.EasyMode))
        {
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.EasyMode, null);
            return;
        }

        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        OpenSelectionOrLicence();
    }

    [Callable]
    public virtual void OpenFreeRoam()
    {
        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        PrepareSelection(freeRoam: true);
        if (IsFirstMapUnlocked())
            OpenSelection();
    }

    [Callable]
    public virtual void OpenGarage()
    {
        CommonCommands.SetSingeplayerGameplay();
        SetDifficulty();
        if (OpenFirstPlay())
            return;

        if (!IsFirstMapUnlocked())
        {
            OpenLicencePack();
            return;
        }

        (showBackground, showFade) = (false, true);
        GarageManager.Instance?.OpenGarage(false, Key);
    }

    /// <summary>Asks before the program ends.</summary>
    [Callable]
    public virtual void showQuit() => World.Find<quitViewEvent>(inactiveToo: true)?.showQuit();

    /// <summary>Looks which mission is next: each difficulty has stars of its own, and each new vehicle and pack may change it.</summary>
    public virtual void FindWayOn()
    {
        SetDifficulty();
        CheckContinueGame();
    }

    protected override void Initialize()
    {
        base.Initialize();
        _unlockedModule = Core.GetModule<TrackLastUnlockedCarAndScenery>()!;
        var isEasy = PropertyKeys.EasyModeTurnedOn.Property;
        Listen(() => isEasy.ValueChanged += HandleEasyMode, () => isEasy.ValueChanged -= HandleEasyMode);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        MultiplayerModule.LeaveMatch(); // he may come from a car park by way of its garage, and others would go on seeing him there
        GarageManager.Instance?.ShowChosenVehicle();
        FindWayOn();
    }

    protected override void TakeRemoteUnlocks() => Core.GetModule<GameProgress>()?.TakeRemoteUnlocks();

    private void HandleEasyMode(bool isEasy)
    {
        if (IsVisible)
            FindWayOn();
    }

    internal static void SetDifficulty() =>
        GameplaySettings.Difficulty.Value = PropertyKeys.EasyModeTurnedOn.Value ? Difficulty.Easy : Difficulty.Normal;

    private void OpenSelectionOrLicence()
    {
        if (IsFirstMapUnlocked())
            OpenSelection();
        else
            OpenLicencePack();
    }

    private void OpenSelection()
    {
        showFade = true;
        Core.UI.GetWindow(WindowKeys.Background)?.ShowWithoutTransition();
        Core.UI.ShowWindow(WindowKeys.ScenerySelect);
    }

    private static void PrepareSelection(bool freeRoam)
    {
        if (Core.UI.GetWindow<MissionPackSelectWindow>(WindowKeys.ScenerySelect) is not { } selection)
            return;

        selection.FreeRoamMode = freeRoam;
        selection.OnFilterMissionsByCarType(Vehicles.VehicleInfo.VehicleType.None);
    }

    private void CheckContinueGame()
    {
        var next = new ContinueSearch(_unlockedModule, MissionPacksConfigNode.Current.MissionPacks).Find();
        (missionPackToContinue, missionToContinue) = (next?.Pack, next?.Mission);
        PropertyKeys.HasLevelToContinue.Value = next != null;
    }

    private void PickLastMission()
    {
        if (missionPackToContinue is not { } pack || missionToContinue is not { } mission)
            return;

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = mission;
        GameplaySettings.VehicleId.Value = mission.ForceVehicleId
            ? mission.ForcedVehicleId
            : GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);
        PropertyKeys.LevelStartCause.Value = "main";
        LevelLoader.LoadLevel();
    }
}
