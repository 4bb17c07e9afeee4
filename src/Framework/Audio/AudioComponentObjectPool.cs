using Kerbline.Engine.Sound;

namespace Velmorin.Audio;

/// <summary>Speakers for sounds without a place; all sit on one object.</summary>
public sealed class AudioComponentObjectPool(int size) : AudioPool<Speaker>(size)
{
    protected override Speaker CreateElement() => GameObject.Add<Speaker>();
}
