using Velmorin.Audio;
using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

/// <summary>Starts a sound as soon as its part of the play begins.</summary>
public class PlaySoundEffector : TriggerEffector
{
    private ICoreAudioSource? sound;

    public PlaySoundEffectorData Data => Record<PlaySoundEffectorData>();

    public override void Reset()
    {
        base.Reset();
        if (sound is { IsPlaying: true })
            sound.Stop();

        sound = null;
    }

    protected override bool Play()
    {
        if (Data.SoundKey.Length == 0)
        {
            Log.Error("Audio key is not filled");
            return false;
        }

        if (Core.Audio == null)
            Log.Warning("No audio module in project");

        sound = Core.Audio?.Play(Data.SoundKey);
        return true;
    }
}
