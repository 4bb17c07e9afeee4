using Velmorin;
using Velmorin.Audio;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Says why the radio stays silent, and helps.</summary>
public class RadioMusicMutedWindow : RestingModal
{
    /// <summary>Switches music on, and goes.</summary>
    [Callable]
    public void ToggleMusic()
    {
        Core.Audio.SetMute(!Core.Audio.IsMuted(AudioType.Music), AudioType.Music);
        Core.RequestBack();
    }
}
