using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Tells what a new version brings.</summary>
public class UpdatePopupWindow : ModalWindow
{
    /// <summary>One offer for each window key, whether or not the player was far enough to see it.</summary>
    public bool showOnlyOnce;

    /// <summary>The player knows an older version, and was not told yet.</summary>
    public bool IsNews => !showOnlyOnce || Prefs.GetInt(MarkKey, 0) == 0;

    private string MarkKey => Key + "_SHOWN";

    /// <returns>True when it is shown.</returns>
    public bool ShowWindow(bool IsFirstMapUnlocked)
    {
        if (showOnlyOnce)
        {
            bool wasOffered = Prefs.GetInt(MarkKey, 0) != 0;
            Prefs.Set(MarkKey, 1);
            if (wasOffered)
                return false;
        }

        if (!IsFirstMapUnlocked)
            return false;

        Show();
        return true;
    }
}
