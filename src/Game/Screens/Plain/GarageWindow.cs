using Kerbline.Engine.Interface;
using NewGarage;
using Velmorin.Events;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>All vehicles in a single row. It belongs to the <see cref="MenuWindow"/> with few ways.</summary>
public class GarageWindow : StandardWindow
{
    private const float dragWay = 50; // units; a press that slips a little still chooses a vehicle

    private TrackLastUnlockedCarAndScenery? _unlockedModule;

    /// <summary>In the order of their store items.</summary>
    public ScrollRectSnap list = null!;

    /// <summary>The plain ground comes when this window goes.</summary>
    private bool showBackground = true;

    /// <summary>The way back leads through a fade to the menu's own view of the garage.</summary>
    private bool showFade;

    private static MenuWindow? Menu => Core.UI.GetWindows<MenuWindow>().Find(menu => menu is not NewMenuWindow);

    [Callable]
    public virtual void BackToMainMenu()
    {
        if (GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer)
        {
            Core.RequestBack();
            return;
        }

        (showFade, showBackground) = (true, false);
        if (Menu is not { } menu)
            return;

        menu.showFade = true;
        menu.Show();
    }

    protected override void Initialize() => _unlockedModule = Core.GetModule<TrackLastUnlockedCarAndScenery>();

    protected override void OnWillShow()
    {
        if (Core.UI.GetWindow(WindowKeys.Background) is { } background && (background.IsVisible || background.IsShowing))
            background.Hide();

        if (_unlockedModule is { lastUnlockedCar.Value: >= 0 and var last } && list.Elements.ElementAtOrDefault(last) is { } vehicle)
            list.SetCurrentElement(vehicle);

        if (!showFade)
            GarageManager.Instance?.SwitchGarageCameras(false, true);
    }

    protected override void OnShown() => InterfaceInput.Current?.DragWay = dragWay;

    protected override void OnWillHide()
    {
        InterfaceInput.Current?.DragWay = InterfaceInput.UsualDragWay;
        if (showBackground)
            Core.UI.ShowWindow(WindowKeys.Background);

        showBackground = true;
        if (showFade)
            Core.UI.ShowWindow(WindowKeys.GarageFade);
    }

    protected override void OnHidden()
    {
        Core.UI.HideWindow(WindowKeys.GarageFade);
        GarageManager.Instance?.SwitchGarageCameras(showFade, false);
        showFade = false;
    }
}
