using Velmorin.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>The label on its object tells a player who leaves whether all that he has earned is saved.</summary>
public sealed class SavedText : Behaviour
{
    /// <summary>Key of the text for the usual case.</summary>
    public string whenSaved = "";

    private string shown = "";

    protected override void Frame()
    {
        string key = Prefs.CannotSave ? "quitUnsaved" : whenSaved;
        if (key != shown)
            Object.Get<Label>()!.SetText(shown = key);
    }
}
