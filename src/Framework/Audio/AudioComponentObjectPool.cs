using Kerbline.Engine.Sound;

namespace Velmorin.Audio;

/// <summary>Speakers for sounds without a place; all sit on one object.</summary>
public sealed class AudioComponentObjectPool : BaseObjectPool<Speaker>
{
    /// <param name="size">So many lie ready from the start.</param>
    public AudioComponentObjectPool(int size)
    {
        World.KeepAcrossLoads(GameObject);
        Populate((uint)Math.Max(0, size));
    }

    public SceneObject GameObject { get; } = new(typeof(AudioComponentObjectPool).FullName + "Root");

    /// <summary>The pool's end: sounds that still run stop.</summary>
    public override void Clear()
    {
        base.Clear();
        World.Destroy(GameObject);
    }

    protected override Speaker CreateElement() => GameObject.Add<Speaker>();

    protected override void DestroyElement(Speaker element) => World.Destroy(element);
}
