using Velmorin.Audio;
using VirovovIror.Gameplay;

namespace VirovovIror.Audio;

/// <summary>The sound of a scenery: comes in with the first vehicle and goes with the scenery.</summary>
public class PlayAmbientAudio : Behaviour
{
    /// <summary>Seconds.</summary>
    private const float fadeTime = 1;

    public string audioKey = "";

    private ICoreAudioSource? sound;

    protected override void Created()
    {
        GameManager.InstanceInit += Listen;
        Core.Audio?.MutedAudioType += HandleMuted; // a scenery alone has no sounds
        Listen();
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= Listen;
        Core.Audio?.MutedAudioType -= HandleMuted;
        if (GameManager.Instance is { } level)
            level.VehicleLoaded -= Play;

        if (sound is not { IsPlaying: true })
        {
            GiveBack();
            return;
        }

        sound.Loop = false;
        sound.SoundPlaybackStopped += GiveBack;
        sound.FadeOut(fadeTime);
    }

    private void GiveBack() => Core.Audio?.DeleteCoreAudioSource(ref sound);

    /// <summary>The scenery may stand before the level does.</summary>
    private void Listen()
    {
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded -= Play;
        level.VehicleLoaded += Play;
    }

    /// <summary>Whoever has no sounds when he sets off may want them later.</summary>
    private void HandleMuted(AudioType type, bool isMuted)
    {
        if (sound != null && !isMuted)
            Play();
    }

    private void Play()
    {
        if (sound is { IsPlaying: true } || audioKey == "")
            return;

        sound ??= Core.Audio.GetAudioSource(audioKey);
        sound?.FadeIn(fadeTime);
        sound?.Loop = true;
    }
}
