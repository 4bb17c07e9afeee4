namespace Velmorin.Audio;

/// <summary>Volume and mute that many sounds share, as they are saved, and the fade between silence and sound.</summary>
internal sealed class MixLevel
{
    private readonly SmartProperty<float> volume;
    private readonly SmartProperty<bool> mute;
    private readonly Action<bool>? muted;
    private readonly Glide fade = new(1);

    /// <param name="muted">Told of every change of the mute.</param>
    public MixLevel(SmartProperty<float> volume, SmartProperty<bool> mute, Action<bool>? muted)
    {
        this.volume = volume;
        this.mute = mute;
        this.muted = muted;
        mute.ValueChanged += muted;
    }

    /// <summary>0 to 1.</summary>
    public float Volume { get => volume.Value; set => volume.Value = Math.Clamp(value, 0, 1); }

    /// <summary>Only at the end of a fade to silence.</summary>
    public bool IsMuted => mute.Value;

    /// <summary>By which every sound of this level is multiplied.</summary>
    public float Gain => IsMuted ? 0 : volume.Value * fade.Value;

    /// <summary>Turns a fade round that runs the other way.</summary>
    public void SetMute(bool isMuted, float fadeTime)
    {
        if (isMuted)
        {
            fade.To(0, fadeTime, () =>
            {
                mute.Value = true;
                fade.To(1); // whoever unmutes through the saved value alone is heard
            });
            return;
        }

        if (IsMuted)
            fade.To(0);

        mute.Value = false;
        fade.To(1, fadeTime);
    }

    public void Advance(float seconds) => fade.Advance(seconds);

    /// <summary>The saved values outlive the module.</summary>
    public void Release() => mute.ValueChanged -= muted;
}
