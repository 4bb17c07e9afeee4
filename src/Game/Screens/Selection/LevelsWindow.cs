using Garage;
using Kerbline.Engine.Interface;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>The missions of one pack, large. Pressing one starts it, or offers to open it; the main button takes the next one to pass.</summary>
public class LevelsWindow : StandardWindow
{
    public LevelList list = null!;

    private LevelButton? chosen;

    [Callable]
    public void StartChosen()
    {
        if (chosen.Alive() is { } next)
            Start(next);
    }

    protected override void Initialize()
    {
        list.Filled += HandleFilled;
        InterfaceInput.Current?.FocusChanged += FollowFocus;
    }

    protected override void Destroyed()
    {
        InterfaceInput.Current?.FocusChanged -= FollowFocus;
        base.Destroyed();
    }

    protected override void OnWillShow() => Core.UI.GetWindow(WindowKeys.Background)?.ShowWithoutTransition();

    protected override void OnShown() => Core.UI.DefinedWindows.LoadingWindow.Hide();

    /// <summary>The player begins at the first one that he has not passed.</summary>
    private void HandleFilled()
    {
        foreach (var button in list.CurrentButtons)
        {
            button.OnButtonClicked -= Start;
            button.OnButtonClicked += Start;
            button.selected.Object.Active = false;
        }

        Choose(list.CurrentButtons.FirstOrDefault(button => button is { State: not LevelState.Locked, StarCount: 0 })
            ?? list.CurrentButtons.FirstOrDefault());
        firstControl = chosen?.Object.Get<Control>() ?? firstControl;
        if (IsFocused)
            firstControl?.Focus();
    }

    private void FollowFocus(SceneObject? focused)
    {
        if (IsVisible && focused?.Get<LevelButton>() is { } button && list.CurrentButtons.Contains(button))
            Choose(button);
    }

    private void Choose(LevelButton? button)
    {
        chosen.Alive()?.selected.Object.Active = false;
        chosen = button;
        chosen?.selected.Object.Active = true;
    }

    private static void Start(LevelButton button)
    {
        if (button.State == LevelState.Locked)
        {
            UnlockLevel.Instance?.OpenMenu(button.LevelID, false);
            return;
        }

        if (GameplaySettings.MissionPack.Value is { } pack)
            GameplaySettings.VehicleId.Value = GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);

        button.LoadLevel();
    }
}
