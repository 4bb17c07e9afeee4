namespace Velmorin.Effects.Internal;

public class PlaySoundEffectorData : EffectorData
{
    /// <summary>As in the sound configuration.</summary>
    public string SoundKey { get => Slot(stringValues, 0) ?? ""; set => Slot(stringValues, 0) = value; }

    public override Type InstanceType => typeof(PlaySoundEffector);
}
