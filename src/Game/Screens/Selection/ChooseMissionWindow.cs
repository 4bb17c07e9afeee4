using Garage;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>The missions of the pack that is being played: from one to another without the way over the menus.</summary>
public class ChooseMissionWindow : StandardWindow
{
    public MissionPackPanel currentPanel = null!;
    public MissionPackSelectDriveButton driveButton = null!;

    /// <summary>Drives the chosen mission, or offers to open it.</summary>
    [Callable]
    public void StartMission()
    {
        if (currentPanel is not { MissionPack: { } pack, selectedMissionButton: { Mission: not null } button })
            return;

        if (button.State == LevelState.Locked)
        {
            UnlockLevel.Instance?.OpenMenu(button.LevelID, false);
            return;
        }

        // The present mission may have lent another one.
        GameplaySettings.VehicleId.Value = GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);
        Core.UI.HideWindow(WindowKeys.Background);
        button.LoadLevel();
    }

    public void ShowPack(MissionPack pack)
    {
        var color = MissionPacksConfigNode.Current.GetColorForVehicleType(pack.VehicleTypeAllowed);
        currentPanel.Initialize(pack, color, pack.PackImagePath == null ? null : Assets.Load<Picture>(pack.PackImagePath));
        currentPanel.ShowSelection(true);
        firstControl = currentPanel.FirstControl?.Get<Control>();
        ShowWay(currentPanel);
    }

    protected override void Initialize()
    {
        base.Initialize();
        currentPanel.OnMissionButtonSelected += ShowWay;
        if (GameManager.Instance is { } level)
            Listen(() => level.GameFinished += currentPanel.Deselect, () => level.GameFinished -= currentPanel.Deselect); // another one may be next
        InterfaceInput.Current?.FocusChanged += FollowFocus;
    }

    protected override void Destroyed()
    {
        InterfaceInput.Current?.FocusChanged -= FollowFocus;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (GameplaySettings.MissionPack.Value is { } pack)
            ShowPack(pack);
    }

    private void ShowWay(MissionPackPanel panel)
    {
        if (!panel.isUnlocked)
            driveButton.EnableUnlockPackButton();
        else if (panel.selectedMissionButton is { State: LevelState.Locked })
            driveButton.EnableUnlockMissionButton();
        else
            driveButton.EnableDriveButton();
    }

    /// <summary>With keys and pads the focus chooses; the mouse only passes over the missions.</summary>
    private void FollowFocus(SceneObject? focused)
    {
        bool isByKeys = InputDevices.Last is InputDevice.Keyboard or InputDevice.Pad || InterfaceInput.Current is { HasMovedFocus: true };
        if (IsVisible && isByKeys && focused?.Get<LevelButton>() is { } button && button.Transform.IsBelow(currentPanel.Transform))
            currentPanel.SelectMissionButton(button);
    }
}
