using Velmorin.Audio;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>A bar beside it is the volume of one kind of sound.</summary>
public sealed class VolumeBinding : Behaviour
{
    public AudioType type;

    private Slider? bar;

    protected override void Started()
    {
        bar = Object.Get<Slider>();
        bar?.value = Core.Audio.GetVolume(type);
        bar?.ValueChanged += Store;
    }

    protected override void Destroyed() => bar.Alive()?.ValueChanged -= Store;

    private void Store(float volume) => Core.Audio.SetVolume(volume, type);
}
