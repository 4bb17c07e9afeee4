using VirovovIror.UI;

namespace VirovovIror.Levels;

/// <summary>The window with the parking bar, called only when something changes. There may be none.</summary>
internal sealed class ParkingWindow
{
    private bool? isShown;

    public void Show(bool shown)
    {
        if (isShown == shown)
            return;

        isShown = shown;
        if (Core.UI?.GetWindow(WindowKeys.ParkingIndicatorHud) is not { } window)
            return;

        if (shown)
            window.Show();
        else
            window.Hide();
    }
}
