using Velmorin.UI;

namespace VirovovIror.Radio;

/// <summary>The button of one station.</summary>
public class RadioPlaylist : Behaviour
{
    public Label myLabel = null!;

    /// <summary>Shown round the station that plays.</summary>
    public SceneObject currentMark = null!;

    /// <summary>Shown while the station cannot be reached.</summary>
    public SceneObject silentMark = null!;

    private RadioScript? radio;

    /// <summary>Place in the list of all stations; -1 before it has one.</summary>
    [Copied(false)]
    public int Id { get; private set; } = -1;

    public void PrepareButton(RadioScript scriptInstance, int id, PM.Playlist playlist)
    {
        (radio, Id) = (scriptInstance, id);
        myLabel.SetTextDirectly(playlist.title);
        silentMark.Active = playlist.IsSilent;
    }

    [Callable]
    public void ChangePlaylist()
    {
        if (!currentMark.Active)
            radio?.ChangePlaylistButton(Id, this);
    }

    /// <param name="val">False for the station that plays: it cannot be chosen.</param>
    public void SwitchButton(bool val) => currentMark.Active = !val;
}
