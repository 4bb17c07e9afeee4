using PM;
using Velmorin;

namespace VirovovIror.Radio;

/// <summary>The buttons of all stations, in their order.</summary>
public class RadioPlaylistPanel : Behaviour
{
    public RadioPlaylist[] _playlistButtons = [];

    private RadioPlaylist? current;

    public void Init(RadioScript radioScriptInstance)
    {
        var stations = VPlayer.Instance.Playlists ?? [];
        if (stations.Count > _playlistButtons.Length)
            Log.Error("There's more available playlists than playlist buttons!");

        for (int i = 0; i < _playlistButtons.Length; i++)
        {
            var button = _playlistButtons[i];
            button.Object.Active = i < stations.Count;
            if (i >= stations.Count)
                continue;

            button.PrepareButton(radioScriptInstance, i, stations[i]);
            if (stations[i] == VPlayer.Instance.CurrentPlaylist)
                ChangePlaylistButton(button);
        }
    }

    public void ChangePlaylistButton(RadioPlaylist callingButton)
    {
        current?.SwitchButton(true);
        current = callingButton;
        current.SwitchButton(false);
    }
}
